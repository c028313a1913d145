/*
 * Fills the garage's upgrade view for the centred tank: a row for each weapon, and the progress of
 * the tank's own level. Enter gives the weapon types to the rows and then calls
 * InitUpgradeTankPlace, which a change of coins calls by itself. A click on the tank's upgrade
 * ends in a refusal, or in a popup followed by OnTankChanged. The centred tank is read from
 * Selection() each time, so the panel keeps no copy that could grow stale.
 */
#include "UpgradeTankPanel.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "GUIManager.h"
#include "MainMenuScreen.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "TankCarousel.h"
#include "TankOfferManager.h"
#include "TankType.h"
#include "UpgradeWeaponPopup.h"

COMPONENT(UpgradeTankPanel);

void UpgradeTankPanel::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(weaponUpgradeInfos, tankProgress);
}

void UpgradeTankPanel::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &UpgradeTankPanel::ProgressManager_CoinsUpdate);
    Listen(MenuEvents::OnChestShopShowing, &UpgradeTankPanel::ChestShopScreen_OnChestShopShowing);
    Listen(tankProgress->OnUpgrade, &UpgradeTankPanel::UpgradeProgress_OnUpgrade);
    Listen(TankOfferManager::OnTankOfferPurchased, &UpgradeTankPanel::OpenTankArsenalMenu);
}

// A tank that was bought in an offer comes into view, with what can be upgraded at it, ready for a battle.
void UpgradeTankPanel::OpenTankArsenalMenu(TankType tankType) {
    constexpr float UNTIL_OFFER_HAS_GONE = 0.2f;
    Scheduler::CallMethodWithDelay(
        this,
        [this, tankType] {
            Selection().Begin(LevelType::VsAILevel);
            // Enter goes by the centred tank, so the carousel has to move before the state
            // changes.
            TankCarousel::In(Menu()).Centre(tankType);
            Menu().ChangeState(MainMenuState::UpgradeWeapons);
        },
        UNTIL_OFFER_HAS_GONE);
}

// A tank with fewer weapons leaves the last rows out.
void UpgradeTankPanel::Enter(MainMenuState) {
    const std::vector<WeaponType>& weapons =
        ContentManager::Instance()->WeaponTypesForTankType(Selection().centredTank);
    for (size_t i = 0; i < weaponUpgradeInfos.size(); ++i) {
        // With four rows and three weapons, rows 0 to 2 are filled and row 3 is switched off.
        // Weapons beyond the last row aren't shown.
        weaponUpgradeInfos[i]->Owner().SetActive(i < weapons.size());
        if (i < weapons.size()) {
            weaponUpgradeInfos[i]->SetWeaponType(weapons[i]);
        }
    }
    InitUpgradeTankPlace();
}

// The player comes back with new cards.
void UpgradeTankPanel::ChestShopScreen_OnChestShopShowing(bool isShowing) {
    // Enter ends in InitUpgradeTankPlace, which dereferences the ProgressManager, so it must still
    // exist when the shop closes.
    if (!isShowing && ProgressManager::InstanceIfExist()) {
        Enter(Menu().CurrentMainState());
        MainMenuScreen::OnTankChanged(Selection().centredTank);
    }
}

void UpgradeTankPanel::Shown() { AudioManager::Instance()->PlayAudioWithKey("FLY_CARD_IN_UPGRADE"); }

void UpgradeTankPanel::InitUpgradeTankPlace() {
    const TankType type = Selection().centredTank;
    const ProgressManager& player = *ProgressManager::Instance();
    if (const GUITank* const tank = ContentManager::Instance()->GetTankByType(type)) {
        // The info is that of the next level: a tank at level 3 shows what level 4 needs.
        tankProgress->Show(tank->UpgradeInfoByLevel(player.GetTankLevel(type) + 1), player.GetTankCardsCount(type),
                           player.IsTankUpgradeAvailable(type, true), tank->IsMaxLevel());
    }
}

void UpgradeTankPanel::UpgradeProgress_OnUpgrade() {
    const TankType type = Selection().centredTank;
    if (!ProgressManager::Instance()->UpgradeTank(type)) {
        tankProgress->Refuse();
        return;
    }
    GUIManager::ShowPopup<UpgradeWeaponPopup>(PopupType::UpdateWeaponLevel)->CelebrateTank(type);
    MainMenuScreen::OnTankChanged(type);
}
