#pragma once

#include <memory>

#include "IEffectOnTerrain.h"
#include "SceneObject.h"
#include "WeaponOnTerrainInfo.h"

// How long an effect lasts at each level of the weapon that lays it: the first entry is level 1.
struct EffectOnTerrainLevelSettings {
    struct LevelSettings {
        void Describe(Fields& fields);

        int roundCount = 0;
    };
    void Describe(Fields& fields);

    LevelSettings roundSettings;
};

class EffectOnTerrainUpgradeSettings : public Component {
public:
    void Describe(Fields& fields);

    std::vector<EffectOnTerrainLevelSettings> effectOnTerrainLevelSettings;
};

// What a weapon left on the ground, as it is seen there for its rounds. What it does to tanks is kept by the
// EffectsOnTerrainManager: a later effect may end that before this one has burnt down, but nothing acts unseen.
class EffectOnTerrain : public Component, public IEffectOnTerrain {
public:
    void Describe(Fields& fields);

    WeaponOnTerrainType weaponOnTerrainType = WeaponOnTerrainType::None;
    WeaponType weaponType{};  // tells flames from ice
    RoundActivationType roundActivationType = RoundActivationType::None;
    int indexLength = 0;                        // half of its width, in points of the ground
    int roundCount = 0;                         // without settings for each level
    std::vector<Ref<SceneObject>> idleEffects;  // one of them is drawn
    int roundsCountEffectOnTank = 0;            // while acid sticks to a tank...
    float periodicOnTankEffectDamage = 0;       // ... each dose takes these points of health

    void SetEffectOnTerrainLevel(int value);
    // The record of what it does, of the template as well.
    std::shared_ptr<WeaponOnTerrainInfo> InfoFor(Tank* owner, const std::string& iconSpriteName) const;
    // Begins to act, where it is, as one that was laid in that round.
    void AddWeaponsOnTerrain(Tank* owner, const std::string& iconSpriteName, int round);

    WeaponType GetWeaponType() const override { return weaponType; }
    void DeactivateAction() override;

protected:
    void OnEnable() override;

private:
    void Level_OnRoundChanged(int round);
    bool IsSeen() const;
    void ShowIdleEffect();
    void StayInPictureOfOthers() const;

    int lastRound = 0;  // in which its picture is seen
    Ref<SceneObject> idleEffect;
    std::vector<std::shared_ptr<WeaponOnTerrainInfo>> effects;  // that the picture stands for
};
