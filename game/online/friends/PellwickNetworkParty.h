/*
 * Offers the actions of a party over a socket that is shared with others. Results come back later
 * through the socket's handlers, so the methods return nothing.
 */
#pragma once

#include <vector>

#include "Event.h"
#include "ISocketIO.h"

// Friends who look for a battle together. It lives as long as its socket.
class PellwickNetworkParty {
public:
    explicit PellwickNetworkParty(ISocketIO& socket) : socket(socket) {}

    // Raised when the other side acknowledges CreateParty, not when the request is sent.
    static inline Event<> OnPartyCreated;
    static inline Event<const std::string&> OnPlayerJoinedToMyParty;
    static inline Event<const std::string&> OnPlayerJoinedToParty;
    static inline Event<const std::vector<std::string>&> OnPlayerRevokedFormParty;

    void StartConnecting();
    void CreateParty(const std::vector<std::string>& playerIDs);
    void InviteToParty(const std::vector<std::string>& playerIDs);
    void RevokeFromParty(const std::vector<std::string>& playerIDs);
    void ConfirmInviteToParty(const std::string& partyID);
    void LeaveParty();

private:
    // Not owned: whoever creates the party provides the socket and keeps it alive.
    ISocketIO& socket;
};
