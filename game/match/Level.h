#pragma once

#include <string>

#include "AchivementInfo.h"
#include "CustomGUI.h"
#include "GameState.h"
#include "IBattle.h"
#include "Opponents.h"
#include "ResultInfo.h"
#include "SceneObject.h"
#include "TurnOrder.h"
#include "UpgradeInfo.h"
#include "WeaponsInFlight.h"

class GUIDamageInfoOverTankController;
class GUIPopup;
class IComputerOpponent;
class PositiveFeedback;
enum class MovingState;
enum class TankType;

// A match: two teams, whose turn it is, the wind, the clock, every blow, and the end. Modes override its steps.
// The sources: Level (set-up), LevelTurns (turns and shots, in the order that TurnOrder tells), LevelDamage (blows),
// LevelDeaths (deaths, revival, end), LevelReports (what others count and show beside it), LevelDebug (for testers).
class Level : public Component, public IBattle {
public:
    void Describe(Fields& fields);

    static inline Event<const AchivementInfo&> OnApplyHit;
    static inline Event<> OnRightTeamShow;
    static inline Event<> OnLeftTeamShow;
    static inline Event<> LevelOnLoad;

    // What tells the modes apart.
    LevelType levelType = LevelType::None;
    bool isTimerEnable = true;
    bool isPausedByWindows = true;  // its clock, for a player who has opened one
    bool hasResultScreen = true;    // cups are handed over in the menu
    bool hasBanner = true;          // an advertisement, until the player has bought it off
    bool isPlayerCalledYou = false;
    bool isToughnessPraised = false;
    std::string matchTypeForEvents;  // in reports; empty where nobody counts them
    int mostRevivals = 0;            // of each of the player's tanks
    float weaponReviewDuration = 3;  // before the teams are shown, when the weapons fly in
    float rightTeamReviewDelay = 0;  // the right team is shown for that much longer

    float timerDuration = 30;
    Vector3 terrainLocalPosition{-47, -19, 250};
    float windLeftBorder = 0, windRightBorder = 0;
    float startTankReviewSlideDuration = 1;
    float showFinishDelay = 7;
    float effectViewDelay = 0.5f;
    float saveMeViewDelay = 1;
    float tankDeathViewDelay = 1;
    std::vector<TankType> firstTeamTanksTypeTemplate, secondTeamTanksTypeTemplate;  // their lengths count
    float gasTankVolumeIncreasePercent = 30;  // without effect: every turn begins with a full tank
    Ref<GUIDamageInfoOverTankController> damageInfoOverTankControllerTemplate;
    Ref<PositiveFeedback> positiveFeedbackTemplate;
    bool isNeedChangeTimeScale = false;
    float weaponTimeScale = 1.3f;
    float defaultTimeScale = 1;
    float accelerationTimeScale = 2;
    int tankReanimateGemsCount = 10;
    int numberOfFuelUpdate = 30;
    float fuelInreaseTime = 0.5f;

    // The match as others see it.
    LevelType GetLevelType() const override { return levelType; }
    LevelState CurrentLevelState() const override { return order.state; }
    virtual void SetCurrentLevelState(LevelState value);
    int RoundNumber() const override { return roundNumber; }
    void SetRoundNumber(int value);
    const std::vector<Tank*>& TeamOf(const Tank* tank) const;
    LevelState TargetingStateOf(const Tank* tank) const;  // in which its team aims
    LevelState PlayerTargetingState() const override { return TargetingStateOf(playerTank); }
    LevelState EnemyTargetingState() const override;
    Tank* PlayerTank() override;
    const std::vector<Tank*>& Tanks() const override { return tanks; }
    const std::vector<Tank*>& FirstTeamTanks() const override { return firstTeamTanks; }
    const std::vector<Tank*>& SecondTeamTanks() const override { return secondTeamTanks; }
    const std::vector<Tank*>& CurrentTeam() const override;
    const std::vector<Tank*>& EnemyTeam() const override;
    Tank* GetAliveEnemy() override;
    const std::vector<Tank*>& PlayerTeam() override;
    std::vector<Ref<Grave>>& Graves() override { return graves; }
    std::vector<Ref<WeaponGeneral>>& Weapons() override { return flying.weapons; }
    std::vector<Ref<WeaponGeneral>>& WeaponsAddQueue() override { return flying.weaponsAddQueue; }
    float WindVelocity() const override { return windVelocity; }
    RandomGenerator& MatchRandom() override { return random; }
    void SetCameraFollow(bool follows) override { cameraFollow = follows; }
    Component& Host() override { return *this; }

    Tank* GetTankByID(const std::string& id) const;
    bool IsMyShoot();
    bool IsMyTargeting();
    bool IsTargeting() const { return IsTargetingState(order.state); }
    static int AliveInTeamCount(const std::vector<Tank*>& team);
    static bool IsTeamAlive(const std::vector<Tank*>& team) { return AliveInTeamCount(team) > 0; }
    bool IsAliveSomeAlly(const Tank* tank) const { return IsTeamAlive(TeamOf(tank)); }
    // Nobody is left on one side: no turn begins or passes, whether the match ends or a revival is offered.
    bool IsOver() const { return !IsTeamAlive(firstTeamTanks) || !IsTeamAlive(secondTeamTanks); }
    static bool IsTeamReady(const std::vector<Tank*>& team);
    Opponents& Computers() const { return *opponents; }
    float AiPositionError();
    float AiAngleError();
    PositiveFeedback* CurrentPositiveFeedback() override;
    // The player goes before the end.
    virtual void Leave() {}
    // For the battle screen, which may come later than the tanks.
    virtual void InitHUDWithNicknames();
    void ShowBanner();

    // Turns and shots.
    virtual void Fire();
    // The player shoots. Online, the others have a say in it.
    virtual void MultiplayerFire(Tank& /*tank*/) { Fire(); }
    void AIShoot(Tank& tank, float speed, float angle);
    void OnDragWeapon(float inputDragRatio, float inputAngle);
    void OnDownTap();
    bool IsTimerActive() const { return isTimerActive; }
    void SetIsTimerActive(bool value);
    float CurrentTimerTime() const { return currentTimerTime; }
    IComputerOpponent* AddAi(Tank& tank);

    // Blows.
    void Explode(const DamageInfo& explosion, WeaponGeneral* weapon, const WeaponOnTerrainInfo* groundEffect,
                 Mine* mine) override;
    void ApplyHit(Tank* damagedTank, const DamageInfo& hit, WeaponGeneral* weapon,
                  const WeaponOnTerrainInfo* groundEffect) override;
    void ApplyHitBeforeTargeting(Tank* damagedTank, const DamageInfo& hit, WeaponGeneral* weapon,
                                 const WeaponOnTerrainInfo* groundEffect) override;
    void RepairHealth(Tank* tank, const DamageInfo& repair, WeaponGeneral* weapon,
                      const WeaponOnTerrainInfo* groundEffect) override;
    void Freeze(const DamageInfo& blow, FreezeType type) override;
    void UnFreeze(const DamageInfo& blow, FreezeType type) override;
    void PlayBell() override;

    void TankDeathFinish(Tank* tank) override;
    // What the health bars of all tanks have lost shows no longer.
    void TankHealthBarsApplyDamage() const;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void FixedUpdate() override;
    void Update() override;
    void LateUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;

    static constexpr float TANK_X_INTERVAL = 1500;  // between neighbours of a team

    ResultScreenType ResultType() const { return resultType; }
    bool IsDecided() const { return resultType != ResultScreenType::None; }

    // Set-up.
    virtual void ChangeLevelStateOldNew(LevelState previousState, LevelState modeState);
    virtual void CreateTerrain();
    virtual void FillListTankTypes();
    virtual void SetAvailableWeapons(Tank& tank, bool isRight, const WeaponBar& list);
    float GetTankPosition(bool isLeftTank);
    virtual Routine ReviewTanks();
    static void ShowField();
    void ShowTeam(const std::vector<Tank*>& team) const;  // takes the time of the review's slide
    std::string TakeNickname(std::vector<std::string>& nicknames);
    Tank* CreateTank(const Tank* original, const std::string& driverId, bool isSecondTeam, std::vector<Tank*>& team,
                     float xSpawnPos, bool shouldAddAi);

    // Turns.
    void ContinueAfter(TurnEvent event) { SetCurrentLevelState(order.After(event)); }
    void EnableTargeting();
    void ResumeTurns();  // others stand where nobody was left
    // Two players on one device take turns at being the player.
    virtual void UpdateCurrentTank(const std::vector<Tank*>& /*team*/) {}
    virtual void TakeWeapon(const std::vector<Tank*>& team);
    virtual WeaponType FirstWeapon(const WeaponBar& bar) const { return bar.front()->type; }  // in a turn
    virtual bool CanFire() { return IsTargeting() && !IsOver() && IsTeamReady(CurrentTeam()); }
    virtual void MultiplayerDownTap(WeaponGeneral& weapon);
    virtual void UpdateTimer(float deltaTime);

    // Blows, deaths, the end.
    virtual void ExplodeOnTeam(const std::vector<Tank*>& team, const DamageInfo& blow, WeaponGeneral* weapon,
                               const WeaponOnTerrainInfo* groundEffect, Mine* mine);
    virtual void OnTankDeath(Tank& tank);
    virtual void CheckOnLevelEnd(float delay);
    void EndMatch(float delay);
    virtual ResultScreenType GetResultType();
    virtual bool HasResultScreen() const { return hasResultScreen; }
    virtual void FinishActions();
    void CountHit(Tank& tank, int applied, const DamageInfo& blow);
    void ReportHit(Tank& tank, int applied, const DamageInfo& blow, WeaponGeneral* weapon,
                   const WeaponOnTerrainInfo* groundEffect, Mine* mine);
    virtual void SendUseReviveEvent(bool withGems);
    virtual void SendCloseReviveEvent();

    std::vector<Tank*> firstTeamTanks, secondTeamTanks, tanks;
    Tank* playerTank = nullptr;
    float currentTimerTime = 0;
    bool isTimerActive = false;
    float shotTime = 0;                  // seconds that the current shot has taken
    int currentTankDeathPopupCount = 0;  // revivals that were offered to the current tank

private:
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void CustomGUI_OnDebugGUI(DebugRows& rows);
    void ChooseWeapon(int step);
    void DriveEnemy(MovingState direction) const;
    void Prepare();
    void FillTeam(std::vector<Tank*>& team, size_t count, bool isSecondTeam, std::vector<std::string>& nicknames);
    void SetTankLayers(const std::vector<Tank*>& aimingTeam);
    void LastPrepare();
    Routine UpdateTanksPositionAfterFrame();
    bool IsFirstMatchBySession();
    void SendMatchStartEvent();
    void SendMatchFinishEvent() const;
    const std::string& GetCurrentMatchTypeForEventString() const { return matchTypeForEvents; }
    void KxTapdaqManager_OnTapdaqInterstitialShow(bool isShown);
    void KxTapdaqManager_OnTapdaqInterstitialFinish();

    void StartTurn(const std::vector<Tank*>& team);
    void ChangeOnTargetState(const std::vector<Tank*>& team);
    void SparePlayer(const std::vector<Tank*>& team);
    void StartShot();
    void StartEffectDelay(LevelState previousState);
    void BonusManager_OnAllBoxDropped();
    void SetActiveWeapons();
    void RemoveUsedWeapon(Tank& tank);
    void UpdateShot();
    bool IsWeaponCanceled() const { return flying.weapons.empty(); }  // the shot is over
    void EndShot();
    void IncreaseTanksFuelVoulume(const std::vector<Tank*>& team);
    Routine IncreaseFuel(Tank* tank, float stepIncrease);
    void PassTurnWithoutShot();
    void SetTimeScale(float value);

    std::optional<int> TakeBlow(Tank& tank, float amount, const DamageInfo& blow);
    void ExplodeOnGraves(const DamageInfo& blow);
    void Praise(PositiveFeedbackType type);
    void ThrowTank(Tank& tank, const DamageInfo& blow);

    void HandOverDeaths();
    std::vector<ResultInfo> TankResults() const;
    void ShowPostDeathPopup(bool isVideoOffered);
    bool Revive(bool withGems);
    void DeclineRevival();
    bool IsDeathPlayed(const Tank* tank) const;
    void ReanimateTank(Tank& tank);
    void Popup_OnHide(GUIPopup* popup);

    static void ShowAim(Tank& tank, float angle);

    TurnOrder order;
    int roundNumber = 0;
    WeaponsInFlight flying;
    std::vector<Ref<Grave>> graves;
    float windVelocity = 0;
    RandomGenerator random;
    bool cameraFollow = true;

    // Of the current shot.
    int wasHitDamageInRound = 0;            // how many blows it dealt
    int wasHitDamagePlayerTankInRound = 0;  // ... for the player, to others
    bool wasPerfectShot = false;
    int currentBellIndex = 0;
    WeaponType lastFireWeaponType{};

    bool wasDamageApplied = false;   // the enemy's shot has harmed the player
    bool wasToughNutShowed = false;  // a tough tank was praised for bearing it, once in a match
    bool isFirstMatchBySession = false;
    ResultScreenType resultType = ResultScreenType::None;
    bool isPlayerDieByAI = false;  // the offer to revive is pending
    std::vector<Tank*> playedDeaths;

    int weaponTypeNumber = 0;  // that testers chose, in the catalogue

    Ref<Opponents> opponents;
    Ref<GUIDamageInfoOverTankController> damageInfoOverTankController;
    Ref<PositiveFeedback> currentPositiveFeedback;
};
