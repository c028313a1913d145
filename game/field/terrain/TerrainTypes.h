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

// Scorch marks of craters and explosions.
enum class DecalType {
    None = 0,
    Explosion_1 = 1,
    Explosion_2 = 2,
    Explosion_3 = 3,
    Fire_1 = 4,
    RailGun = 5,
    Frostbite = 6,
    Frostblast = 7,
    Nuke = 8,
    Auger = 9,
    Acid_1 = 10,
    Acid_2 = 11,
    AssaultDrones = 12,
    Lightning = 13,
    Hyperblast = 14,
    Flash = 15,
};
