#pragma once

#include "GUIControl.h"
#include "LevelState.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"

class Tank;
struct AchivementInfo;

// Lists after a shot which tank did how much damage with what.
class SharingDamageInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<GUIControl> tweensControl;
    // The rows, one for each tank that fired.
    std::vector<Ref<SceneObject>> playersDamageInfoCells;
    std::vector<Ref<SpriteTextMesh>> names, damagePoints;
    std::vector<Ref<Sprite>> icons;
    float delayWhenInfoVisible = 1;

    void HandleRoundDamageInfo();

protected:
    void OnEnable() override;

private:
    // What one tank did.
    struct PlayersDamageInfo {
        Ref<Tank> tank;
        std::string weaponIconName;
        float damages = 0;
    };

    void Level_OnApplyHit(const AchivementInfo& hit);
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void HideRows();

    std::vector<PlayersDamageInfo> playersRoundInfoDamage;  // the latest to hit comes first
};
