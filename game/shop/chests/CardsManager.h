#pragma once

#include "CardChances.h"
#include "DateTime.h"
#include "GUITimer.h"
#include "Saved.h"
#include "SingletonComponent.h"

// Offers a few upgrade cards each day, for coins, gems or a video.
class CardsManager : public SingletonComponent<CardsManager> {
public:
    struct Price {
        void Describe(Fields& fields) { FIELDS(coins, gems, cards); }
        int32_t coins = 100;
        int32_t gems = 100;
        int32_t cards = 5;  // for it
    };

    void Describe(Fields& fields);

    static inline Event<> OnNewCardsGenerated;
    static inline Event<> OnCardsStatesChanged;

    Price tankUpgrade, weaponUpgrade;
    CardChances chances;
    int32_t hoursToGenerateNewCards = 24;

    std::vector<UpgradeCardInfo> UpgradeCardInfos() const;
    SAVED(DateTime, LastCardsGenerationDate, "last_cards_generation_date", Clock::Now() - TimeSpan::FromDays(2))
    SAVED(bool, IsCardsNotificationNeeded, "is_cards_notification_needed", false)
    int CurrentCardsTimerInSeconds() const { return static_cast<int>(cardsTimer.TimerInSeconds()); }
    const Price& PriceOf(const UpgradeCardInfo& card) const { return card.IsOfTank() ? tankUpgrade : weaponUpgrade; }
    // Members see no videos: they pay gems.
    static CardState PaymentOf(const UpgradeCardInfo& card);
    bool IsAnyCardByVideo() const;

    // Takes the price, and hands the cards over; without enough money, the shop for it comes.
    void TryGetUpgradeCard(const UpgradeCardInfo& card, const Vector3& startPosition);

protected:
    void OnEnable() override;
    void Update() override;

private:
    void GameManager_OnGameLoaded();
    void CardsTimer_OnTimerChanged(int seconds);
    void ProgressManager_OnUpgraded(int) { CheckCardsStates(); }
    void GenerateNewCards();
    void CheckCardsStates();
    void ClaimReward(const UpgradeCardInfo& card, const Vector3& startPosition);

    GUITimer cardsTimer;  // until the next offer
};
