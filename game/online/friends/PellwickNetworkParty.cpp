/*
 * Turns party actions into socket events and logs what comes back. StartConnecting registers for
 * the four incoming events, and the other public methods emit one event apiece. The
 * acknowledgement of "createP" does more than leave a line in the log: it raises OnPartyCreated.
 */
#include "PellwickNetworkParty.h"

#include "CustomDebug.h"

// The handler keeps the pointer and not a copy of the text, so words must outlive it. String
// literals, as used here, do.
static ISocketIO::Handler LogAfter(const char* words) {
    return [words](const std::string& payload) { CustomDebug::Log("{}{}", words, payload); };
}

static void LogPlayers(const char* words, const std::vector<std::string>& playerIDs) {
    CustomDebug::Log("{}", words);
    for (size_t i = 0; i < playerIDs.size(); ++i) {
        CustomDebug::Log("{} PlayerID: {}", i, playerIDs[i]);
    }
}

// The parentheses choose the constructor that takes a range, which turns each text into a Value of
// its own.
static Value::List ListOf(const std::vector<std::string>& texts) { return Value::List(texts.begin(), texts.end()); }

void PellwickNetworkParty::StartConnecting() {
    socket.On("inviteP", LogAfter("INVITE TO PARTY: "));
    socket.On("revokeP", LogAfter("REVOKE FROM PARTY: "));
    socket.On("joinedP", LogAfter("JOIN PLAYER TO PARTY: "));
    socket.On("leaveP", LogAfter("LEAVE PLAYER FROM PARTY: "));
}

void PellwickNetworkParty::CreateParty(const std::vector<std::string>& playerIDs) {
    LogPlayers("CreateParty. PlayerIDs: ", playerIDs);
    // The ids go as one argument, an object whose "players" is the list. The handler captures
    // nothing, since OnPartyCreated is static, and so doesn't depend on this object's life.
    socket.Emit("createP", {Value::Members{{"players", ListOf(playerIDs)}}}, [](const std::string& payload) {
        CustomDebug::Log("CREATE PARTY CALLBACK: {}", payload);
        OnPartyCreated();
    });
}

void PellwickNetworkParty::InviteToParty(const std::vector<std::string>& playerIDs) {
    LogPlayers("Invite to party. PlayerIDs: ", playerIDs);
    // Here the list itself is the argument list, unlike in CreateParty: the ids a and b become two
    // separate arguments. RevokeFromParty does the same.
    socket.Emit("inviteP", ListOf(playerIDs), LogAfter("SIMPLE CALL BACK: "));
}

void PellwickNetworkParty::RevokeFromParty(const std::vector<std::string>& playerIDs) {
    socket.Emit("revokeP", ListOf(playerIDs), LogAfter("SIMPLE CALL BACK: "));
}

void PellwickNetworkParty::ConfirmInviteToParty(const std::string& partyID) {
    CustomDebug::Log("PARTY ID: {}", partyID);
    socket.Emit("confirmP", {Value::Members{{"party", partyID}}}, LogAfter("CONFIRM INVITE PARTY: "));
}

void PellwickNetworkParty::LeaveParty() { socket.Emit("leaveP", {}, LogAfter("SIMPLE CALL BACK: ")); }
