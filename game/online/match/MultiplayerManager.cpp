/*
 * Keeps the match and its players from the search until the return to the menu. The start message
 * sets the match, the master enters the battle first, and the others follow when his map arrives.
 * A SyncMessage is only stored on arrival; Sync applies it once the level can take a turn. Two
 * flags steer the way back: IsPlayerAfterDisconnect keeps the match after a lost connection, and
 * wasReturnInMultiplayerGame makes the next sync restore what ordinary play already has.
 */
#include "MultiplayerManager.h"

#include "AccountManager.h"
#include "BonusManager.h"
#include "ContentManager.h"
#include "CustomDebug.h"
#include "EffectOnTerrain.h"
#include "EffectTables.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "LevelMultiplayer.h"
#include "NoNetworkPopup.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WebsocketsManager.h"

COMPONENT(MultiplayerManager);

void MultiplayerManager::Describe(Fields& fields) { FIELDS(effectOnTerrainTemplates, androidMultiplayerContentInfos); }

void MultiplayerManager::OnEnable() {
    Listen(WebsocketsManager::OnEventCall, &MultiplayerManager::WebsocketsManager_OnEventCall);
    Listen(WebsocketsManager::OnConnectionLost, &MultiplayerManager::WebsocketsManager_OnConnectionLost);
    Listen(HTTPRequestManager::OnSuccessfulLogin, &MultiplayerManager::HTTPRequestManager_OnSuccessfulLogin);
    Listen(GameManager::OnGameStateChanged, &MultiplayerManager::GameManager_OnGameStateChanged);
    Listen(GameManager::OnGameFocus, &MultiplayerManager::GameManager_OnGameFocus);
    // A function is handed over instead of a finished record, so tank, weapons and seeds are
    // gathered when it is called and not when this component is enabled.
    WebsocketsManager::pregameInfo = [] { return Instance()->PregameInfo(); };
}

LevelMultiplayer* MultiplayerManager::Level() {
    // Null while no level runs or when the level is of another kind, so callers outside an online
    // battle have to check.
    return dynamic_cast<LevelMultiplayer*>(LevelManager::Instance()->CurrentLevel());
}

// Null when this device isn't in the match. The pointer leads into the list of players and doesn't
// outlive SetMatch.
const MultiplayerEventPlayer* MultiplayerManager::Player() const {
    if (AllPlayers().empty()) {
        return nullptr;
    }
    const auto player =
        std::ranges::find(AllPlayers(), WebsocketsManager::GeneratedDeviceID(), &MultiplayerEventPlayer::id);
    return player == AllPlayers().end() ? nullptr : &*player;
}

// The lowest masterId among those still in the game wins, and nothing is stored, so the role
// passes on as soon as somebody is marked as gone. With 0, 1 and 2 in the match, 1 takes over when
// 0 leaves. If nobody is left, an empty player is returned instead of null.
const MultiplayerEventPlayer& MultiplayerManager::MasterPlayer() const {
    static const MultiplayerEventPlayer NOBODY;
    const MultiplayerEventPlayer* master = &NOBODY;
    for (const MultiplayerEventPlayer& player : AllPlayers()) {
        if (player.isInGame && (master == &NOBODY || player.masterId < master->masterId)) {
            master = &player;
        }
    }
    return *master;
}

bool MultiplayerManager::AreBothSidesThere() const {
    bool isThere[2] = {};
    for (size_t i = 0; i < AllPlayers().size(); ++i) {
        // The sides alternate in the list: players 0 and 2 stand against 1 and 3. One player
        // present is enough for a side, and an empty list has neither.
        isThere[i % 2] |= AllPlayers()[i].isInGame;
    }
    return isThere[0] && isThere[1];
}

// Without a match, or in one that lacks this player, the device counts as master. Whoever means
// the master of a real match has to ask for Player() as well.
bool MultiplayerManager::AmIMasterPlayer() const { return !Player() || Player()->id == MasterPlayer().id; }

// Those of the first master, who may have left when somebody comes back.
const std::vector<int>& MultiplayerManager::RandomSeeds() const {
    // The reference leads into the stored sync if there is one, so it has to be used before Sync
    // takes that message away or SetMatch drops it.
    return lastSyncMessage ? lastSyncMessage->RandomSeeds : MasterPlayer().info.RandomSeeds;
}

std::string MultiplayerManager::MultiplayerContentVersion() const {
    const std::string& version = WebsocketsManager::Instance()->currentApplicationVersion;
    const auto info =
        std::ranges::find(androidMultiplayerContentInfos, version, &MultiplayerContentInfo::applicationVersion);
    // A version that isn't in the table stands for itself. Two applications listed with the same
    // contentVersion report the same content.
    return info == androidMultiplayerContentInfos.end() ? version : info->contentVersion;
}

PregameInfoMessage MultiplayerManager::PregameInfo() const {
    PregameInfoMessage info;
    const TankType tank = LevelManager::Instance()->currentSessionTankTypeLeftPlayer;
    info.nickname = AccountManager::Instance()->User().nickname_KESTRA;
    info.TankType = static_cast<int>(tank);
    info.TankLevel = ProgressManager::Instance()->GetTankLevel(tank);
    // Each player sends seeds of his own; RandomSeeds() later picks those of the master.
    info.RandomSeeds = LevelMultiplayer::GenerateRandomSeeds();
    info.contentVersion = MultiplayerContentVersion();
    // Both lists have to stay in step, because WeaponLevelFor finds a type in one and reads the
    // level at the same index in the other.
    for (const auto& weapon : ContentManager::Instance()->GetStartWeaponForTank(tank)) {
        info.WeaponTypes.push_back(static_cast<int>(weapon->type));
        info.WeaponLevels.push_back(weapon->level);
    }
    return info;
}

void MultiplayerManager::LookForMatch(TankType tank) const {
    if (!NoNetworkPopup::CheckNetwork()) {
        return;
    }
    WebsocketsManager& channel = *WebsocketsManager::Instance();
    if (!channel.IsConnecting()) {
        channel.Connect();  // for the next try
        NoNetworkPopup::Open(NoPopupType::NoServerConnect);
        return;
    }
    LevelManager& levels = *LevelManager::Instance();
    // The tank has to be set before the request goes out, since PregameInfo reads
    // currentSessionTankTypeLeftPlayer for the type, the level and the weapons.
    levels.SetCurrentTankType(tank);
    levels.GarageSelectedTankType = levels.currentSessionTankTypeLeftPlayer = tank;
    channel.SendMatchEvent();
    GUIManager::ShowPopup(PopupType::MatchSearch);
}

void MultiplayerManager::HTTPRequestManager_OnSuccessfulLogin() {
    if (!WebsocketsManager::Instance()->IsConnecting()) {
        WebsocketsManager::Instance()->StartConnecting();
    }
}

// The master answers with the match as it stands.
void MultiplayerManager::ReturnToMatch() {
    // Without this flag HandleSync would drop the answer, because after a disconnect it ignores
    // each sync that comes outside a battle.
    wasReturnInMultiplayerGame = true;
    WebsocketsManager::Instance()->Connect();
    SendPlayerOnlineInfo(true);
}

void MultiplayerManager::SendPlayerOnlineInfo(bool isOnline) const {
    if (const MultiplayerEventPlayer* const player = Player()) {
        PlayerOnlineMessage message;
        message.UserID = player->id;
        message.IsOnline = isOnline;
        WebsocketsManager::Instance()->SendAct(message);
    }
}

void MultiplayerManager::GameManager_OnGameFocus(bool hasFocus) {
    if (hasFocus) {
        // Records may have been missed in the background, so this asks for the present state:
        // TakePlayerOnline answers with a sync.
        SendPlayerOnlineInfo(true);
    }
}

void MultiplayerManager::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state != GameState::Menu) {
        return;
    }
    wasReturnInMultiplayerGame = false;
    // After a lost connection the match outlives the change to the menu, because ReturnToMatch
    // needs Player() to tell who is back.
    if (!IsPlayerAfterDisconnect) {
        SetMatch({});
    }
}

void MultiplayerManager::SetMatch(const MultiplayerEventMatch& match) {
    currentMatch = match;
    // A sync left over from the last match would otherwise be applied to the new one.
    lastSyncMessage.reset();
    wasReturnInMultiplayerGame = IsPlayerAfterDisconnect = false;
}

void MultiplayerManager::WebsocketsManager_OnEventCall(int, const MatchMessage& message, const Value&) {
    if (const auto* const start = dynamic_cast<const MultiplayerEventMessageStartingMatch*>(&message)) {
        HandleStartMatchMessage(*start);
    } else if (const auto* const leave = dynamic_cast<const MultiplayerEventMessageLeavingMatch*>(&message)) {
        HandleLeaveMatchMessage(*leave);
    } else if (const auto* const map = dynamic_cast<const MapInfoMessage*>(&message)) {
        HandleMap(*map);
    } else if (const auto* const sync = dynamic_cast<const SyncMessage*>(&message)) {
        HandleSync(*sync);
    }
}

void MultiplayerManager::HandleStartMatchMessage(const MultiplayerEventMessageStartingMatch& message) {
    if (IsInBattle()) {
        Log::Warning("A match begins while another battle is fought");
        return;
    }
    MultiplayerEventMatch match = message.match;
    const std::string id = WebsocketsManager::GeneratedDeviceID();
    // This has to come before SetMatch: AmIMasterPlayer is true for a device that isn't in the
    // list, which would then begin a match of others.
    if (std::ranges::none_of(match.players, [&](const auto& player) { return player.id == id; })) {
        Log::Warning("A match begins without this player");
        return;
    }
    // MasterPlayer and AreBothSidesThere pass over players who aren't in the game, so all are
    // marked as present before either is asked.
    for (MultiplayerEventPlayer& player : match.players) {
        player.isInGame = true;
    }
    SetMatch(match);
    CustomDebug::Log("I AM MASTER PLAYER: {}", AmIMasterPlayer() ? "True" : "False");
    if (AmIMasterPlayer()) {
        BeginMatch();
    }
}

// The others follow once the master has made the ground.
void MultiplayerManager::BeginMatch() {
    // The background has to be chosen before the battle is entered, as MapInfo reports it to the
    // others together with the ground.
    TerrainManager::Instance()->SetCurrentBackgroundType(Random::Range(0, 2) == 0 ? BackgroundType::Canyon
                                                                                  : BackgroundType::Chinatown);
    EnterMatch();
}

void MultiplayerManager::HandleMap(const MapInfoMessage& map) {
    // A map that comes during a battle is ignored, so the ground isn't exchanged under the tanks;
    // there Sync compares the terrain points instead.
    if (Player() && !AmIMasterPlayer() && !IsInBattle()) {
        TerrainManager& terrain = *TerrainManager::Instance();
        terrain.SetCurrentBackgroundType(static_cast<BackgroundType>(map.BackgroundType));
        terrain.keyFramePropertiesForGeneratingCurve = map.KeyFramePropertiesForCurve;
        EnterMatch();
    }
}

bool MultiplayerManager::IsInBattle() {
    const GameState state = GameManager::Instance()->CurrentGameState();
    return state == GameState::Versus || state == GameState::Game || state == GameState::Result;
}

void MultiplayerManager::EnterMatch() {
    IsPlayerAfterDisconnect = false;
    LevelManager& levels = *LevelManager::Instance();
    levels.currentLevelType = LevelType::Multiplayer;
    // Left and right are the first players of the two sides on every device, whoever plays on it.
    // The match needs at least two players for this.
    levels.currentSessionTankTypeLeftPlayer = static_cast<TankType>(AllPlayers()[0].info.TankType);
    levels.currentSessionTankTypeRightPlayer = static_cast<TankType>(AllPlayers()[1].info.TankType);
    GameManager::Instance()->SetCurrentGameState(GameState::Versus);
    if (GUIPopup* const popup = GUIManager::ActivePopup()) {
        popup->Hide();
    }
}

// Who hears of his match but isn't in it has missed how it began. Whoever was cut off from it returns only when he asks
// for it.
void MultiplayerManager::HandleSync(const SyncMessage& sync) {
    const MultiplayerEventPlayer* const player = Player();
    // Three kinds of sync are passed over: without a match, on the master, who is the source of
    // them, and those addressed to another player.
    if (!player || AmIMasterPlayer() || (!sync.playerId.empty() && sync.playerId != player->id)) {
        return;
    }
    const bool isInBattle = IsInBattle();
    if (!isInBattle && IsPlayerAfterDisconnect && !wasReturnInMultiplayerGame) {
        return;
    }
    // A newer sync replaces one that still waits. It is stored before HandleMap enters the battle,
    // so that RandomSeeds() already answers with the seeds of the running match.
    lastSyncMessage = sync;
    if (!isInBattle) {
        wasReturnInMultiplayerGame = true;
        HandleMap(sync.MapInfo);
    }
}

// The battle lets his tank die. Before it stands, a match that has lost a side is over.
void MultiplayerManager::HandleLeaveMatchMessage(const MultiplayerEventMessageLeavingMatch& message) {
    const auto deserter = std::ranges::find(currentMatch.players, message.deserterId, &MultiplayerEventPlayer::id);
    if (deserter == currentMatch.players.end()) {
        return;
    }
    // From here on MasterPlayer may be somebody else, so the question about the master further
    // down is about the one who follows.
    deserter->isInGame = false;
    const bool isStanding = Level() && Level()->GetTankByID(message.deserterId);
    if (isStanding || IsPlayerAfterDisconnect) {
        return;
    }
    // In battle but before his tank exists, a missing side ends the match with the popup. Outside
    // a battle, the match is dropped and a new search begins.
    if (IsInBattle()) {
        if (!AreBothSidesThere()) {
            HandleDiconnectMatchMessage();
        }
    } else if (!AreBothSidesThere()) {
        SetMatch({});
        WebsocketsManager::Instance()->SendMatchEvent();
    } else if (AmIMasterPlayer()) {
        // If the first of four players leaves before the battle, the third still holds that side,
        // and whoever is master now begins the match.
        BeginMatch();
    }
}

void MultiplayerManager::HandleDiconnectMatchMessage() {
    const bool isOnline = LevelManager::Instance()->currentLevelType == LevelType::Multiplayer;
    // A level that has no tanks yet doesn't count as over, so a connection lost while it is being
    // built is still reported.
    const bool isOver = Level() && !Level()->Tanks().empty() && Level()->IsOver();
    if (!isOnline || !IsInBattle() || isOver) {
        return;
    }
    // Set before the popup can lead to the menu, where GameManager_OnGameStateChanged would
    // otherwise forget the match.
    IsPlayerAfterDisconnect = true;
    if (auto* const popup = dynamic_cast<NoNetworkPopup*>(GUIManager::ShowAdditionalPopup(PopupType::NoNetwork))) {
        popup->callback = [] { GameManager::Instance()->SetCurrentGameState(GameState::Menu); };
    }
}

void MultiplayerManager::Sync() {
    LevelMultiplayer* const level = Level();
    // Until the level can take the turn the message stays stored, so a later call can still apply
    // it.
    if (!lastSyncMessage || !level || !level->CanTakeTurn()) {
        return;
    }
    // The message is moved out first, so it is applied only once, and a newer one can be stored
    // for the next turn.
    const SyncMessage sync = *std::exchange(lastSyncMessage, {});
    // A targeting turn that is already past here is dropped: round 4 when the level is at 5. In
    // other states the sync still counts, even with a lower round.
    if (sync.RoundNumber < level->RoundNumber() && IsTargetingState(static_cast<LevelState>(sync.LevelState))) {
        return;
    }
    level->RandomSeeds = sync.RandomSeeds;
    TerrainManager& terrain = *TerrainManager::Instance();
    // The ground is made anew only if it differs.
    if (terrain.CurrentTerrain()->StartTerrainPoints() != sync.StartTerrainPoints) {
        terrain.UpdateTerrain(sync.StartTerrainPoints);
    }
    if (sync.BonusCounterID > 0) {
        BonusManager::Instance()->CounterID = sync.BonusCounterID;
    }
    // Places and health have to be right before TakeTurn begins the turn with them.
    for (const MultiplayerTankInfo& info : sync.TanksInfo) {
        if (Tank* const tank = level->GetTankByID(info.DriverID)) {
            SyncTank(*tank, info, sync.RoundNumber);
        }
    }
    level->TakeTurn(sync);
    // The flag is cleared only now because SyncTank reads it above. Effects on the ground are made
    // just for somebody who returns; the others have them from the shots they saw, and would get
    // them twice.
    if (std::exchange(wasReturnInMultiplayerGame, false)) {
        std::ranges::for_each(sync.EffectOnTerrainInfos, [this](const auto& info) { CreateEffectOnTerrain(info); });
    }
}

void MultiplayerManager::SyncTank(Tank& tank, const MultiplayerTankInfo& info, int round) const {
    // While the player drives in the round of this sync, his own position is newer than the
    // master's, and the tank would jump back.
    const bool isBeingDriven =
        &tank == Level()->PlayerTank() && Level()->IsMyTargeting() && Level()->RoundNumber() == round;
    if (!isBeingDriven) {
        tank.ForceHandleTankTransform(info.TankTransform.Position, info.TankTransform.EulerAngles);
    }
    // For somebody who returns, a tank that fell in his absence is dead from the start. In
    // ordinary play, and for the living, the health is just set to the master's number where it
    // differs.
    if (wasReturnInMultiplayerGame && info.HP <= 0) {
        tank.SetDeathOnStart();
    } else if (info.HP != tank.HealthPoints()) {
        tank.ChangeForciblyHealthPoints(info.HP);
    }
    // Fuel is taken over only on a return; otherwise the device keeps its own count.
    if (wasReturnInMultiplayerGame) {
        tank.Engine()->SetGasTankVolume(info.Fuel);
    }
}

void MultiplayerManager::CreateEffectOnTerrain(const MultiplayerEffectOnTerrainInfo& info) const {
    // The template is chosen by the kind that KindOf makes of its two types. Empty entries are
    // skipped, and a kind without a template makes no effect.
    const auto original = std::ranges::find_if(effectOnTerrainTemplates, [&](const Ref<EffectOnTerrain>& each) {
        return each && KindOf(each->weaponOnTerrainType, each->weaponType) == info.WeaponOnTerrainType;
    });
    if (original != effectOnTerrainTemplates.end()) {
        Transform& parent = TerrainManager::Instance()->CurrentTerrain()->GetTransform();
        EffectOnTerrain* const effect = Clone(original->Get(), &parent, &info.Position);
        // The round in which the effect began goes along, so that it isn't taken for one that
        // starts now.
        effect->AddWeaponsOnTerrain(Level()->GetTankByID(info.OwnerDriverID), "", info.StartRound);
    }
}
