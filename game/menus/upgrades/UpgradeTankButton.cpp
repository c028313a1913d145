/*
 * Leads from the tank in the middle of the menu to its weapon upgrades, and shows whether one can
 * be bought. The tank and the kind of level come from the selection of the MainMenuScreen above
 * it, without which this component can't work.
 */
#include "UpgradeTankButton.h"

#include "ContentManager.h"
#include "MainMenuScreen.h"
#include "ProgressManager.h"
#include "ProposalManager.h"

COMPONENT(UpgradeTankButton);

void UpgradeTankButton::Describe(Fields& fields) {
    FIELDS(upgradeTankButton, upgradeTankByMoneyButtonSpriteObject, upgradeTankByMoneyButtonDisableObject,
           upgradeTankNotificationSceneObject);
}

void UpgradeTankButton::OnEnable() {
    Listen(upgradeTankButton->OnClick, &UpgradeTankButton::UpgradeTankButton_OnClick);
    Listen(MainMenuScreen::OnTankChanged, &UpgradeTankButton::MainMenuScreen_OnTankChanged);
    // A change of tank while this was disabled went unheard, so the state is read again.
    Refresh();
}

void UpgradeTankButton::UpgradeTankButton_OnClick() {
    MainMenuScreen& menu = *GetInParents<MainMenuScreen>();
    // Opening the upgrades counts as having seen the notice, and it is cleared for this tank
    // alone.
    ProgressManager::Instance()->SetTankUpgradeNotification(false, menu.selection.centredTank);
    menu.ChangeStateForward(MainMenuState::UpgradeWeapons);
}

void UpgradeTankButton::Refresh() {
    const MainMenuScreen& menu = *GetInParents<MainMenuScreen>();
    const ProgressManager& progress = *ProgressManager::Instance();
    const TankType tankType = menu.selection.centredTank;
    // It leads to a button that chooses the tank: one that rests after its cup isn't there to be chosen.
    const bool isResting = menu.selection.levelType == LevelType::LevelTournament &&
                           ContentManager::Instance()->IsUsedInTournamentTank(tankType);
    upgradeTankButton->Owner().SetActive(ProposalManager::Instance()->IsUpgradeButtonAvailable() &&
                                         menu.HasPanelFor(MainMenuState::UpgradeWeapons) &&
                                         ContentManager::Instance()->IsAvailableTankForPlay(tankType) && !isResting);
    // This picks the look of the button and not whether it is there: a tank without an affordable
    // upgrade can still be opened. The notice is independent of both.
    const bool isUpgradeAvailable = progress.IsWeaponUpgradeAvailableAtTank(tankType, true);
    upgradeTankByMoneyButtonSpriteObject->SetActive(isUpgradeAvailable);
    upgradeTankByMoneyButtonDisableObject->SetActive(!isUpgradeAvailable);
    upgradeTankNotificationSceneObject->SetActive(progress.GetTankUpgradeNotification(tankType));
}
