#pragma once

// The vocabulary of the ground. Content and saved matches know these by name or number.

enum class BackgroundType { None, Canyon, Chinatown, Port, CanyonTest };

enum class TerrainCurveType { TutorialCurve1, TutorialCurve2 };

// The band along the surface, or along a crater's rim.
enum class BezierPlatformType {
    Grass,
    SmallExplodeCrater,
    MediumExplodeCrater,
    LargeExplodeCrater,
    FrozenMediumExplodeCrater,
    AssaultDronesCrater,
    NukeExplodeCrater,
    Hyperblast,
    PortGrass,
    ChinaGrass
};
