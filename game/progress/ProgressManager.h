#pragma once

#include <map>

#include "ChestRecords.h"
#include "LevelType.h"
#include "OfferRecords.h"
#include "ProgressServices.h"
#include "SessionRecords.h"
#include "SingletonComponent.h"
#include "TournamentRecords.h"
#include "UpgradeTable.h"
#include "VibrationManager.h"

enum class TimeState { None = 0, Normal = 1, Cheated = 2, Undefined = 3 };

// Everything that the player owns and did. Each value has its own key in the preferences and is saved as it changes.
class ProgressManager : public SingletonComponent<ProgressManager>,
                        public ChestRecords,
                        public OfferRecords,
                        public SessionRecords,
                        public TournamentRecords {
public:
    void Describe(Fields& fields);

    // What a new player begins with, and when the modes open.
    std::vector<WeaponType> startOpenedWeaponTypes;
    std::vector<TankType> startOpenedTankTypes;
    int32_t matchesToUnlockFriendMode = 1;
    int32_t matchesToUnlockOnlineMode = 2;
    int32_t tanksNeedToUnlockTournamentMode = 2;

    static inline Event<int, LevelType> OnMathWin;  // number of wins
    static inline Event<int> OnWeaponUpgraded;      // new level
    static inline Event<int> OnTankUpgraded;
    static inline Event<bool> CoinsUpdate;  // whether it became more
    static inline Event<int> GemsUpdate;    // what is there

    // Money. Setting an amount tells nobody: screens follow AddCoins and AddGems. What the money went for is told to
    // the analytics when there is a purchase type.
    SAVED(int32_t, Coins, "coins", 0)
    SAVED(int32_t, Gems, "gems", 0)
    SAVED(float, TotalSpendCoins, "total_spend_coins", 0)
    SAVED(float, TotalSpendGems, "total_spend_gems", 0)
    void AddCoins(int32_t addedCoins, const std::string& contentType = {}, const std::string& purchaseType = {});
    void AddGems(int32_t addedGems, const std::string& contentType = {}, const std::string& purchaseType = {});
    bool NoAdsBought() const;
    bool StarterPackBought() const { return ProgressServices::isShopItemBought("starterpack"); }

    // Battles.
    int32_t BattleCount() const { return CustomPrefs::GetInt("Battles"); }
    void SetBattleCount(int32_t value);
    SAVED(int32_t, BattleWinCount, "BattlesWin", 0)
    SAVED(int32_t, BattleCountWithSubscribtion, "Battles_with_suscribtion", 0)
    SAVED(int32_t, BattlesCountBetweenOffset, "battles_count_between_offset", 0)
    void BattleFinish(LevelType levelType, bool isWinner);
    // Asks a service whether the player will buy something (PurchasePrediction.cpp).
    void PredictPurchase() const;
    bool IsFriendModeUnlocked() const { return BattleCount() >= matchesToUnlockFriendMode; }
    bool IsOnlineModeUnlocked() const { return BattleCount() >= matchesToUnlockOnlineMode; }
    bool IsTournamentModeUnlocked() const;
    // True once, for the celebration.
    bool IsFriendModeUnlockedInFirst();
    bool IsOnlineModeUnlockedInFirst();
    bool IsTournamentModeUnlockedInFirst();

    // Tanks and weapons, in the order in which they were opened.
    const std::vector<WeaponType>& OpenedWeapons() const { return openedWeapons.Get(); }
    const std::vector<TankType>& OpenedTanks() const { return openedTanks.Get(); }
    std::vector<TankType> AvailableTanksForPlay() const;  // and the membership's
    const std::vector<WeaponType>& NewOpenNotPlayedWeapons() const { return newOpenNotPlayedWeapons.Get(); }
    SAVED(int32_t, TotalUnlockedTanksCount, "opened_tanks_count", 0)
    // For tanks that aren't opened yet.
    void AddNewTank(TankType tankType, const std::string& unlockTankType);
    // A weapon that is there already gains a level.
    void AddWeaponByType(WeaponType weaponType, bool isNewNotPlayedWeapon);
    void RemoveNewPlayedWeapon(const std::vector<WeaponType>& weapons);

    // Levels and cards (ProgressLevels.cpp). The tables show what may be played now.
    std::map<WeaponType, WeaponBarInfo> WeaponsLevels() const;
    std::map<TankType, TankUpgradeInfo> TankLevels() const;
    int GetWeaponLevel(WeaponType type) const;
    int GetWeaponCardsCount(WeaponType type) const;
    int GetTankLevel(TankType type) const;
    int GetTankCardsCount(TankType type) const;
    void SetWeaponInfo(WeaponType type, int newLevel, int cardsCount);
    void SetTankInfo(TankType type, int newLevel, int cardsCount);
    void SetWeaponCardsCount(WeaponType type, int newCardsCount);
    void SetTankCardsCount(TankType type, int newCardsCount);
    bool IsWeaponUpgradeAvailable(WeaponType type, bool withoutCoins) const;
    bool IsTankUpgradeAvailable(TankType type, bool withoutCoins) const;
    // The tank itself or one of its weapons.
    bool IsWeaponUpgradeAvailableAtTank(TankType type, bool withoutCoins) const;
    // One level, for cards and coins. False when there isn't enough of them; nothing changes then.
    bool UpgradeWeapon(WeaponType type);
    bool UpgradeTank(TankType type);
    // New cards wait for this tank.
    bool GetTankUpgradeNotification(TankType type) const;
    void SetTankUpgradeNotification(bool value, TankType type);

    // Lessons of the menu.
    SAVED(bool, IsPassedTutorialUpgradeWeapon, "passed_tutorial_upgrade_weapon", false)
    SAVED(bool, IsPassedTutorialByuTank, "passed_tutorial_buy_tank", false)
    bool IsAvailableTutorialBuyTank() const;
    // Keeps the weapon and its tank for whoever leads the player there.
    bool IsAvailableTutorialUpgradeWeapon();
    WeaponType AvailableTutorialWeaponType{};
    TankType AvailableTutorialTankType{};

    bool IsEnabledVibration() const { return VibrationManager::IsEnabledVibration(); }
    void SetIsEnabledVibration(bool value) { VibrationManager::SetIsEnabledVibration(value); }

    // The clock by which offers, chests and tournaments come back.
    static DateTime DateTimeNowWithOffSet() { return ProgressServices::dateTimeNowWithOffSet(); }

    // How far the player's clock is known to be ahead, and whether it can be trusted.
    TimeSpan CheatedTime() const { return cheatedTime; }
    void SetCheatedTime(TimeSpan value);
    TimeState CurrentTimeState() const { return currentTimeState; }
    SAVED(DateTime, LastRealUtcDate, "last_real_utc_date", DateTime::Min())

    // Of this run.
    int32_t CurrentSessionMatchesCount = 0;
    DateTime GameStartDateTime;
    std::vector<TankType> PlayedTanks;
    bool IsTankOfferAlertPopupShowed = false;
    bool IsWeaponOpenPopupShowedFromRoulette = false;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;

private:
    void OpenStartContent();
    void AddNewWeapon(WeaponType weaponType);
    void RecordSpending(const char* currency, int32_t spent, float total, const std::string& contentType,
                        const std::string& purchaseType) const;

    void GameManager_OnGameLoaded();
    void GameManager_OnGamePause(bool isPaused);
    void GameManager_OnGameUnload();
    void GameManager_OnGameReturned();
    void KxFirebaseManager_OnPredictComplete(const std::string& output);
    void AdvertisingManager_OnOfferwallRewardSpend(int gems) { AddGems(gems); }

    TimeSpan cheatedTime;
    TimeState currentTimeState = TimeState::None;
    SavedTypes<WeaponType> openedWeapons{"open_weapon_64"};
    SavedTypes<TankType> openedTanks{"open_tanks_64"};
    SavedTypes<WeaponType> newOpenNotPlayedWeapons{"new_open_not_played_weapons"};
};
