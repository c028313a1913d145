/*
 * Shows below the carousel what can be done with the centred tank. StateOf reduces the tank to a
 * single state, and CheckSelectTankBottomButtonsState switches each layouter by comparing with it.
 * This runs on enabling and whenever MainMenuScreen::OnTankChanged is raised. The component has to
 * sit below a MainMenuScreen, whose selection it reads.
 */
#include "TankButtons.h"

#include "ContentManager.h"
#include "MainMenuScreen.h"

COMPONENT(TankButtons);

void TankButtons::Describe(Fields& fields) {
    FIELDS(chooseTankLayouterSceneObject, buySimpleTankLayouterSceneObject, buyPremiumTankLayouterSceneObject,
           tankUsedPadSceneObject, availableForSubsciptionSceneObject, buyTankByCoinsLabel);
}

void TankButtons::OnEnable() {
    Listen(MainMenuScreen::OnTankChanged, &TankButtons::MainMenuScreen_OnTankChanged);
    CheckSelectTankBottomButtonsState();
}

SelectTankBottomButtonsState TankButtons::StateOf(const GUITank& tank) const {
    const ContentManager& content = *ContentManager::Instance();
    // Availability is asked first, so buyType matters only for a tank that can't be played yet.
    if (content.IsAvailableTankForPlay(tank.type)) {
        const bool isTournament = GetInParents<MainMenuScreen>()->selection.levelType == LevelType::LevelTournament;
        // Being used counts only in a tournament; in other level types the same tank can be chosen
        // again.
        return isTournament && content.IsUsedInTournamentTank(tank.type) ? SelectTankBottomButtonsState::IsBouthAndUsed
                                                                         : SelectTankBottomButtonsState::IsBouth;
    }
    switch (tank.buyType) {
        case TankShopType::Usual:
            return SelectTankBottomButtonsState::BuySimpleTank;
        case TankShopType::Premium:
            return SelectTankBottomButtonsState::BuyPremiumTank;
        case TankShopType::DiamondMembership:
            return SelectTankBottomButtonsState::AvailableForSubscription;
        default:
            return SelectTankBottomButtonsState::None;
    }
}

void TankButtons::CheckSelectTankBottomButtonsState() {
    const GUITank* const tank =
        ContentManager::Instance()->GetTankByType(GetInParents<MainMenuScreen>()->selection.centredTank);
    if (!tank) {
        // Without a centred tank the buttons stay as they were.
        return;
    }
    const SelectTankBottomButtonsState state = StateOf(*tank);
    // Since there is one state, at most one of the five objects is on, and None turns them all
    // off.
    chooseTankLayouterSceneObject->SetActive(state == SelectTankBottomButtonsState::IsBouth);
    buySimpleTankLayouterSceneObject->SetActive(state == SelectTankBottomButtonsState::BuySimpleTank);
    buyPremiumTankLayouterSceneObject->SetActive(state == SelectTankBottomButtonsState::BuyPremiumTank);
    tankUsedPadSceneObject->SetActive(state == SelectTankBottomButtonsState::IsBouthAndUsed);
    availableForSubsciptionSceneObject->SetActive(state == SelectTankBottomButtonsState::AvailableForSubscription);
    buyTankByCoinsLabel->text = std::to_string(tank->priceCoins);
}
