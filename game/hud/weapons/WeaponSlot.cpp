/*
 * Fills a slot with a weapon's icon, name, stars and shot count, and marks it as new, chosen or
 * wanted by a lesson. Clicks go out with the weapon's type through a static event shared by all
 * slots. Init can be called again to reuse the slot for another weapon.
 */
#include "WeaponSlot.h"

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "CustomDebug.h"
#include "IBattle.h"
#include "ITutorial.h"
#include "SpriteRow.h"
#include "Tank.h"
#include "WeaponType.h"

COMPONENT(WeaponSlot);

void WeaponSlot::Describe(Fields& fields) {
    FIELDS(weaponSlotButton, weaponIconSprite, weaponNameLabel, weaponLevelSprites, colorEnable, colorDisable,
           shootsCountLayouter, shootsCountLabel, newWeaponAlertLayouter, showingControl, chosenLook,
           tutorialSkeltonAnimation);
}

void WeaponSlot::OnEnable() {
    if (weaponSlotButton) {
        Listen(weaponSlotButton->OnClick, &WeaponSlot::WeaponSlotButton_OnClick);
    }
}

void WeaponSlot::ShowAfter(float seconds) {
    if (showingControl) {
        // Hidden at once, so a slot that is already visible also comes in from the start.
        showingControl->HideImmediately();
        showingControl->Show({}, false, seconds);
    }
}

void WeaponSlot::Init(const WeaponBarInfo& weapon, int stars) {
    type = weapon.type;
    Owner().SetActive(type != WeaponType::None);
    const GUIWeapon* const entry = ContentManager::Instance()->GetWeaponByType(type);
    if (!entry) {
        CustomDebug::LogWarning("There is no weapon {}", static_cast<int>(type));
        // The type and visibility are already set here; the looks stay as they were.
        return;
    }
    weaponIconSprite->SetSprite(entry->weaponIconName);
    weaponNameLabel->text = entry->weaponName;
    LightFirst(stars, weaponLevelSprites, colorEnable, colorDisable);
    shootsCountLayouter->SetActive(weapon.availableShootsCount > 1);
    shootsCountLabel->text = "X" + std::to_string(weapon.availableShootsCount);

    // Outside of a battle there is no tank, and the slot is marked neither as new nor as chosen.
    const Tank* const tank = IBattle::Current() ? IBattle::Current()->PlayerTank() : nullptr;
    newWeaponAlertLayouter->SetActive(tank && Contains(tank->newWeaponTypes, type));
    if (chosenLook) {
        chosenLook->SetActive(tank && tank->LastSelectedWeaponInfo && tank->LastSelectedWeaponInfo->type == type);
    }
    const ITutorial* const lesson = ITutorial::Current();
    tutorialSkeltonAnimation->SetActive(lesson && lesson->WantedWeapon() == type);
}
