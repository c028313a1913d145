#pragma once

#include <vector>

#include "ISocketIO.h"

// Challenges to a battle of one against one. It lives as long as its socket.
class PellwickNetworkLobby {
public:
    explicit PellwickNetworkLobby(ISocketIO& socket) : socket(socket) {}

    // Hears of invitations, and of players who accept one: then the battle is asked for.
    void StartConnecting();
    // Only the first one: a lobby has two places.
    void InviteToLobby(const std::vector<std::string>& playerIDs);
    void ConfirmInviteToLobby(const std::string& lobbyID);
    void EnterToLobbyMatch();

private:
    ISocketIO& socket;
};
