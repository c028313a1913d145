#pragma once

#include "MatchMessage.h"

// What the match server and the devices tell each other about a match as a whole.

enum MatchEventCode {
    MATCH_REQUEST = 2000,  // a player asks for a match, and tells what he brings
    MATCH_START = 2001,
    MATCH_LEAVE = 2002,
    MATCH_RESULT = 2003,
    MATCH_FINISH = 2004,  // the master says that it is over
};

// What a player brings into a match.
struct PregameInfoMessage : MultiplayerEventMessage {
    PregameInfoMessage() : MultiplayerEventMessage(MATCH_REQUEST) {}
    void Describe(Fields& fields);

    std::string nickname;
    std::vector<int> RandomSeeds;
    std::vector<int> WeaponTypes;
    std::vector<int> WeaponLevels;
    int TankType = 0;
    int TankLevel = 0;
    std::string contentVersion;

private:
    std::string Check() const;
};

struct MultiplayerEventPlayer {
    void Describe(Fields& fields);

    std::string id;  // of the device
    std::string socket;
    Value block, match;
    std::string team;
    bool fake = false;
    PregameInfoMessage info;
    int masterId = 0;  // the player with the lowest one is the master
    bool isInGame = false;
};

struct MultiplayerEventTeam {
    void Describe(Fields& fields);

    std::vector<MultiplayerEventPlayer> players;
    std::string id;
    int number = 0;
};

struct MultiplayerEventMatch {
    void Describe(Fields& fields);

    std::string id;
    std::string state;
    bool rating = false;
    std::string mode;
    std::vector<MultiplayerEventTeam> teams;
    std::vector<MultiplayerEventPlayer> players;

private:
    std::string Check() const;
};

struct MultiplayerEventMessageStartingMatch : MultiplayerEventMessage {
    MultiplayerEventMessageStartingMatch() : MultiplayerEventMessage(MATCH_START) {}
    void Describe(Fields& fields);

    MultiplayerEventMatch match;
};

struct MuliplayerEventMessageResult : MultiplayerEventMessage {
    MuliplayerEventMessageResult() : MultiplayerEventMessage(MATCH_RESULT) {}
    void Describe(Fields& fields);

    Value players;   // their accounts, as the game server has them now
    int winner = 0;  // the side that has won: 0 for the first players' one
};

struct MultiplayerEventMessageLeavingMatch : MultiplayerEventMessage {
    MultiplayerEventMessageLeavingMatch() : MultiplayerEventMessage(MATCH_LEAVE) {}
    void Describe(Fields& fields);

    std::string deserterId;
};
