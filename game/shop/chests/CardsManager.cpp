/*
 * Keeps the saved offer of upgrade cards: draws it, sells from it and renews it when the time is
 * over. After loading, either a new offer is drawn or a timer is started for the rest of the wait,
 * and that timer draws the next one at zero. A purchase goes from TryGetUpgradeCard to
 * ClaimReward, which marks the card as claimed, records the reward as owed and hands it over. The
 * list is read from storage on each use, so changes must be written back before the events tell
 * listeners to read it again.
 */
#include "CardsManager.h"

#include "AnalyticsKeys.h"
#include "CardsPopup.h"
#include "Constant.h"
#include "ContentManager.h"
#include "GameManager.h"
#include "MoneyShop.h"
#include "OwedRewards.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "Time.h"

using Keys = AnalyticsKeys::ParametersKeys::PurchaseType;

COMPONENT(CardsManager);

static const BeforeFirstScene CONNECT([] {
    // Cards are proposed only when no timer chest, tank offer, video chest or available chest
    // comes before them, and at least one card can be had for a video. The managers are looked up
    // when the rule is asked, not when it is set.
    ProposalManager::rules[ProposalType::Cards] = {[] {
        const ProposalManager& offers = *ProposalManager::Instance();
        return !offers.IsTimerChestAvailable() &&
               !offers.IsAnyAvailable(
                   {ProposalType::TankOffer, ProposalType::VideoChest, ProposalType::AvailableChests}) &&
               CardsManager::Instance()->IsAnyCardByVideo();
    }};
});

static const char* const LIST_KEY = "cards_generation_list";

void CardsManager::Describe(Fields& fields) { FIELDS(tankUpgrade, weaponUpgrade, chances, hoursToGenerateNewCards); }

void CardsManager::OnEnable() {
    Listen(GameManager::OnGameLoaded, &CardsManager::GameManager_OnGameLoaded);
    Listen(ProgressManager::OnWeaponUpgraded, &CardsManager::ProgressManager_OnUpgraded);
    Listen(ProgressManager::OnTankUpgraded, &CardsManager::ProgressManager_OnUpgraded);
    Listen(cardsTimer.OnTimerChanged, &CardsManager::CardsTimer_OnTimerChanged);
}

std::vector<UpgradeCardInfo> CardsManager::UpgradeCardInfos() const {
    return Saved::ReadRecords<UpgradeCardInfo>(LIST_KEY);
}

// Works out how much of the wait is left since the last offer. With 24 hours and an offer drawn 10
// hours ago, 14 are left and the timer gets 50400 seconds. Without a saved date the default lies
// two days back, which gives -24 hours and so a new offer at once.
void CardsManager::GameManager_OnGameLoaded() {
    const TimeSpan wait = TimeSpan::FromHours(hoursToGenerateNewCards);
    const TimeSpan left = LastCardsGenerationDate() + wait - Clock::Now();
    // More than two waits left means that the saved date lies over one whole wait in the future,
    // as after the clock was set back. With 24 hours, a date 30 hours ahead leaves 54, which is
    // over 48, so a new offer is drawn. A date 10 hours ahead leaves 34 and is simply waited out.
    const bool wasClockWrong = left > wait + wait;
    if (left <= TimeSpan() || wasClockWrong) {
        GenerateNewCards();
    } else {
        cardsTimer.InitializeTimer(static_cast<float>(left.TotalSeconds()), !UpgradeCardInfos().empty());
    }
}

// In real time, also while the game stands still.
void CardsManager::Update() { cardsTimer.UpdateTimer(Time::UnscaledDelta()); }

void CardsManager::CardsTimer_OnTimerChanged(int seconds) {
    if (seconds == 0) {
        GenerateNewCards();
    }
}

// Without anything to upgrade the old offer stays.
void CardsManager::GenerateNewCards() {
    const ContentManager& content = *ContentManager::Instance();
    std::vector<TankType> tanks;
    std::vector<WeaponType> weapons;
    // The candidates are the bought tanks below their last level, and those weapons of these tanks
    // that can still be upgraded.
    for (const GUITank& tank : content.allTanks) {
        if (!tank.Bought() || tank.IsMaxLevel()) {
            continue;
        }
        tanks.push_back(tank.type);
        for (const WeaponType type : content.WeaponTypesForTankType(tank.type)) {
            const GUIWeapon* const weapon = content.GetWeaponByType(type);
            if (weapon && !weapon->IsMaxLevel()) {
                weapons.push_back(type);
            }
        }
    }
    const std::vector<UpgradeCardInfo> offer =
        chances.Draw(tanks, weapons, [](int from, int to) { return Random::Range(from, to); });
    // An empty draw leaves the date untouched as well, so the next loading of the game finds the
    // wait over and tries again.
    if (!offer.empty()) {
        const CustomPrefs::Together together;
        SetIsCardsNotificationNeeded(true);
        SetLastCardsGenerationDate(Clock::Now());
        Saved::WriteRecords(LIST_KEY, offer);
        cardsTimer.InitializeTimer(static_cast<float>(TimeSpan::FromHours(hoursToGenerateNewCards).TotalSeconds()),
                                   true);
    }
    // Sent also when nothing was drawn; listeners then read the old list once more.
    OnNewCardsGenerated();
}

// Only the answer changes, not the saved state: a ByVideo card counts as ByGems during a
// subscription and as ByVideo again after it. Code that shows or charges a card should ask here
// instead of reading cardState.
CardState CardsManager::PaymentOf(const UpgradeCardInfo& card) {
    return card.cardState == CardState::ByVideo && ProgressServices::isSubscriptionActive() ? CardState::ByGems
                                                                                            : card.cardState;
}

bool CardsManager::IsAnyCardByVideo() const {
    return std::ranges::any_of(UpgradeCardInfos(),
                               [](const UpgradeCardInfo& card) { return PaymentOf(card) == CardState::ByVideo; });
}

// Having exactly the price is enough: 100 gems pay for a card of 100 and leave 0. With less,
// nothing is taken and the card stays on offer. A claimed card falls through to the default and
// does nothing.
void CardsManager::TryGetUpgradeCard(const UpgradeCardInfo& card, const Vector3& startPosition) {
    ProgressManager& progress = *ProgressManager::Instance();
    const Price& price = PriceOf(card);
    const std::string purchaseType = card.IsOfTank() ? Keys::TANK_CARD : Keys::WEAPON_CARD;
    const std::string contentType(card.IsOfTank() ? EnumToText(card.tankType) : EnumToText(card.weaponType));
    const CustomPrefs::Together together;
    switch (PaymentOf(card)) {
        case CardState::ByVideo:
            // The lambda holds its own copies of the card and the position, because the references
            // passed in may no longer be valid when the video ends.
            Constant::openVideo([=, this] { ClaimReward(card, startPosition); });
            break;
        case CardState::ByGems:
            if (progress.Gems() < price.gems) {
                MoneyShop::Propose(PopupType::ShopGemsPopup);
                break;
            }
            progress.AddGems(-price.gems, contentType, purchaseType);
            ClaimReward(card, startPosition);
            break;
        case CardState::ByCoins:
            if (progress.Coins() < price.coins) {
                MoneyShop::Propose(PopupType::ShopCoinsPopup);
                break;
            }
            progress.AddCoins(-price.coins, contentType, purchaseType);
            ClaimReward(card, startPosition);
            break;
        default:
            break;
    }
}

// The cards are owed from the moment in which the offer is used up.
void CardsManager::ClaimReward(const UpgradeCardInfo& card, const Vector3& startPosition) {
    std::vector<UpgradeCardInfo> cards = UpgradeCardInfos();
    for (UpgradeCardInfo& other : cards) {
        if (other.IsFor(card)) {
            other.cardState = CardState::Claimed;
        }
    }
    RewardRequest reward;
    reward.type = card.IsOfTank() ? RouletteRewardType::TankUpgrade1 : RouletteRewardType::Weapon5;
    reward.weapon = card.weaponType;
    reward.tank = card.tankType;
    reward.count = PriceOf(card).cards;
    reward.source = RewardRequest::Source::CardShop;
    reward.startPosition = startPosition;
    {
        const CustomPrefs::Together together;
        Saved::WriteRecords(LIST_KEY, cards);
        // From here on the record returned by Add is used, so that HandOver works with the entry
        // that is owed.
        reward = OwedRewards::Add(reward);
    }
    // The card may be a reference to the cell's own record, which listeners overwrite during this
    // event. That is why the reward is complete before it, and the card isn't read after it.
    OnCardsStatesChanged();
    CardsPopup::HandOver(reward, [] { OnCardsStatesChanged(); });
}

// Nobody buys cards for what has reached its last level meanwhile.
void CardsManager::CheckCardsStates() {
    const ContentManager& content = *ContentManager::Instance();
    std::vector<UpgradeCardInfo> cards = UpgradeCardInfos();
    bool hasChanged = false;
    for (UpgradeCardInfo& card : cards) {
        const GUITank* const tank = content.GetTankByType(card.tankType);
        const GUIWeapon* const weapon = content.GetWeaponByType(card.weaponType);
        // Claimed cards are passed over, so the list is written and the event sent only when a
        // state really changes.
        if (card.cardState != CardState::Claimed &&
            ((tank && tank->IsMaxLevel()) || (weapon && weapon->IsMaxLevel()))) {
            card.cardState = CardState::Claimed;
            hasChanged = true;
        }
    }
    if (hasChanged) {
        Saved::WriteRecords(LIST_KEY, cards);
        OnCardsStatesChanged();
    }
}
