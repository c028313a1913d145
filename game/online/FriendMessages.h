#pragma once

#include "MultiplayerUser.h"

struct GetMultiplayerUserFriendsMessage {
    void Describe(Fields& fields) { FIELDS(friends); }

    std::optional<std::vector<MultiplayerUser>> friends;
};

struct InviteToFriends {
    void Describe(Fields& fields) {
        FIELDS(_id, userId);
        fields.Add("friend", from);
    }

    std::string _id;
    std::string userId;
    MultiplayerUser from;
};

// Where a friend who is online plays: what is empty he isn't in.
struct StatusMessage {
    void Describe(Fields& fields) { FIELDS(match, lobby, party); }

    bool IsPlaying() const { return !match.empty() || !lobby.empty() || !party.empty(); }

    std::string match;
    std::string lobby;
    std::string party;
};

struct StatusUserMessage {
    void Describe(Fields& fields) { FIELDS(_id, state); }

    std::string _id;
    std::optional<StatusMessage> state;  // none for who is offline
};
