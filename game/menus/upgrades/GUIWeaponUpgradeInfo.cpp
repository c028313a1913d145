#include "GUIWeaponUpgradeInfo.h"

#include "ContentManager.h"
#include "GUIManager.h"
#include "ProgressManager.h"
#include "SpriteRow.h"
#include "UpgradeWeaponPopup.h"

COMPONENT(GUIWeaponUpgradeInfo);

void GUIWeaponUpgradeInfo::Describe(Fields& fields) {
    FIELDS(weaponNameLabel, weaponIconSprite, weaponStars, colorStarEnable, colorStarDisable, progress);
}

void GUIWeaponUpgradeInfo::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &GUIWeaponUpgradeInfo::ProgressManager_CoinsUpdate);
    Listen(progress->OnUpgrade, &GUIWeaponUpgradeInfo::UpgradeProgress_OnUpgrade);
}

void GUIWeaponUpgradeInfo::SetWeaponType(WeaponType type) {
    weaponType = type;
    Initialize();
}

void GUIWeaponUpgradeInfo::Initialize() {
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(weaponType);
    if (!weapon) {
        return;
    }
    const ProgressManager& player = *ProgressManager::Instance();
    const int level = player.GetWeaponLevel(weaponType);
    weaponNameLabel->text = weapon->WeaponNameLocalization();
    weaponIconSprite->SetSprite(weapon->weaponIconName);
    LightFirst(level - 1, weaponStars, colorStarEnable, colorStarDisable);
    progress->Show(weapon->UpgradeInfoByLevel(level + 1), player.GetWeaponCardsCount(weaponType),
                   player.IsWeaponUpgradeAvailable(weaponType, true), weapon->IsMaxLevel());
}

void GUIWeaponUpgradeInfo::UpgradeProgress_OnUpgrade() {
    ProgressManager& player = *ProgressManager::Instance();
    if (!player.UpgradeWeapon(weaponType)) {
        progress->Refuse();
        return;
    }
    player.SetIsPassedTutorialUpgradeWeapon(true);
    GUIManager::ShowPopup<UpgradeWeaponPopup>(PopupType::UpdateWeaponLevel)->CelebrateWeapon(weaponType);
}
