#pragma once

#include "ChestsType.h"
#include "GameState.h"
#include "Saved.h"
#include "SingletonComponent.h"
#include "StoreItem.h"

// The diamond membership: whether it runs, as the store tells it, and the gift for each of its days.
class SubscriptionManager : public SingletonComponent<SubscriptionManager> {
public:
    void Describe(Fields& fields);

    // The gift of a day.
    int32_t coinsForDay = 1000;
    int32_t gemsForDay = 10;
    int32_t chestsForDay = 3;
    ChestsType typeOfRewardChest = ChestsType::Crystal;

    // Now, by UTC: the date of all that concerns the membership. It never lies before one that is known to be true.
    static DateTime CheckedDate();
    std::string ActiveSubscription() const;  // its product; empty when there is none
    bool IsSubscriptionActive() const { return !ActiveSubscription().empty(); }

    // Days whose gift wasn't taken yet. The day of the purchase is one, and time without a membership isn't counted.
    int32_t SubscriptionRewardCount() const;
    void ClaimReward();

protected:
    void OnEnable() override;
    void Start() override;

private:
    SAVED(DateTime, LastSubscriptionRewardDate, "subscription_reward_date", DateTime::Min())
    SAVED(std::string, LastActiveSubscription, "last_active_subscription", "")  // of the last start that had one
    SAVED(bool, SubscriptionWasActivated, "subscription_was_activated", false)  // false while one is active

    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored);
    void ShopManager_OnItemsRecieved();
    void OfferRewardSoon();
    void OfferReward() const;
    std::string CurrentSubscriptionNameUserProperty() const;
    void UpdateSubscriptionUserProperty();
    void CheckActiveSubscription();

    bool isVerified = false;
};
