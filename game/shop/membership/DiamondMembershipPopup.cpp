/*
 * Sells the membership in one of three forms. The form decides which layout is active and how the
 * analytics events are named. A click on a period starts the purchase, and the shop's purchase
 * event closes the popup when it succeeds. Prices and terms are written on opening and again when
 * the shop has received its items. A rule registered before the first scene lets the popup be
 * proposed as a free trial.
 */
#include "DiamondMembershipPopup.h"

#include "AnalyticsManager.h"
#include "GUIManager.h"
#include "LocalisationManager.h"
#include "NoNetworkPopup.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalPopups.h"
#include "ShopManager.h"
#include "WebRequest.h"
#include "WhileAlive.h"

COMPONENT(DiamondMembershipPopup);

// The first function tells whether the proposal may be made, the second makes it. With
// battlesForSubscription at 5, a player with 4 battles isn't asked, but one with 5 is, if the
// other conditions hold. ProgressServices::isSubscriptionActive is called only when the rule is
// asked, so it may be set after this registration.
static const BeforeFirstScene CONNECT([] {
    ProposalPopups::rules[ProposalPopupType::Subscribe] = {
        [] {
            return ShopManager::Instance()->TrialAvailable() && !ProgressServices::isSubscriptionActive() &&
                   WebRequest::IsNetworkReachable() &&
                   ProgressManager::Instance()->BattleCount() >= ProposalManager::Instance()->battlesForSubscription;
        },
        [] {
            GUIManager::ShowPopup<DiamondMembershipPopup>(PopupType::DiamondMembership)
                ->Initialize(DiamondMembershipPopupType::TryForFree);
        }};
});

void DiamondMembershipPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(buttons, threeButtonsLayouter, startFreeTrialLayouter, termsLabel, restorePurchase);
}

void DiamondMembershipPopup::Initialize(DiamondMembershipPopupType type) {
    diamondMembershipPopupType = type;
    threeButtonsLayouter->SetActive(type == DiamondMembershipPopupType::ThreeButtons);
    startFreeTrialLayouter->SetActive(type != DiamondMembershipPopupType::ThreeButtons);
}

void DiamondMembershipPopup::OnEnable() {
    GUIPopup::OnEnable();
    for (SubscriptionButton* const button : buttons) {
        Listen(button->OnBuyClick, &DiamondMembershipPopup::SubscriptionButton_OnBuyClick);
    }
    Listen(restorePurchase->OnClick, &DiamondMembershipPopup::RestorePurchase_OnClick);
    Listen(ShopManager::OnItemsRecieved, &DiamondMembershipPopup::SetPrice);
    Listen(ShopManager::OnPurchaseSuccessful, &DiamondMembershipPopup::ShopManager_OnPurchaseSuccessful);
    // OnDisable has put the type back to ThreeButtons, so a popup that is opened again without a
    // call of Initialize offers all periods.
    Initialize(diamondMembershipPopupType);
    SetPrice();
}

// Who opens it chooses its offer only then.
void DiamondMembershipPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    // The event waits for the end of the show, since its name depends on the form: sent at once,
    // it would carry the form from before Initialize.
    GUIPopup::BeginShow(
        [this, onFinished] {
            SendEvent("show");
            if (onFinished) {
                onFinished();
            }
        },
        immediately, delay);
}

void DiamondMembershipPopup::SetPrice() {
    for (SubscriptionButton* const button : buttons) {
        button->SetPrice();
    }
    termsLabel->text = Terms();
}

// Who begins with free days must see what comes after them.
std::string DiamondMembershipPopup::Terms() {
    const ShopManager& shop = *ShopManager::Instance();
    if (!shop.TrialAvailable()) {
        return "ui.popup.diamondmembership.terms.label";
    }
    StoreItem& weekly = *shop.WeeklySubscriptionStoreItem();
    // Until the store has sent its data, the price is made from the tier with two decimals: 4.5
    // becomes 4.50$.
    return fmt::format(
        "{} {} {}",
        LocalisationManager::LocalizedStringOrSource("ui.popup.diamondmembership.tryfree.button.label.before"),
        weekly.IsDataReceived() ? weekly.LocalizePrice() : fmt::format("{:.2f}$", weekly.PriceTier()),
        LocalisationManager::LocalizedStringOrSource("ui.popup.diamondmembership.tryfree.button.label.after"));
}

void DiamondMembershipPopup::SubscriptionButton_OnBuyClick(StoreItem& item) {
    SendEvent("try");
    // Called only when the purchase reached no store. A membership isn't given away.
    item.Buy([](bool) { NoNetworkPopup::Open(NoPopupType::NoServerConnect); });
}

void DiamondMembershipPopup::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored) {
    // A restored purchase doesn't count as a sale and is left to RestorePurchase_OnClick.
    if (dynamic_cast<SubscriptionStoreItem*>(item) && !isRestored) {
        // The flag isn't reset when the popup opens again, so one popup object sends this event at
        // most once.
        if (!std::exchange(isFinishEventSent, true)) {
            SendEvent("done");
        }
        Hide();
    }
}

void DiamondMembershipPopup::CloseButton_OnClick() {
    GUIPopup::CloseButton_OnClick();
    if (diamondMembershipPopupType != DiamondMembershipPopupType::ThreeButtons) {
        SendEvent("skip");
    }
}

void DiamondMembershipPopup::RestorePurchase_OnClick() {
    AnalyticsManager::SendEvent(AnalyticsKeys::SUBSCRIPTION_START_RESTORE_TRY);
    ShopManager::Instance()->RestoreStorePurchases(WhileAlive(this, [this](bool isSuccessful) {
        // Success alone doesn't close the popup: as long as the trial is still available, the
        // offer stays open.
        if (isSuccessful && !ShopManager::Instance()->TrialAvailable()) {
            AnalyticsManager::SendEvent(AnalyticsKeys::SUBSCRIPTION_START_RESTORE_DONE);
            Hide();
        }
    }));
}

void DiamondMembershipPopup::SendEvent(const char* moment) const {
    // Indexed by the value of the type: ThreeButtons is 0 and gives subscription_button_show,
    // StartForFree is 1 and gives subscription_start_show. The order must follow
    // DiamondMembershipPopupType, and a new type needs an entry here.
    static constexpr std::array FORMS = {"button", "start", "vidoror"};
    AnalyticsManager::SendEvent(
        fmt::format("subscription_{}_{}", FORMS[static_cast<size_t>(diamondMembershipPopupType)], moment));
}
