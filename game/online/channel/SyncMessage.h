#pragma once

#include "ActMessages.h"
#include "WeaponOnTerrainInfo.h"

struct TankTransformMessage : ActMessage {
    TankTransformMessage() : ActMessage(0) {}
    void Describe(Fields& fields);

    std::string DriverID;
    Vector3 Position{0.0f};
    int CurrentRoutIndex = 0;
    Vector3 EulerAngles{0.0f};

private:
    std::string Check() const;
};

struct MultiplayerTankInfo {
    void Describe(Fields& fields);

    std::string DriverID;
    TankTransformMessage TankTransform;
    BarrelTransformMessage BarrelTransform;
    int HP = 0;
    float Fuel = 0;
};

// What burns, freezes or heals on the ground.
struct MultiplayerEffectOnTerrainInfo {
    void Describe(Fields& fields);

    int ID = 0;
    std::string OwnerDriverID;
    ::WeaponOnTerrainType WeaponOnTerrainType = ::WeaponOnTerrainType::None;
    int StartRound = 0;
    float Timer = 0;
    Vector3 Position{0.0f};

private:
    std::string Check() const;
};

struct PellwickNetworkPlayer {
    void Describe(Fields& fields);

    int ID = 0;
    std::string UserID;
    bool InGame = false;
    bool IsFakeUser = false;
    bool CanBeMasterPlayer = false;
    std::string TeamID;
    int TeamNumber = 0;
    Value Info;
    int TankType = 0;
};

// How many numbers the players of a match share, for all that is left to chance in its shots.
constexpr size_t START_RANDOM_SEED_COUNT = 50;

// The whole match as the master device has it, at the beginning of each turn.
struct SyncMessage : ActMessage {
    SyncMessage() : ActMessage(12) {}
    void Describe(Fields& fields);

    std::vector<int> RandomSeeds;
    std::vector<Vector2> StartTerrainPoints;
    std::vector<MultiplayerTankInfo> TanksInfo;
    double Time = 0;
    ::TimeMessage TimeMessage;
    int LevelState = 0;
    int RoundNumber = 0;
    int CounterID = 0;
    int BonusCounterID = 0;
    std::vector<PellwickNetworkPlayer> Players;
    // What each tank of the side still has: one entry for a shot, and 0 after the last one.
    std::vector<int> WeaponLeftTeamWeaponsType, WeaponRightTeamWeaponsType;
    bool WasTimerActive = false;
    MapInfoMessage MapInfo;
    std::vector<MultiplayerEffectOnTerrainInfo> EffectOnTerrainInfos;
    std::vector<BoxInfoMessage> BonusBoxes;

private:
    std::string Check() const;
};
