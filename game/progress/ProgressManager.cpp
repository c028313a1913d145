/*
 * Carries the player's saved progress through a run: it gives a new player the first weapons and
 * tanks, moves money, counts battles and opens content. Events of the GameManager start and stop
 * the clock and begin the session, while spending, finished battles and new content arrive as
 * direct calls. The lists of opened content and the level records belong together, so the methods
 * that open a weapon or tank write both.
 */
#include "ProgressManager.h"

#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "ArrayExtention.h"
#include "ContentManager.h"
#include "DebugManager.h"
#include "GameManager.h"
#include "KxAppsflyerManager.h"
#include "KxFirebaseManager.h"
#include "KxGoogleAnalyticsManager.h"
#include "KxTenjinManager.h"
#include "LocalisationManager.h"
#include "Scheduler.h"
#include "TankType.h"
#include "UserPropertyKeys.h"
#include "WeaponType.h"

using Keys = AnalyticsKeys::ParametersKeys;

COMPONENT(ProgressManager);

static const BeforeFirstScene CONNECT([] {
    // Each lambda asks for the instance when it is called, not when it is stored here, so the
    // manager needn't exist yet.
    GameManager::services.openProgress = [] { ProgressManager::Instance()->RecordFirstLaunch(); };
    GameManager::services.battleCount = [] { return ProgressManager::Instance()->BattleCount(); };
});

// The membership's tank: playable as long as that lasts, but never opened.
static constexpr TankType MEMBERSHIP_TANK = TankType::Rocket;
// AddNewTank compares its unlock type with this text. Given it, the tank gets its weapons and a
// level record but isn't listed, counted or reported as opened.
static const char* const MEMBERSHIP_UNLOCK = Keys::UnlockTypes::DIAMOND_MEMBERSHIP;

void ProgressManager::Describe(Fields& fields) {
    FIELDS(startOpenedWeaponTypes, startOpenedTankTypes, matchesToUnlockFriendMode, matchesToUnlockOnlineMode,
           tanksNeedToUnlockTournamentMode);
}

void ProgressManager::Awake() {
    SingletonComponent::Awake();
    StartClock();
}

void ProgressManager::OnEnable() {
    Listen(GameManager::OnGamePause, &ProgressManager::GameManager_OnGamePause);
    Listen(GameManager::OnGameLoaded, &ProgressManager::GameManager_OnGameLoaded);
    Listen(GameManager::OnGameUnload, &ProgressManager::GameManager_OnGameUnload);
    Listen(GameManager::OnGameReturned, &ProgressManager::GameManager_OnGameReturned);
    Listen(KxFirebaseManager::OnPredictComplete, &ProgressManager::KxFirebaseManager_OnPredictComplete);
    Listen(AdvertisingManager::OnOfferwallRewardSpend, &ProgressManager::AdvertisingManager_OnOfferwallRewardSpend);
}

void ProgressManager::Start() {
    OpenStartContent();
    const DebugManager* const debug = DebugManager::InstanceIfExist();
    if (debug && debug->useStartCoins) {
        // Replaces the saved amount at each start while the switch is on; a negative count becomes
        // 0.
        SetCoins(std::max(debug->startCoinsCount, 0));
    }
}

void ProgressManager::OpenStartContent() {
    const CustomPrefs::Together together;
    const DebugManager* const debug = DebugManager::InstanceIfExist();
    // Weapons come before tanks: AddNewTank opens weapons too, and after it this list might no
    // longer be empty, so the start weapons would be passed over.
    if (OpenedWeapons().empty()) {
        if (debug && debug->isNeedUnlockAllWeaponsOnLaunch) {
            for (const GUIWeapon& weapon : ContentManager::Instance()->allWeapons) {
                AddWeaponByType(weapon.type, false);
            }
        } else {
            for (const WeaponType type : startOpenedWeaponTypes) {
                AddWeaponByType(type, false);
            }
        }
    }
    // An empty list marks a new player. Without this test AddNewTank would put the start tanks
    // back to level 0 at each start.
    if (OpenedTanks().empty()) {
        for (const TankType type : startOpenedTankTypes) {
            AddNewTank(type, Keys::UnlockTypes::FREE);
        }
        if (!WasFirstPurchaseDiamondMembershipSubscribtion()) {
            AddNewTank(MEMBERSHIP_TANK, MEMBERSHIP_UNLOCK);
        }
    }
}

// Money

void ProgressManager::AddCoins(int32_t addedCoins, const std::string& contentType, const std::string& purchaseType) {
    // The balance isn't checked here: whoever spends compares it with the price first, as Upgrade
    // does. The new amount is stored before CoinsUpdate, so listeners can read it.
    SetCoins(Coins() + addedCoins);
    CoinsUpdate(addedCoins > 0);
    if (addedCoins < 0) {
        // Taking away a negative amount adds it: -50 on a total of 200 gives 250, and
        // RecordSpending hears of 50 spent.
        SetTotalSpendCoins(TotalSpendCoins() - static_cast<float>(addedCoins));
        RecordSpending(Keys::CurrencyType::COINS, -addedCoins, TotalSpendCoins(), contentType, purchaseType);
    }
}

void ProgressManager::AddGems(int32_t addedGems, const std::string& contentType, const std::string& purchaseType) {
    SetGems(Gems() + addedGems);
    GemsUpdate(Gems());
    if (addedGems < 0) {
        SetTotalSpendGems(TotalSpendGems() - static_cast<float>(addedGems));
        RecordSpending(Keys::CurrencyType::GEMS, -addedGems, TotalSpendGems(), contentType, purchaseType);
    }
}

void ProgressManager::RecordSpending(const char* currency, int32_t spent, float total, const std::string& contentType,
                                     const std::string& purchaseType) const {
    // The total is reported for each spending, even one without a purchase type, which sends no
    // event.
    AnalyticsManager::SetUserProperty(std::string("total_spend_") + currency, total);
    if (!purchaseType.empty()) {
        AnalyticsManager::SendEvent(AnalyticsKeys::SPEND_INGAME_CURRENCY,
                                    {{Keys::CURRENCY_TYPE, currency},
                                     {Keys::CURRENCY_AMOUNT, std::to_string(spent)},
                                     {Keys::CONTENT_CLASS, purchaseType},
                                     {Keys::CONTENT_TYPE, contentType},
                                     {Keys::MINUTES_GAME, TotalGameMinutes()}});
    }
}

bool ProgressManager::NoAdsBought() const {
    // A subscription counts only while it is active, so the answer can turn false again.
    return ProgressServices::isShopItemBought("noads") || ProgressServices::isSubscriptionActive();
}

// Battles

void ProgressManager::SetBattleCount(int32_t value) {
    CustomPrefs::SetInt("Battles", value);
    AnalyticsManager::SetUserProperty(UserPropertyKeys::MATCHES_COUNT, value);
}

void ProgressManager::BattleFinish(LevelType levelType, bool isWinner) {
    const CustomPrefs::Together together;
    // Counted first, won or lost, because the milestones below read the new number: the seventh
    // battle makes it 7 and sends the event whose name ends in 7.
    SetBattleCount(BattleCount() + 1);
    SetBattlesCountBetweenOffset(BattlesCountBetweenOffset() - 1);
    if (Contains({1, 3, 7, 15, 30, 60, 80, 100}, BattleCount())) {
        const std::string event = AnalyticsKeys::Marketing::MATCHES_COUNT + std::to_string(BattleCount());
        KxTenjinManager::LogEvent(event);
        KxAppsflyerManager::LogEvent(event);
    }
    PredictPurchase();
    if (!isWinner) {
        return;
    }
    if (ProgressServices::isSubscriptionActive()) {
        SetBattleCountWithSubscribtion(BattleCountWithSubscribtion() + 1);
    }
    const bool isCounted = levelType == LevelType::Multiplayer || levelType == LevelType::VsAILevel;
    // BattleWinCount grows only in these two modes and only while somebody listens to OnMathWin;
    // other wins leave it as it is.
    if (isCounted && OnMathWin.HasSubscribers()) {
        SetBattleWinCount(BattleWinCount() + 1);
        OnMathWin(BattleWinCount(), levelType);
    }
}

bool ProgressManager::IsTournamentModeUnlocked() const {
    // The membership's tank counts here. With 2 tanks needed, one opened tank and a running
    // subscription are enough, and the mode closes again when the subscription ends.
    return static_cast<int32_t>(AvailableTanksForPlay().size()) >= tanksNeedToUnlockTournamentMode;
}

static bool IsFirstTime(const std::string& key, bool isUnlocked) {
    // Nothing is stored while the mode is locked, so the celebration isn't used up early. Once it
    // is unlocked, the first question gets true and stores the mark; asking merely to look would
    // spend it.
    const bool isFirst = isUnlocked && !CustomPrefs::GetBool(key);
    if (isFirst) {
        CustomPrefs::SetBool(key, true);
    }
    return isFirst;
}

bool ProgressManager::IsFriendModeUnlockedInFirst() {
    return IsFirstTime("friend_was_shown_fx", IsFriendModeUnlocked());
}
bool ProgressManager::IsOnlineModeUnlockedInFirst() {
    return IsFirstTime("online_was_shown_fx", IsOnlineModeUnlocked());
}
bool ProgressManager::IsTournamentModeUnlockedInFirst() {
    return IsFirstTime("tournament_was_shown_fx", IsTournamentModeUnlocked());
}

// Sessions

void ProgressManager::SetCheatedTime(TimeSpan value) {
    constexpr double USER_TIME_IN_MINUTES_OFFSET = 5;
    cheatedTime = value;
    // Only a lead of more than 5 minutes counts: 5 is still Normal, 6 is Cheated, and a clock that
    // is behind is Normal. The user property isn't taken back when the state returns to Normal.
    currentTimeState = value.TotalMinutes() > USER_TIME_IN_MINUTES_OFFSET ? TimeState::Cheated : TimeState::Normal;
    if (currentTimeState == TimeState::Cheated) {
        AnalyticsManager::SetUserProperty(UserPropertyKeys::CHEATERS, "true");
    }
}

void ProgressManager::GameManager_OnGamePause(bool isPaused) { isPaused ? StopClock() : StartClock(); }

void ProgressManager::GameManager_OnGameUnload() { StopClock(); }

void ProgressManager::GameManager_OnGameReturned() { CheckRetentionEvents(); }

void ProgressManager::GameManager_OnGameLoaded() {
    StartClock();
    GameStartDateTime = Clock::Now();
    KxGoogleAnalyticsManager::Initialize();
    Scheduler::CallMethodWithDelay(this, &ProgressManager::BeginSession, 0);
}

// Tanks and weapons

std::vector<TankType> ProgressManager::AvailableTanksForPlay() const {
    // A copy, so that the membership's tank added below doesn't get into the saved list.
    std::vector<TankType> tanks = OpenedTanks();
    if (ProgressServices::isSubscriptionActive() && !Contains(tanks, MEMBERSHIP_TANK)) {
        tanks.push_back(MEMBERSHIP_TANK);
    }
    return tanks;
}

void ProgressManager::AddNewTank(TankType tankType, const std::string& unlockTankType) {
    const CustomPrefs::Together together;
    const ContentManager& content = *ContentManager::Instance();
    for (const WeaponType weapon : content.WeaponTypesForTankType(tankType)) {
        // Tanks may share weapons. One that is open already is skipped, since AddNewWeapon would
        // put it back to level 1 without cards.
        if (!openedWeapons.Contains(weapon)) {
            AddNewWeapon(weapon);
        }
    }
    if (unlockTankType != MEMBERSHIP_UNLOCK) {
        const GUITank* const tank = content.GetTankByType(tankType);
        AnalyticsManager::SendEvent(
            AnalyticsKeys::UNLOCK_CONTENT,
            {{Keys::CONTENT_CLASS, Keys::ContentClass::TANK},
             {Keys::CONTENT_TYPE, tank ? LocalisationManager::LocalizedStringOrSource(tank->tankName) : "Abrams"},
             {Keys::MINUTES_GAME, TotalGameMinutes()},
             {Keys::UNLOCK_TYPE, unlockTankType},
             {Keys::MATCHES_COUNT, BattleCount()}});
        SetTotalUnlockedTanksCount(TotalUnlockedTanksCount() + 1);
        openedTanks.Append(tankType);
    }
    // Written for the membership's tank too. Whatever was stored under the tank's key is lost,
    // which is why a tank in use mustn't come here again.
    SetTankInfo(tankType, 0, 0);
}

void ProgressManager::AddNewWeapon(WeaponType weaponType) {
    openedWeapons.Append(weaponType);
    SetWeaponInfo(weaponType, 1, 0);
}

void ProgressManager::AddWeaponByType(WeaponType weaponType, bool isNewNotPlayedWeapon) {
    const CustomPrefs::Together together;
    if (openedWeapons.Contains(weaponType)) {
        // The level is a gift: no cards or coins are taken and OnWeaponUpgraded isn't raised.
        // Level 3 with 12 cards becomes level 4 with 12 cards.
        SetWeaponInfo(weaponType, GetWeaponLevel(weaponType) + 1, GetWeaponCardsCount(weaponType));
    } else {
        AddNewWeapon(weaponType);
    }
    if (isNewNotPlayedWeapon && !newOpenNotPlayedWeapons.Contains(weaponType)) {
        newOpenNotPlayedWeapons.Append(weaponType);
    }
}

void ProgressManager::RemoveNewPlayedWeapon(const std::vector<WeaponType>& weapons) {
    std::vector<WeaponType> left = NewOpenNotPlayedWeapons();
    // Works on a copy and stores it only if something was removed, so a battle with familiar
    // weapons writes nothing.
    if (std::erase_if(left, [&](WeaponType type) { return Contains(weapons, type); }) > 0) {
        newOpenNotPlayedWeapons.Set(std::move(left));
    }
}
