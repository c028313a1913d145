#pragma once

#include "GameState.h"
#include "MatchEvents.h"
#include "SingletonComponent.h"
#include "SyncMessage.h"

class EffectOnTerrain;
class LevelMultiplayer;
class Tank;
enum class TankType;

// Which matches an application can play: those of the same content.
struct MultiplayerContentInfo {
    void Describe(Fields& fields) { FIELDS(applicationVersion, contentVersion); }

    std::string applicationVersion, contentVersion;
};

// The online match that this device takes part in: its players, which of them is the master, and the way into it and
// out of it.
class MultiplayerManager : public SingletonComponent<MultiplayerManager> {
public:
    void Describe(Fields& fields);

    std::vector<Ref<EffectOnTerrain>> effectOnTerrainTemplates;  // for who comes back into a match
    std::vector<MultiplayerContentInfo> androidMultiplayerContentInfos;

    bool IsPlayerAfterDisconnect = false;  // there is a match to return to

    // In the server's order: the sides take turns.
    const std::vector<MultiplayerEventPlayer>& AllPlayers() const { return currentMatch.players; }
    // This device's; none without a match.
    const MultiplayerEventPlayer* Player() const;
    bool AreBothSidesThere() const;
    // The first one with the lowest masterId, of those who are still there.
    const MultiplayerEventPlayer& MasterPlayer() const;
    bool AmIMasterPlayer() const;
    // For all that is left to chance in this match.
    const std::vector<int>& RandomSeeds() const;
    std::string MultiplayerContentVersion() const;
    // The match begins when the server has found somebody. Without a server the player is told so.
    void LookForMatch(TankType tank) const;
    void ReturnToMatch();
    void SendPlayerOnlineInfo(bool isOnline) const;
    // Tells the player, who then leaves the battle.
    void HandleDiconnectMatchMessage();
    // Brings this device's match in line with the master's as soon as it can be.
    void Sync();

protected:
    void OnEnable() override;

private:
    void WebsocketsManager_OnEventCall(int code, const MatchMessage& message, const Value& packet);
    void WebsocketsManager_OnConnectionLost() { HandleDiconnectMatchMessage(); }
    void HTTPRequestManager_OnSuccessfulLogin();
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void GameManager_OnGameFocus(bool hasFocus);

    void HandleStartMatchMessage(const MultiplayerEventMessageStartingMatch& message);
    void HandleLeaveMatchMessage(const MultiplayerEventMessageLeavingMatch& message);
    void HandleMap(const MapInfoMessage& map);
    void HandleSync(const SyncMessage& sync);

    PregameInfoMessage PregameInfo() const;
    void BeginMatch();
    void EnterMatch();
    static bool IsInBattle();
    void SetMatch(const MultiplayerEventMatch& match);
    static LevelMultiplayer* Level();
    void SyncTank(Tank& tank, const MultiplayerTankInfo& info, int round) const;
    void CreateEffectOnTerrain(const MultiplayerEffectOnTerrainInfo& info) const;

    MultiplayerEventMatch currentMatch;
    std::optional<SyncMessage> lastSyncMessage;  // that still has to be applied
    bool wasReturnInMultiplayerGame = false;     // or waits to
};
