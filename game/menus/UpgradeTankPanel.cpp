/*
 * Fills the upgrade panel for the centred tank: one row for each weapon, and the progress of the
 * tank itself. Enter builds both parts, while a change of coins redraws only the tank's progress.
 * A successful upgrade is celebrated in a popup and then announced through OnTankChanged, to which
 * TankButtons listens.
 */
#include "UpgradeTankPanel.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "GUIManager.h"
#include "MainMenuScreen.h"
#include "ProgressManager.h"
#include "UpgradeWeaponPopup.h"

COMPONENT(UpgradeTankPanel);

void UpgradeTankPanel::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(weaponUpgradeInfos, tankProgress, tankCollider);
}

void UpgradeTankPanel::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &UpgradeTankPanel::ProgressManager_CoinsUpdate);
    Listen(tankProgress->OnUpgrade, &UpgradeTankPanel::UpgradeProgress_OnUpgrade);
    Listen(tankCollider->OnDown, &UpgradeTankPanel::TankCollider_OnDown);
}

// A tank with fewer weapons leaves the last rows out.
void UpgradeTankPanel::Enter(MainMenuState) {
    const std::vector<WeaponType>& weapons =
        ContentManager::Instance()->WeaponTypesForTankType(Selection().centredTank);
    for (size_t i = 0; i < weaponUpgradeInfos.size(); ++i) {
        // With three rows and two weapons, row 2 is hidden and keeps its old weapon type; weapons
        // beyond the number of rows are not shown.
        weaponUpgradeInfos[i]->Owner().SetActive(i < weapons.size());
        if (i < weapons.size()) {
            weaponUpgradeInfos[i]->SetWeaponType(weapons[i]);
        }
    }
    InitUpgradeTankPlace();
}

void UpgradeTankPanel::Shown() { AudioManager::Instance()->PlayAudioWithKey("FLY_CARD_IN_UPGRADE"); }

void UpgradeTankPanel::InitUpgradeTankPlace() {
    const TankType type = Selection().centredTank;
    const ProgressManager& player = *ProgressManager::Instance();
    if (const GUITank* const tank = ContentManager::Instance()->GetTankByType(type)) {
        // The info is that of the next level: a tank at level 3 shows what level 4 asks for.
        tankProgress->Show(tank->UpgradeInfoByLevel(player.GetTankLevel(type) + 1), player.GetTankCardsCount(type),
                           player.IsTankUpgradeAvailable(type, true), tank->IsMaxLevel());
    }
}

void UpgradeTankPanel::UpgradeProgress_OnUpgrade() {
    const TankType type = Selection().centredTank;
    // UpgradeTank both tries and reports, so a refusal ends here without popup or event.
    if (!ProgressManager::Instance()->UpgradeTank(type)) {
        tankProgress->Refuse();
        return;
    }
    GUIManager::ShowPopup<UpgradeWeaponPopup>(PopupType::UpdateWeaponLevel)->CelebrateTank(type);
    MainMenuScreen::OnTankChanged(type);
}
