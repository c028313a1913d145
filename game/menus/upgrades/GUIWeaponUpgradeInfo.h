#pragma once

#include "GUIPopup.h"
#include "Sprite.h"
#include "UpgradeProgress.h"

// A weapon of the chosen tank, and what its next level takes.
class GUIWeaponUpgradeInfo : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> weaponNameLabel;
    Ref<Sprite> weaponIconSprite;
    std::vector<Ref<Sprite>> weaponStars;  // one for each level after the first
    Color colorStarEnable;
    Color colorStarDisable;
    Ref<UpgradeProgress> progress;
    Ref<SceneObject> tutorialButtonEffect;  // until the player has upgraded a weapon

    void SetWeaponType(WeaponType type);

protected:
    void OnEnable() override;

private:
    void Initialize();
    void UpgradeProgress_OnUpgrade();
    void ProgressManager_CoinsUpdate(bool) { Initialize(); }
    void GUIPopup_OnHideActivePopup(GUIPopup* popup);
    void PlayUpgradeWeaponLevelOnStar(size_t star);

    WeaponType weaponType{};
    bool hasNewStar = false;
};
