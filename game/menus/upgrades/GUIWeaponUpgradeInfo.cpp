/*
 * Fills the row of one weapon and carries out its upgrade. UpgradeProgress checks the coins and
 * raises OnUpgrade; this class then asks ProgressManager for the upgrade and opens the
 * celebration. The new star is held back until that popup closes, since it would cover the row.
 * Changed coins also redraw the row.
 */
#include "GUIWeaponUpgradeInfo.h"

#include "BuyTankLesson.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "SpriteRow.h"
#include "UpgradeWeaponPopup.h"

COMPONENT(GUIWeaponUpgradeInfo);

void GUIWeaponUpgradeInfo::Describe(Fields& fields) {
    FIELDS(weaponNameLabel, weaponIconSprite, weaponStars, colorStarEnable, colorStarDisable, progress,
           tutorialButtonEffect);
}

void GUIWeaponUpgradeInfo::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &GUIWeaponUpgradeInfo::ProgressManager_CoinsUpdate);
    Listen(progress->OnUpgrade, &GUIWeaponUpgradeInfo::UpgradeProgress_OnUpgrade);
    Listen(GUIPopup::OnHideActivePopup, &GUIWeaponUpgradeInfo::GUIPopup_OnHideActivePopup);
}

void GUIWeaponUpgradeInfo::SetWeaponType(WeaponType type) {
    weaponType = type;
    Initialize();
}

void GUIWeaponUpgradeInfo::Initialize() {
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(weaponType);
    // An unknown weapon leaves the row as it was.
    if (!weapon) {
        return;
    }
    const ProgressManager& player = *ProgressManager::Instance();
    const int level = player.GetWeaponLevel(weaponType);
    weaponNameLabel->text = weapon->WeaponNameLocalization();
    weaponIconSprite->SetSprite(weapon->weaponIconName);
    // The first level has no star: level 3 lights two. The cards and the price below are those of
    // the level after it, here 4.
    LightFirst(level - 1, weaponStars, colorStarEnable, colorStarDisable);
    progress->Show(weapon->UpgradeInfoByLevel(level + 1), player.GetWeaponCardsCount(weaponType),
                   player.IsWeaponUpgradeAvailable(weaponType, true), weapon->IsMaxLevel());
    tutorialButtonEffect->SetActive(BuyTankLesson::IsToUpgrade());
}

void GUIWeaponUpgradeInfo::UpgradeProgress_OnUpgrade() {
    ProgressManager& player = *ProgressManager::Instance();
    // The button checked only the coins against the price it shows, so the upgrade can still be
    // refused here.
    if (!player.UpgradeWeapon(weaponType)) {
        progress->Refuse();
        return;
    }
    // Saved before the popup, so that the redraw after it already asks BuyTankLesson with the
    // lesson passed.
    player.SetIsPassedTutorialUpgradeWeapon(true);
    hasNewStar = true;
    GUIManager::ShowPopup<UpgradeWeaponPopup>(PopupType::UpdateWeaponLevel)->CelebrateWeapon(weaponType);
}

// The celebration is over: the player sees the rows again.
void GUIWeaponUpgradeInfo::GUIPopup_OnHideActivePopup(GUIPopup* popup) {
    if (popup->typePopup != PopupType::UpdateWeaponLevel) {
        return;
    }
    Initialize();
    // Every row hears of the closed popup, but only the one that bought has the flag. It is
    // cleared at once, so the star plays a single time.
    if (std::exchange(hasNewStar, false)) {
        // The level has already risen: reaching level 2 plays on star 0, level 3 on star 1.
        PlayUpgradeWeaponLevelOnStar(static_cast<size_t>(ProgressManager::Instance()->GetWeaponLevel(weaponType) - 2));
    }
}

void GUIWeaponUpgradeInfo::PlayUpgradeWeaponLevelOnStar(size_t star) {
    constexpr float SCALE = 0.6f;  // the stars of a row are small
    if (SceneObject* const effect = EffectManager::Instance()->PlayEffectWith(
            EffectType::UpgradeWeaponStar, &weaponStars.at(star)->GetTransform(), true)) {
        effect->GetTransform().SetLocalScale(Vector3(SCALE));
    }
}
