#pragma once

#include "Event.h"
#include "GUIControl.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "UpgradeInfo.h"

// A weapon that the player can choose.
class WeaponSlot : public Component {
public:
    void Describe(Fields& fields);

    static inline Event<WeaponType> OnWeaponSlotClick;

    Ref<SpriteUIItem> weaponSlotButton;  // none where it only shows the weapon
    Ref<Sprite> weaponIconSprite;
    Ref<SpriteTextMesh> weaponNameLabel;
    std::vector<Ref<Sprite>> weaponLevelSprites;  // a star for each level
    Color colorEnable, colorDisable;              // of reached stars, and of others
    Ref<SceneObject> shootsCountLayouter;         // shown from two shots on
    Ref<SpriteTextMesh> shootsCountLabel;
    Ref<SceneObject> newWeaponAlertLayouter;
    Ref<GUIControl> showingControl;
    Ref<SceneObject> chosenLook;                // of the one on the tank
    Ref<SceneObject> tutorialSkeltonAnimation;  // a hand on the one that a lesson is about

    // With so many reached stars.
    void Init(const WeaponBarInfo& weapon, int stars);
    // So many seconds from now, for slots that come one after the other.
    void ShowAfter(float seconds);
    WeaponType Type() const { return type; }

protected:
    void OnEnable() override;

private:
    void WeaponSlotButton_OnClick() { OnWeaponSlotClick(type); }

    WeaponType type{};
};
