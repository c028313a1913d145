/*
 * Decides when a tank's bundle is on offer, and keeps that offer in ProgressManager as a tank and
 * a start time. The popup's rule asks BeginTankOffer, which lets TankOfferRules choose a tank and
 * stores a new offer. The menu proposal, the chest shop item and the popup then read the same pair
 * through the methods here. After a sale CelebratePurchase plays a splash and announces the tank.
 */
#include "TankOfferManager.h"

#include "AdvertisingManager.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "KxStoreManager.h"
#include "LocalisationManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalPopups.h"
#include "Scheduler.h"
#include "ShopManager.h"
#include "StringExtension.h"
#include "TankType.h"

COMPONENT(TankOfferManager);

static const BeforeFirstScene CONNECT([] {
    ProposalManager::rules[ProposalType::TankOffer] = {
        [] { return TankOfferManager::Instance()->IsTankOfferProposalAvailable(); },
        [] { return TankOfferManager::Instance()->TankOfferTimeLeft(); }};
    // Unlike the rule above, which only reads, this condition can store a new offer when it is
    // asked.
    ProposalPopups::rules[ProposalPopupType::TankOffer] = {
        [] { return TankOfferManager::Instance()->BeginTankOffer(); },
        [] { GUIManager::ShowPopup(PopupType::TankOfferProposal); }, false};
});

// Where this is false, the offer also stays out of the menu proposal and the chest shop, since
// IsTankOfferProposalAvailable needs a timer.
bool TankOfferManager::HasTimer() {
    constexpr int32_t TANK_OFFER_WITHOUT_TIMER = 1;
    return AdvertisingManager::Instance()->TankOfferGroupNumber() != TANK_OFFER_WITHOUT_TIMER;
}

TimeSpan TankOfferManager::TankOfferTimeLeft() const {
    // The start was taken from the same Clock in BeginTankOffer; another clock here would shift
    // the difference.
    return rules.TimeLeft(ProgressManager::Instance()->LastTankOfferTime(), Clock::Now());
}

std::string TankOfferManager::TankOfferTimeString() const {
    return fmt::format(
        "{} {}", LocalisationManager::LocalizedStringOrSource("ui.popup.tankofferproposal.time.header.bottom.label"),
        GetTimeText(TankOfferTimeLeft().ticks / TimeSpan::TICKS_PER_SECOND));
}

TankOfferStoreItem* TankOfferManager::LastTankOfferStoreItem() {
    return ShopManager::Instance()->GetTankOfferStoreItem(ProgressManager::Instance()->LastTankOfferType(), false);
}

// Serves for comparison: the popup takes the usual price and tier from it, while its button sells
// the item above.
TankOfferStoreItem* TankOfferManager::LastTankOfferStoreSalesItem() {
    return ShopManager::Instance()->GetTankOfferStoreItem(ProgressManager::Instance()->LastTankOfferType(), true);
}

// Without a store nobody could pay.
bool TankOfferManager::IsForSale(TankType tank) {
    const TankOfferStoreItem* const item = ShopManager::Instance()->GetTankOfferStoreItem(tank, false);
    // The item is null for a tank without a bundle, so it is tested before Bought.
    return KxStoreManager::store && item && !item->Bought();
}

bool TankOfferManager::IsTankOfferProposalAvailable() const {
    return HasTimer() && TankOfferTimeLeft() > TimeSpan() &&
           IsForSale(ProgressManager::Instance()->LastTankOfferType());
}

bool TankOfferManager::BeginTankOffer() {
    ProgressManager& progress = *ProgressManager::Instance();
    // Asked before anything is stored, because a new tank and start time would change the answer.
    const bool isLastAvailable = IsTankOfferProposalAvailable();
    const TankType tank = rules.TankToShow({.battles = progress.BattleCount(),
                                            .playedTanks = progress.PlayedTanks,
                                            .showedTanks = progress.ShowedOfferTanks(),
                                            .lastTank = progress.LastTankOfferType(),
                                            .isLastAvailable = isLastAvailable,
                                            .wasAnyShowedInSession = isTankOfferProposalShowedInSession},
                                           &TankOfferManager::IsForSale);
    // A running offer counts as shown even when its popup doesn't open again. So when it ends, no
    // other tank follows in the same session.
    isTankOfferProposalShowedInSession |= isLastAvailable || tank != TankType::None;
    // An offer that still runs keeps its start time when its popup opens. With 10 of 30 minutes
    // gone, the player sees 20 left and not 30 again.
    if (tank != TankType::None && !isLastAvailable) {
        // Tank and time are written together, as a new tank with an old time would get the wrong
        // time left.
        const CustomPrefs::Together together;
        progress.SetLastTankOfferType(tank);
        progress.SetLastTankOfferTime(Clock::Now());
    }
    return tank != TankType::None;
}

void TankOfferManager::CelebratePurchase() {
    constexpr float SPLASH_TIME = 2;
    constexpr float DELAY = 0.3f;  // seconds until the splash covers what changes behind it
    EffectManager::Instance()->PlayEffectWith(EffectType::FullSplash,
                                              &GUIManager::Instance()->shadeScreen->GetTransform(), SPLASH_TIME, true);
    Scheduler::CallMethodWithDelay(
        this,
        [] {
            GUIScreenManager& screens = *GUIScreenManager::Instance();
            if (screens.LayeredScreen()) {
                screens.HideLayeredScreen(true);
            }
            // The tank is read when the delay is over and not at the sale, so the last offer must
            // not change in between. Listeners are called after the layered screen was told to
            // hide.
            OnTankOfferPurchased(ProgressManager::Instance()->LastTankOfferType());
        },
        DELAY);
}
