/*
 * Turns lobby actions into socket events and logs their acknowledgements. One player sends "lobby"
 * to invite another, who agrees with "enter"; when "enter" arrives here, it is answered with
 * "create", which asks for the battle. StartConnecting has to be called first for incoming events
 * to be heard.
 */
#include "PellwickNetworkLobby.h"

#include "CustomDebug.h"

static void LogAcknowledgement(const std::string& payload) { CustomDebug::Log("SIMPLE CALL BACK: {}", payload); }

void PellwickNetworkLobby::StartConnecting() {
    socket.On("invite", [](const std::string& payload) { CustomDebug::Log("INVITE TO LOBBY: {}", payload); });
    // The handler keeps a pointer to this object, so the object must still exist whenever the
    // socket raises the event.
    socket.On("enter", [this](const std::string& payload) {
        CustomDebug::Log("CONFIRM INVITE TO LOBBY: {}", payload);
        CustomDebug::Log("JOIN PLAYER TO LOBBY: {}", payload);
        EnterToLobbyMatch();
    });
}

void PellwickNetworkLobby::InviteToLobby(const std::vector<std::string>& playerIDs) {
    if (playerIDs.empty()) {
        return;
    }
    CustomDebug::Log("playerIDs {}", playerIDs[0]);
    // From the ids a and b only a is sent; the empty list has been turned away above, as it has no
    // first element.
    socket.Emit("lobby", {Value::Members{{"mode", "1vs1"}, {"players", Value::List{playerIDs[0]}}}},
                LogAcknowledgement);
}

void PellwickNetworkLobby::ConfirmInviteToLobby(const std::string& lobbyID) {
    CustomDebug::Log("LOBBY ID: {}", lobbyID);
    socket.Emit("enter", {Value::Members{{"id", lobbyID}}}, LogAcknowledgement);
}

void PellwickNetworkLobby::EnterToLobbyMatch() { socket.Emit("create", {}, LogAcknowledgement); }
