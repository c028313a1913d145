/*
 * Decides what can be done with the centred tank and shows the one matching control. The state is
 * worked out anew from the catalogue and the menu selection whenever the tank changes, store items
 * arrive or the panel is enabled. A successful purchase goes through CelebratePurchase, which ends
 * by raising OnTankChanged, and that brings ShowState back to swap the buy button for the choosing
 * one. The component must sit below both MainMenuScreen and TankCarousel, since it finds them
 * among its parents.
 */
#include "TankButtons.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "GarageBackground.h"
#include "MainMenuScreen.h"
#include "MoneyShop.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ShopManager.h"
#include "TankCarousel.h"

COMPONENT(TankButtons);

void TankButtons::Describe(Fields& fields) {
    FIELDS(chooseTankLayouterSceneObject, tankUsedPadSceneObject, availableForSubsciptionSceneObject,
           buyTankByCoinsButton, buyTankByCoinsLabel, buyTankByIAPButton, buyTankByIAPLabel);
}

void TankButtons::OnEnable() {
    Listen(MainMenuScreen::OnTankChanged, &TankButtons::MainMenuScreen_OnTankChanged);
    // Prices may come after the buttons are shown; this replaces the dots.
    Listen(ShopManager::OnItemsRecieved, &TankButtons::ShopManager_OnItemsRecieved);
    Listen(ShopManager::OnPurchaseSuccessful, &TankButtons::ShopManager_OnPurchaseSuccessful);
    Listen(buyTankByCoinsButton->OnClick, &TankButtons::BuyTankButton_OnClick);
    Listen(buyTankByIAPButton->OnClick, &TankButtons::BuyTankButton_OnClick);
    ShowState();
}

TankType TankButtons::CentredTank() const { return GetInParents<MainMenuScreen>()->selection.centredTank; }

SelectTankBottomButtonsState TankButtons::CurrentState() const {
    const ContentManager& content = *ContentManager::Instance();
    const GUITank* const tank = content.GetTankByType(CentredTank());
    if (!tank) {
        return SelectTankBottomButtonsState::None;
    }
    // Availability goes before the way of buying, so a playable tank never shows a price. Being
    // used matters in a tournament only.
    if (content.IsAvailableTankForPlay(tank->type)) {
        const bool isTournament = GetInParents<MainMenuScreen>()->selection.levelType == LevelType::LevelTournament;
        return isTournament && content.IsUsedInTournamentTank(tank->type) ? SelectTankBottomButtonsState::IsBouthAndUsed
                                                                          : SelectTankBottomButtonsState::IsBouth;
    }
    switch (tank->buyType) {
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

void TankButtons::ShowState() {
    const SelectTankBottomButtonsState state = CurrentState();
    // Each control answers to a different state, so at most one is active, and None hides them
    // all.
    chooseTankLayouterSceneObject->SetActive(state == SelectTankBottomButtonsState::IsBouth);
    tankUsedPadSceneObject->SetActive(state == SelectTankBottomButtonsState::IsBouthAndUsed);
    availableForSubsciptionSceneObject->SetActive(state == SelectTankBottomButtonsState::AvailableForSubscription);
    buyTankByCoinsButton->Owner().SetActive(state == SelectTankBottomButtonsState::BuySimpleTank);
    buyTankByIAPButton->Owner().SetActive(state == SelectTankBottomButtonsState::BuyPremiumTank);
    // Both labels are filled whichever button is visible. Without a store item they keep their old
    // text.
    if (TankStoreItem* const item = ShopManager::Instance()->GetTankStoreItem(CentredTank())) {
        const std::string price = item->LocalizePrice();
        buyTankByCoinsLabel->text = item->PriceCoinsString();
        buyTankByIAPLabel->text = price.empty() ? "..." : price;
    }
}

void TankButtons::BuyTankButton_OnClick() {
    const bool isForCoins = CurrentState() == SelectTankBottomButtonsState::BuySimpleTank;
    if (TankStoreItem* const item = ShopManager::Instance()->GetTankStoreItem(CentredTank())) {
        item->BuyForCoins([&](bool isBought) {
            if (isBought) {
                CelebratePurchase();
            } else if (isForCoins) {
                // Only a tank sold for coins leads to the coin shop when buying fails.
                MoneyShop::Propose(PopupType::ShopCoinsPopup);
            }
        });
    }
}

void TankButtons::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool) {
    // A subscription counts too, as it can open tanks; other goods, and null, match neither cast
    // and pass without celebration.
    if (dynamic_cast<TankStoreItem*>(item) || dynamic_cast<SubscriptionStoreItem*>(item)) {
        CelebratePurchase();
    }
}

void TankButtons::CelebratePurchase() {
    // Must precede OnTankChanged below: BuyTankLesson reads this flag when it hears the event, and
    // would otherwise light up the next tank to buy.
    ProgressManager::Instance()->SetIsPassedTutorialByuTank(true);
    if (const auto* const garage = Owner().GetWorld().FindFirst<GarageBackground>()) {
        garage->GetCurrentGarageTank()->Choose(false);
    }
    for (const char* const key : {"BUY_TANK_SOUND_1", "BUY_TANK_SOUND_2", "BUY_TANK_SOUND_3"}) {
        AudioManager::Instance()->PlayAudioWithKey(key);
    }
    // The event doesn't redraw the cells, so the locked icon has to be replaced here.
    GetInParents<TankCarousel>()->RefreshCells();
    // Raised by hand because the centred tank is the same as before, and the carousel announces
    // only a change of index.
    MainMenuScreen::OnTankChanged(CentredTank());
}
