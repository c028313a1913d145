#pragma once

#include "DateTime.h"
#include "EmojiAnimationType.h"
#include "Level.h"
#include "SyncMessage.h"
#include "TankReplay.h"

class EmojiSkeletonAnimation;
struct MuliplayerEventMessageResult;
struct MultiplayerEventPlayer;

// A match between players on devices of their own. The master device lets each shot begin, decides what is left to
// chance, and keeps the score. Each shot is then calculated on every device, from the same record and the same numbers,
// and each turn begins with the match as the master has it.
// The sources: LevelMultiplayer (teams, turns, the clock), LevelMultiplayerShots, LevelMultiplayerMessages.
class LevelMultiplayer : public Level {
public:
    void Describe(Fields& fields);

    float timerEndDelay = 1;           // seconds that the clock may run over
    float timerSyncPeriod = 5;         // seconds between two looks at the master's clock
    float timeOutForReconnection = 5;  // seconds that the master waits for the shot of one who has run out of time

    Ref<EmojiSkeletonAnimation> emojiTemplate;

    // Of the whole match.
    std::vector<int> RandomSeeds;
    int LastRandomSeed = 0;

    static std::vector<int> GenerateRandomSeeds();

    Tank* PlayerTank() override;
    bool IsMoreThan1x1() const { return tanks.size() > 2; }
    void SetCurrentLevelState(LevelState value) override;
    void Leave() override;
    void MultiplayerFire(Tank& tank) override;
    void TankDeathFinish(Tank* tank) override;
    // To one player, or to all.
    void SendSync(const std::string& playerID);
    // The turn that the master has begun.
    void TakeTurn(const SyncMessage& sync);
    // All shots that have begun are over here.
    bool CanTakeTurn();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;
    void FixedUpdate() override;

    bool IsMaster() const override;
    void ChangeLevelStateOldNew(LevelState previousState, LevelState state) override;
    void CreateTerrain() override;
    void FillListTankTypes() override;
    bool CanFire() override;
    void MultiplayerDownTap(WeaponGeneral& weapon) override;
    void UpdateTimer(float deltaTime) override;

private:
    void GameManager_OnGamePause(bool isPaused);
    void EmojiPanel_OnEmojiButtonPressed(EmojiAnimationType type, const std::string& driverID);
    void WebsocketsManager_OnEventCall(int code, const MatchMessage& message, const Value& packet);

    void AddTank(const MultiplayerEventPlayer& player, bool isSecondTeam);
    void LetDesertersDie();
    void BeginTurn(LevelState turn);
    bool IsEverythingAtRest();
    void LeaveAfterSilence();
    void EndTime();
    void SendSyncTimer() const;
    TimeMessage CurrentTime() const;

    // Shots.
    static FireMessage ShotOf(Tank& tank);
    bool IsDue(const FireMessage& shot) const;
    bool IsPossible(const FireMessage& shot) const;
    static int WeaponLevelFor(const Tank& tank, WeaponType type);
    static std::vector<int> BarsOf(const std::vector<Tank*>& team);
    static void TakeBars(const std::vector<Tank*>& team, const std::vector<int>& weaponTypes);
    void AddDueShot(const FireMessage& shot);
    void ApproveFireMessage(const FireMessage& shot);
    void BeginDueShots();
    void GetFireMessage(const FireMessage& shot);
    void FireForAbsentPlayers();
    WeaponGeneral* WeaponAt(const TapActivationMessage& tap);
    void PlayTaps();

    // What other devices say.
    void TakeBarrel(const BarrelTransformMessage& message);
    void TakeFire(const FireMessage& message);
    void TakeApprovedFire(const GeneralFireMessage& message);
    void TakeTap(const TapActivationMessage& message);
    void TakeTime(const TimeMessage& message);
    void TakeEmoji(const EmojiMessage& message);
    void TakeBox(const BoxInfoMessage& message);
    void TakeMove(const MovementStateChangeMessage& message);
    void TakeHealth(const TankHealthPointsMessage& message);
    void TakeBonus(const GetBoxInfoMessage& message);
    void TakeShootingInfo(const ShootingInfoMessage& message);
    void TakePlayerOnline(const PlayerOnlineMessage& message);
    void PellwickNetwork_OnMatchResult(const MuliplayerEventMessageResult& result);

    LevelState nextTurn = LevelState::None;  // begins when everything is at rest
    float waitTime = 0;                      // for others, in the present state
    float silence = 0;                       // seconds without the master's word, while it is due
    float currentTimerSyncTime = 0;
    float unrestTime = 0;      // seconds until the last dead tank lies in its grave
    bool isEndUntold = false;  // the match is decided, and the master hasn't told yet how it stands
    DateTime startPauseTime;
    // Shots and taps begin with the next step, so that they do in the same order everywhere.
    std::vector<FireMessage> dueShots;
    int stepsUntilShots = 0;
    std::vector<TapActivationMessage> dueTaps;
    bool isShotUnanswered = false;
    TankReplay replay;
    std::map<Tank*, Ref<EmojiSkeletonAnimation>> emojis;
};
