/*
 * Answers whether a membership is active, works out its daily gifts and tells analytics its kind.
 * Arriving in the menu or buying a membership leads to a delayed check, which opens the reward
 * popup when a day is due. That popup asks for SubscriptionRewardCount, hands out the gifts and
 * then calls ClaimReward, which moves on the stored reward date. The current time is taken from
 * CheckedDate, so gifts and activity are judged by the same clock.
 */
#include "SubscriptionManager.h"

#include "AnalyticsManager.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "KxStoreManager.h"
#include "MenuEvents.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "ShopManager.h"
#include "UserPropertyKeys.h"

COMPONENT(SubscriptionManager);

// Uses InstanceIfExist, so that the answer is simply false while there is no manager.
static const BeforeFirstScene CONNECT([] {
    ProgressServices::isSubscriptionActive = [] {
        const SubscriptionManager* const membership = SubscriptionManager::InstanceIfExist();
        return membership && membership->IsSubscriptionActive();
    };
});

static const char* const USER_PROPERTY_KEY = "last_active_subscription_user_property";

void SubscriptionManager::Describe(Fields& fields) { FIELDS(coinsForDay, gemsForDay, chestsForDay, typeOfRewardChest); }

void SubscriptionManager::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &SubscriptionManager::GameManager_OnGameStateChanged);
    Listen(ShopManager::OnPurchaseSuccessful, &SubscriptionManager::ShopManager_OnPurchaseSuccessful);
    Listen(ShopManager::OnItemsRecieved, &SubscriptionManager::ShopManager_OnItemsRecieved);
}

void SubscriptionManager::Start() {
    constexpr float CHECK_INTERVAL = 60;  // seconds
    if (IsSubscriptionActive()) {
        SetLastActiveSubscription(ActiveSubscription());
    }
    SetSubscriptionWasActivated(!IsSubscriptionActive());
    UpdateSubscriptionUserProperty();
    Scheduler::ScheduleMethod(this, &SubscriptionManager::CheckActiveSubscription, CHECK_INTERVAL);
}

// Takes the cheated time off the clock, but never goes back before the last real date on record.
// At 12:00 with two hours cheated and a last real date of 11:00, 10:00 is too early and the result
// is 11:00.
DateTime SubscriptionManager::CheckedDate() {
    const ProgressManager& progress = *ProgressManager::Instance();
    return std::max(Clock::UtcNow() - progress.CheatedTime(), progress.LastRealUtcDate());
}

std::string SubscriptionManager::ActiveSubscription() const {
    return KxStoreManager::SubscriptionForDate(CheckedDate()).productID;
}

// Gifts

// A store that is only tried has memberships of some minutes.
static TimeSpan Day() {
    // In the sandbox ten minutes therefore bring the gifts of five days.
    return KxStoreManager::IsPurchasesInSandbox() ? TimeSpan::FromMinutes(2) : TimeSpan::FromDays(1);
}

// No day is rewarded before it has come, nor after the membership.
static DateTime EndOfRewards(const SubscriptionResult& last) {
    return std::min(SubscriptionManager::CheckedDate(), last.expirationDate);
}

int32_t SubscriptionManager::SubscriptionRewardCount() const {
    const SubscriptionResult active = KxStoreManager::SubscriptionForDate(CheckedDate());
    // A membership that has run out still counts, so that its unclaimed days can be collected
    // afterwards.
    const SubscriptionResult last = active.productID.empty() ? KxStoreManager::LastSubscription() : active;
    if (last.productID.empty()) {
        return 0;
    }
    const DateTime end = EndOfRewards(last);
    const DateTime rewarded = LastSubscriptionRewardDate();
    // DateTime::Min means that nothing has been rewarded yet. The 1 added makes the first gift due
    // right at the purchase: after 2.5 days the count is 2 + 1 = 3.
    if (rewarded == DateTime::Min()) {
        return static_cast<int32_t>(std::max(end - last.purchaseDate, TimeSpan()).ticks / Day().ticks) + 1;
    }
    // Starts from the later of the two dates, so that a gap between two memberships earns nothing.
    TimeSpan time = std::max(end - std::max(rewarded, last.purchaseDate), TimeSpan());
    const SubscriptionResult first = KxStoreManager::SubscriptionForDate(rewarded);
    // The last reward fell outside the latest membership, so what was left of the earlier one is
    // added. Rewarded on day 10, with the old one ending on day 12, a new one bought on day 20 and
    // now day 23, this makes 3 + 2 = 5 days. The times are added before the division, so parts of
    // days can make up a whole one.
    if (first.subscriptionID != last.subscriptionID) {
        time = time + std::max(first.expirationDate - rewarded, TimeSpan());
    }
    return static_cast<int32_t>(time.ticks / Day().ticks);
}

// Whole days only, so that what is left of one isn't lost. A clock that was set back brings none of them again.
void SubscriptionManager::ClaimReward() {
    const SubscriptionResult last = KxStoreManager::LastSubscription();
    const DateTime end = EndOfRewards(last);
    const DateTime rewarded = LastSubscriptionRewardDate();
    const DateTime since = rewarded == DateTime::Min() ? last.purchaseDate : rewarded;
    // The part of a day is taken off the end, so it counts towards the next gift: 3.4 days after
    // the last reward, the date moves on by 3. After a first claim 2.5 days from the purchase,
    // which pays 3 days, it stands at 2 days, and the next gift is due at day 3. If the end lies
    // before the last reward, max keeps the old date.
    SetLastSubscriptionRewardDate(std::max(since, end - TimeSpan{(end - since).ticks % Day().ticks}));
}

void SubscriptionManager::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state == GameState::Menu) {
        OfferRewardSoon();
    }
}

void SubscriptionManager::ShopManager_OnPurchaseSuccessful(StoreItem* item, bool) {
    // Restored memberships are treated like new ones here, since the second argument is ignored.
    if (dynamic_cast<SubscriptionStoreItem*>(item)) {
        UpdateSubscriptionUserProperty();
        OfferRewardSoon();
    }
}

// The store tells its prices again and again, but a membership is verified once for each start.
void SubscriptionManager::ShopManager_OnItemsRecieved() {
    const std::string product = ActiveSubscription();
    // The product is tested first, so that an answer without an active membership doesn't use up
    // the one verification.
    if (!product.empty() && !std::exchange(isVerified, true)) {
        KxStoreManager::SendSubscriptionPurchaseEvent(product, "", true);
    }
}

void SubscriptionManager::OfferRewardSoon() {
    constexpr float DELAY = 1;  // seconds in which the menu arrives, or the shop goes
    Scheduler::CallMethodWithDelay(
        this, [this] { OfferReward(); }, DELAY);
}

// Not over the cheers for a tournament.
void SubscriptionManager::OfferReward() const {
    // Tested after the delay rather than when the offer was requested, since the player may have
    // left the menu or opened a popup meanwhile. Of two requests close together, the second finds
    // the popup of the first and does nothing.
    if (MenuEvents::currentMainState != MainMenuState::TournamentResult &&
        GameManager::Instance()->CurrentGameState() == GameState::Menu && !GUIManager::ActivePopup() &&
        SubscriptionRewardCount() > 0) {
        GUIManager::ShowPopup(PopupType::DiamondMembershipReward);
    }
}

// Analytics

// A product that the shop doesn't know leaves the name as it was.
std::string SubscriptionManager::CurrentSubscriptionNameUserProperty() const {
    static const std::map<SubscriptionItemType, std::string> NAMES = {{SubscriptionItemType::Week, "weekly"},
                                                                      {SubscriptionItemType::Month, "monthly"},
                                                                      {SubscriptionItemType::Year, "yearly"}};
    const std::string product = ActiveSubscription();
    if (product.empty()) {
        return "simple";
    }
    const auto* const item =
        dynamic_cast<SubscriptionStoreItem*>(ShopManager::Instance()->GetStoreItemByBundleID(product));
    // An unknown product is looked up as None, which NAMES doesn't contain, so the stored name
    // comes back and CheckActiveSubscription sees no change.
    const auto name = NAMES.find(item ? item->subscriptionType : SubscriptionItemType::None);
    return name == NAMES.end() ? CustomPrefs::GetString(USER_PROPERTY_KEY) : name->second;
}

void SubscriptionManager::UpdateSubscriptionUserProperty() {
    const std::string name = CurrentSubscriptionNameUserProperty();
    CustomPrefs::SetString(USER_PROPERTY_KEY, name);
    AnalyticsManager::SetUserProperty(UserPropertyKeys::DIAMOND_MEMBERSHIP_TYPE, name);
}

// A membership can run out during play without a purchase event, so the name is compared at
// intervals. It is stored and sent only when it differs.
void SubscriptionManager::CheckActiveSubscription() {
    if (CurrentSubscriptionNameUserProperty() != CustomPrefs::GetString(USER_PROPERTY_KEY)) {
        UpdateSubscriptionUserProperty();
    }
}
