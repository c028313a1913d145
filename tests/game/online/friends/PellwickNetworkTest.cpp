/*
 * Sends lobby and party commands through a socket that records them, then compares the whole
 * transcript as one string. An entry is the event name, its arguments as JSON and a space, so
 * names, arguments and order are checked together. Messages from other players are played by
 * calling the handlers stored by On.
 */
#include <gtest/gtest.h>

#include <map>

#include "PellwickNetworkLobby.h"
#include "PellwickNetworkParty.h"

namespace {

// Acknowledges at once whatever it is sent.
class EchoingSocket : public ISocketIO {
public:
    void On(const std::string& event, const Handler& handler) override { handlers[event] = handler; }
    void Emit(const std::string& event, const Value::List& arguments, const Handler& onAcknowledged) override {
        sent += event + WriteJson(arguments) + " ";
        // The entry is already in the transcript here, so anything the caller sends on being
        // acknowledged comes after it.
        onAcknowledged("yes");
    }

    std::map<std::string, Handler> handlers;
    std::string sent;
};

TEST(PellwickNetworkTest, ALobbyIsForTwo) {
    EchoingSocket socket;
    PellwickNetworkLobby lobby(socket);
    lobby.StartConnecting();
    // An empty invitation leaves no trace in the transcript, and of the three names below only the
    // first, a, is sent.
    lobby.InviteToLobby({});
    lobby.InviteToLobby({"a", "b", "c"});
    lobby.ConfirmInviteToLobby("l");
    socket.handlers.at("enter")("somebody");
    EXPECT_EQ(socket.sent, R"(lobby[{"mode":"1vs1","players":["a"]}] enter[{"id":"l"}] create[] )");
}

TEST(PellwickNetworkTest, APartyIsForMany) {
    EchoingSocket socket;
    PellwickNetworkParty party(socket);
    int createdCount = 0;
    const Subscription subscription = PellwickNetworkParty::OnPartyCreated.Subscribe([&] { ++createdCount; });
    party.StartConnecting();
    socket.handlers.at("inviteP")("somebody");
    party.CreateParty({"a", "b"});
    party.InviteToParty({"a", "b"});
    party.RevokeFromParty({"a"});
    party.ConfirmInviteToParty("p");
    party.LeaveParty();
    EXPECT_EQ(socket.sent,
              R"(createP[{"players":["a","b"]}] inviteP["a","b"] revokeP["a"] confirmP[{"party":"p"}] leaveP[] )");
    EXPECT_EQ(createdCount, 1);
}

}  // namespace
