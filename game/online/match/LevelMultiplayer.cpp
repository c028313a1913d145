/*
 * Plays one match on several devices, of which one is the master. All draw chance from the same
 * seeds, while the master decides when a turn begins, tells the time and sends the whole state. A
 * turn that is asked for waits in nextTurn until everything is at rest; then the master begins it
 * and sends it, and the others begin it from that message. Update drives all this, and also
 * repeats shots and questions that got no answer.
 */
#include "LevelMultiplayer.h"

#include "BonusManager.h"
#include "CharacterManager.h"
#include "CustomDebug.h"
#include "EffectsOnTerrainManager.h"
#include "EmojiPanel.h"
#include "EmojiSkeletonAnimation.h"
#include "GameManager.h"
#include "IGameScreen.h"
#include "MatchReports.h"
#include "MultiplayerManager.h"
#include "ObjectsOnTerrain.h"
#include "ProgressManager.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "Time.h"
#include "WeaponGeneral.h"
#include "WebsocketsManager.h"

COMPONENT(LevelMultiplayer);

void LevelMultiplayer::Describe(Fields& fields) {
    Level::Describe(fields);
    FIELDS(timerEndDelay, timerSyncPeriod, timeOutForReconnection, emojiTemplate);
}

void LevelMultiplayer::OnEnable() {
    Level::OnEnable();
    // The flag belongs to the world and not to this level, so OnDisable has to take it back.
    Owner().GetWorld().hasEvenFrames = true;
    Listen(GameManager::OnGamePause, &LevelMultiplayer::GameManager_OnGamePause);
    Listen(EmojiPanel::OnEmojiButtonPressed, &LevelMultiplayer::EmojiPanel_OnEmojiButtonPressed);
    Listen(WebsocketsManager::OnEventCall, &LevelMultiplayer::WebsocketsManager_OnEventCall);
}

void LevelMultiplayer::OnDisable() {
    Owner().GetWorld().hasEvenFrames = false;
    Level::OnDisable();
}

std::vector<int> LevelMultiplayer::GenerateRandomSeeds() {
    constexpr int BOUND = 10'000;
    std::vector<int> seeds(START_RANDOM_SEED_COUNT);
    std::ranges::generate(seeds, [] { return Random::Range(-BOUND, BOUND); });
    return seeds;
}

Tank* LevelMultiplayer::PlayerTank() {
    // Looked up again until the tank exists, then kept.
    if (!playerTank) {
        playerTank = GetTankByID(WebsocketsManager::GeneratedDeviceID());
    }
    return playerTank;
}

// Whoever is left here goes on: the server learns of it as the connection ends.
void LevelMultiplayer::Leave() {
    WebsocketsManager::Instance()->Disconnect();
    WebsocketsManager::Instance()->Connect();
}

bool LevelMultiplayer::IsMaster() const { return MultiplayerManager::Instance()->AmIMasterPlayer(); }

// However much each player has fought before. Animals walk as they like: each device would see another one tread on a
// mine.
void LevelMultiplayer::CreateTerrain() {
    // First, since it is the terrain made here that is changed below.
    Level::CreateTerrain();
    TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    terrain.isGentleAtFirst = false;
    terrain.Get<ObjectsOnTerrain>()->animals.clear();
}

void LevelMultiplayer::FillListTankTypes() {
    // Players alternate: of four, the first and third make one team, the second and fourth the
    // other. The devices agree on the teams only if their lists have the same order.
    bool isSecondTeam = false;
    for (const MultiplayerEventPlayer& player : MultiplayerManager::Instance()->AllPlayers()) {
        AddTank(player, isSecondTeam);
        isSecondTeam = !isSecondTeam;
    }
}

void LevelMultiplayer::AddTank(const MultiplayerEventPlayer& player, bool isSecondTeam) {
    const auto type = static_cast<TankType>(player.info.TankType);
    const Tank* const original = CharacterManager::Instance()->TankByType(type)->Get<Tank>();
    Tank* const tank = CreateTank(original, player.id, isSecondTeam, isSecondTeam ? secondTeamTanks : firstTeamTanks,
                                  GetTankPosition(!isSecondTeam), false);
    tank->SetCurrentTankLevel(player.info.TankLevel);
    tank->InitializeTank();  // once more: its level is known only now
    tank->SetNickname(player.info.nickname);
    // PlayerTank finds the tank by its id, so this can't come before the tank is created.
    tank->IsDrivenElsewhere = tank != PlayerTank();
    tank->Engine()->isSmoothingGround = false;  // that is done on all devices alike, see TankReplay
    // The first player goes to the first team, so its front exists by now. Only the second team is
    // repainted, and only against that one tank.
    if (isSecondTeam && firstTeamTanks.front()->tankType == type) {
        tank->PaintAsRival();
    }
    WeaponBar weapons;
    // Types and levels are parallel lists, so there must be at least as many levels as types.
    for (size_t i = 0; i < player.info.WeaponTypes.size(); ++i) {
        weapons.push_back(std::make_shared<WeaponBarInfo>(static_cast<WeaponType>(player.info.WeaponTypes[i])));
        weapons.back()->level = player.info.WeaponLevels[i];
    }
    tank->SetAvailableWeapons(weapons, -1);
    // Progress on this device says nothing about the weapons of other players.
    if (tank == PlayerTank()) {
        tank->newWeaponTypes = ProgressManager::Instance()->NewOpenNotPlayedWeapons();
    }
}

// The wind of a turn and all that a shot leaves to chance are drawn alike everywhere, whatever was drawn before.
void LevelMultiplayer::ChangeLevelStateOldNew(LevelState previousState, LevelState state) {
    // The patience in Update counts from the last change of state.
    waitTime = 0;
    if (IsShootState(previousState)) {
        dueTaps.clear();
    }
    if (state == LevelState::Prepare) {
        RandomSeeds = MultiplayerManager::Instance()->RandomSeeds();
        // A shorter list is filled up with zeros, so the index below is always within it.
        RandomSeeds.resize(START_RANDOM_SEED_COUNT);
    }
    if (state == LevelState::Prepare || IsTargetingState(state) || IsShootState(state)) {
        // Rounds go through all seeds but the last and then start over: with a count of 10, rounds
        // 0 and 9 would both take the first. Targeting and shooting in one round begin from the
        // same seed.
        LastRandomSeed = RandomSeeds[static_cast<size_t>(RoundNumber()) % (START_RANDOM_SEED_COUNT - 1)];
        // Before Level handles the change, so that what it draws already comes from this seed. A
        // negative seed wraps around, alike on each device: -1 becomes 4294967295.
        MatchRandom().Seed(static_cast<uint32_t>(LastRandomSeed));
    }
    Level::ChangeLevelStateOldNew(previousState, state);
    // Only the master, so the server isn't told by each device.
    if (state == LevelState::Finish && IsMaster()) {
        WebsocketsManager::Instance()->SendMatchFinishEvent();
    }
}

// A turn begins when everything is at rest: on the master by itself, on the others with the master's word. None does,
// and no shot is due, when somebody's death has decided the match meanwhile.
void LevelMultiplayer::SetCurrentLevelState(LevelState value) {
    // The turn is only noted here, and the level waits instead. BeginTurn sets the real state
    // later.
    if (IsTargetingState(value) && !IsOver()) {
        nextTurn = value;
        value = LevelState::WaitSync;
    }
    if (value == LevelState::PreFinish) {
        // Update on the master sends the end once all is at rest. On the others the flag shortens
        // the wait before they ask for it.
        isEndUntold = true;
        nextTurn = LevelState::None;
        isShotUnanswered = false;
    }
    Level::SetCurrentLevelState(value);
}

bool LevelMultiplayer::IsEverythingAtRest() {
    // Dead tanks don't count, or a wreck that never settles could hold up the match.
    return unrestTime <= 0 && Weapons().empty() &&
           std::ranges::all_of(tanks, [](Tank* tank) { return !tank->IsAlive() || TankReplay::IsAtRest(*tank); });
}

bool LevelMultiplayer::CanTakeTurn() {
    // A shot that is already due goes before the next turn. Otherwise a word can be taken while
    // targeting, or while waiting or after the end once all is at rest.
    const bool isShotDue = std::ranges::any_of(dueShots, [this](const FireMessage& shot) { return IsDue(shot); });
    return (IsTargeting() && !isShotDue) ||
           ((CurrentLevelState() == LevelState::WaitSync || IsOver()) && IsEverythingAtRest());
}

void LevelMultiplayer::BeginTurn(LevelState turn) {
    nextTurn = LevelState::None;
    isShotUnanswered = false;
    for (Tank* tank : tanks) {
        tank->SetIsReadyForShot(false);
        replay.BeginWay(*tank);
    }
    // Straight to Level: this class's own version would turn a targeting state into waiting again.
    Level::SetCurrentLevelState(turn);
    // The master sends the time along with the turn, so the next word on it is due a whole period
    // later.
    currentTimerSyncTime = 0;
}

void LevelMultiplayer::TakeTurn(const SyncMessage& sync) {
    const auto turn = static_cast<LevelState>(sync.LevelState);
    if (!IsTargetingState(turn)) {
        // If it stays set, this device soon asks the master for the state again.
        isEndUntold = unrestTime > 0;  // with this word a tank has died here, and leaves a crater of its own
        if (CurrentLevelState() == LevelState::WaitSync && IsOver()) {
            CheckOnLevelEnd(0);  // it was decided before he came back
        }
        return;
    }
    TakeBars(firstTeamTanks, sync.WeaponLeftTeamWeaponsType);
    TakeBars(secondTeamTanks, sync.WeaponRightTeamWeaponsType);
    // Told of round 6 while still targeting for the same side in round 4, the device would see an
    // equal state below and skip BeginTurn. Passing through WaitSync makes the states differ.
    if (sync.RoundNumber != RoundNumber()) {
        SetRoundNumber(sync.RoundNumber);
        Level::SetCurrentLevelState(LevelState::WaitSync);  // a turn of the same side was missed in between
    }
    if (turn != CurrentLevelState()) {
        BeginTurn(turn);
    }
    // Whoever has already shot in this turn doesn't need the clock. In a turn just begun nobody
    // has, as BeginTurn clears it.
    isTimerActive = !PlayerTank()->IsReadyForShot();
    TakeTime(sync.TimeMessage);
}

// Also those who had left before their tanks stood here.
void LevelMultiplayer::LetDesertersDie() {
    for (const MultiplayerEventPlayer& player : MultiplayerManager::Instance()->AllPlayers()) {
        Tank* const tank = player.isInGame ? nullptr : GetTankByID(player.id);
        // Asked each frame, so a tank that is already dead must be passed over.
        if (tank && tank->IsAlive()) {
            tank->ChangeForciblyHealthPoints(0);
        }
    }
}

void LevelMultiplayer::Update() {
    Level::Update();
    if (CurrentLevelState() != LevelState::Prepare) {
        LetDesertersDie();
    }
    unrestTime -= Time::Delta();
    waitTime += Time::Delta();
    const bool isMaster = IsMaster();
    // A turn or an end that was put off is due now, and both need everything at rest, because the
    // positions are sent with it.
    if (isMaster && (nextTurn != LevelState::None || isEndUntold) && IsEverythingAtRest()) {
        // An end goes first and starts no turn. It is only sent.
        if (!std::exchange(isEndUntold, false)) {
            BeginTurn(nextTurn);
        }
        SendSync("");
    }
    if (!isMaster) {
        MultiplayerManager::Instance()->Sync();
    } else if (isShotUnanswered) {  // the former master has left
        // There is no master elsewhere any more who could answer, so this device stops waiting and
        // fires by itself.
        isShotUnanswered = false;
        MultiplayerFire(*PlayerTank());
    }
    LeaveAfterSilence();
    constexpr float PATIENCE_AT_THE_END = 1;  // the master's device goes on to the result soon
    if (waitTime < (isEndUntold ? PATIENCE_AT_THE_END : timeOutForReconnection)) {
        return;
    }
    // Starts the wait again, so what follows is repeated at this interval for as long as no change
    // comes.
    waitTime = 0;
    if (isMaster && CurrentLevelState() == LevelState::MasterWaitAllCancelRound) {
        FireForAbsentPlayers();
    } else if (!isMaster && isShotUnanswered) {
        MultiplayerFire(*PlayerTank());  // the ground may have sunk meanwhile
    } else if (!isMaster &&
               (CurrentLevelState() == LevelState::WaitSync || isEndUntold || silence > 2 * timerSyncPeriod)) {
        MultiplayerManager::Instance()->SendPlayerOnlineInfo(true);
    }
}

// In each turn the master tells the time. Nothing comes any more when he has gone, or when his last word was lost.
void LevelMultiplayer::LeaveAfterSilence() {
    constexpr float LONGEST = 60;
    // Silence is counted only while the master ought to speak. In other states, and on the master
    // itself, it goes back to zero.
    const bool isWordDue = !IsMaster() && (IsTargeting() || CurrentLevelState() == LevelState::WaitSync);
    silence = isWordDue ? silence + Time::Delta() : 0;
    MultiplayerManager& manager = *MultiplayerManager::Instance();
    // Once the flag is set, this isn't done again in each further frame.
    if (silence > LONGEST && !manager.IsPlayerAfterDisconnect) {
        manager.HandleDiconnectMatchMessage();
    }
}

void LevelMultiplayer::UpdateTimer(float deltaTime) {
    currentTimerTime += deltaTime;
    currentTimerSyncTime += deltaTime;
    OnTimerChanged(currentTimerTime);
    if (!IsTargeting()) {
        return;
    }
    // Each device counts, but SendSyncTimer sends only from the master, so a new master goes on
    // without preparation.
    if (currentTimerSyncTime >= timerSyncPeriod) {
        currentTimerSyncTime = 0;
        SendSyncTimer();
    }
    // The delay comes on top of the turn's time: with 30 and 3 seconds the turn ends at 33.
    if (currentTimerTime >= timerDuration + timerEndDelay) {
        CustomDebug::Log("CurrentTimerTime >= TimerDuration + timerEndDelay{} TimerDuration:{} timerEndDelay:{}",
                         currentTimerTime, timerDuration, timerEndDelay);
        EndTime();
    }
}

// Who has run out of time shoots as he aims.
void LevelMultiplayer::EndTime() {
    SetIsTimerActive(false);
    if (IGameScreen* const screen = IGameScreen::Current()) {
        screen->DeactiveHudOnFire();
    }
    if (IsMyTargeting() && PlayerTank()->IsAlive() && !PlayerTank()->IsReadyForShot()) {
        // Set before firing, so that the tank counts as ready when the team is checked below.
        PlayerTank()->SetIsReadyForShot(true);
        MultiplayerFire(*PlayerTank());
    }
    if (IsMaster() && !IsTeamReady(CurrentTeam())) {
        // Somebody else's shot is still missing. If none comes in timeOutForReconnection, Update
        // fires for the absent players.
        Level::SetCurrentLevelState(LevelState::MasterWaitAllCancelRound);
    }
}

// The time away counts. Whoever was away for the rest of the turn has lost it.
void LevelMultiplayer::GameManager_OnGamePause(bool isPaused) {
    if (isPaused) {
        // Real time is noted, as the frames don't count on while the game is paused.
        startPauseTime = Clock::Now();
        return;
    }
    if (isTimerActive && IsTargeting()) {
        // Whole seconds only: 12.7 seconds away add 12.
        currentTimerTime += std::floor(static_cast<float>((Clock::Now() - startPauseTime).TotalSeconds()));
    }
    // Also outside of a turn, since anything may have been missed while away.
    MultiplayerManager::Instance()->SendPlayerOnlineInfo(true);
}

TimeMessage LevelMultiplayer::CurrentTime() const {
    TimeMessage message;
    message.currentTimerTime = currentTimerTime;
    // The server's time and not the device's own clock, so that it means the same on each device.
    message.time = WebsocketsManager::ServerTime();
    message.roundNumber = RoundNumber();
    return message;
}

void LevelMultiplayer::SendSyncTimer() const {
    if (IsMaster()) {
        WebsocketsManager::Instance()->SendAct(CurrentTime());
    }
}

static MultiplayerTankInfo InfoOf(Tank& tank, const WeaponGeneral* flying) {
    MultiplayerTankInfo info;
    info.DriverID = info.TankTransform.DriverID = info.BarrelTransform.DriverID = tank.DriverID;
    info.HP = tank.HealthPoints();
    info.Fuel = tank.Engine()->GasTankVolume();
    info.TankTransform.Position = tank.Position();
    info.TankTransform.EulerAngles = tank.GetTransform().Angles();
    info.TankTransform.CurrentRoutIndex = tank.Engine()->CurrentRoutIndex();
    info.BarrelTransform.Angle = tank.BarrelAngle();
    // The velocity is that of the weapon in flight, so it is given only for a tank that has fired
    // while one is still flying.
    if (tank.IsReadyForShot() && flying) {
        info.BarrelTransform.IsReadyForShot = true;
        info.BarrelTransform.Velocity = flying->Velocity();
    }
    return info;
}

static MultiplayerEffectOnTerrainInfo InfoOf(const WeaponOnTerrainInfo& effect) {
    MultiplayerEffectOnTerrainInfo info;
    // An effect may have no tank behind it, and then goes without an owner.
    info.OwnerDriverID = effect.damageInfo.ownerTank ? effect.damageInfo.ownerTank->DriverID : "";
    info.WeaponOnTerrainType = KindOf(effect.weaponOnTerrainType, effect.weaponType);
    info.StartRound = effect.startRound;
    info.Position = effect.damageInfo.position;
    return info;
}

static BoxInfoMessage InfoOf(const BonusBox& box) {
    BoxInfoMessage info;
    info.Type = static_cast<int>(box.bonusType);
    info.Position = box.Position();
    info.ID = box.ID;
    return info;
}

void LevelMultiplayer::SendSync(const std::string& playerID) {
    if (!IsMaster()) {
        return;
    }
    CustomDebug::Log("SendSync");
    SyncMessage sync;
    sync.playerId = playerID;
    sync.TimeMessage = CurrentTime();
    sync.TimeMessage.playerId = playerID;
    // The time goes ahead as a message of its own, and again within the larger one.
    WebsocketsManager::Instance()->SendAct(sync.TimeMessage);

    sync.RandomSeeds = RandomSeeds;
    sync.StartTerrainPoints = TerrainManager::Instance()->CurrentTerrain()->StartTerrainPoints();
    sync.MapInfo = MatchReports::MapInfo();
    sync.Time = sync.TimeMessage.time;
    // In Update BeginTurn comes before this, so the state told is already that of the new turn.
    sync.LevelState = static_cast<int>(CurrentLevelState());
    sync.RoundNumber = RoundNumber();
    sync.BonusCounterID = BonusManager::Instance()->CounterID;
    sync.WeaponLeftTeamWeaponsType = BarsOf(firstTeamTanks);
    sync.WeaponRightTeamWeaponsType = BarsOf(secondTeamTanks);
    sync.WasTimerActive = isTimerActive;
    // The first weapon stands for all of them, and there is none when nothing flies.
    const WeaponGeneral* const flying = Weapons().empty() ? nullptr : Weapons().front().Get();
    for (Tank* tank : tanks) {
        sync.TanksInfo.push_back(InfoOf(*tank, flying));
        // As the others do with it: a rotation isn't quite the same once it was written in angles.
        const TankTransformMessage& place = sync.TanksInfo.back().TankTransform;
        tank->ForceHandleTankTransform(place.Position, place.EulerAngles);
    }
    for (const auto& effect : EffectsOnTerrainManager::Instance()->Effects()) {
        sync.EffectOnTerrainInfos.push_back(InfoOf(*effect));
    }
    for (const BonusBox* box : BonusManager::Instance()->bonusBoxes) {
        // The list may have empty places, which aren't sent.
        if (box) {
            sync.BonusBoxes.push_back(InfoOf(*box));
        }
    }
    WebsocketsManager::Instance()->SendAct(sync);
}
