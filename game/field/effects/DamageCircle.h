#pragma once

#include "TorMesh.h"

struct DamageInfo;

// How far a blow reaches, for those who weigh weapons.
class DamageCircle : public TorMesh {
public:
    // Shown when DebugManager says so.
    static void DrawDamageCircle(const DamageInfo& blow);
};
