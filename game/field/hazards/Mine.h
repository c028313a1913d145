#pragma once

#include <string>

#include "SceneObject.h"
#include "TerrainTypes.h"

class Tank;
enum class WeaponType;

// Lies on the ground, across turns, until an explosion reaches it, also that of another mine, or an animal steps on it.
class Mine : public Component {
public:
    void Describe(Fields& fields);

    WeaponType weaponType{};  // that laid it
    std::string IconSpriteName;
    Ref<Tank> TankOwner;
    float radius = 700;       // computers keep some of these away from it
    bool IsExploded = false;  // set by whoever sets it off, before it explodes

    virtual void ExplodeMine();

protected:
    void Awake() override;
    void OnTriggerBegin(const Contact& contact) override;
};

// Also cuts a crater.
class MineBuffer : public Mine {
public:
    void Describe(Fields& fields);

    float terrainDestroyRadius = 1;
    DecalType decalType = DecalType::None;
    float decalScale = 1;
    BezierPlatformType bezierPlatformType = BezierPlatformType::SmallExplodeCrater;

    void ExplodeMine() override;
};
