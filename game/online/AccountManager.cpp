/*
 * Sends the requests of the player's account through the HTTPRequestManager, and keeps the last
 * known user and friends. What goes through Ask brings only good answers to the callback; what
 * goes straight through SendRenewing brings refusals too, so those callers must look at the
 * status. A user in an answer is stored by SetUser before the callback runs, so the callback can
 * already read it from User(). Two events start requests without a caller: the server maps being
 * ready, and a claimed free chest.
 */
#include "AccountManager.h"

#include "MenuEvents.h"
#include "ServerMapManager.h"

COMPONENT(AccountManager);

namespace {

HTTPRequestManager& Server() { return *HTTPRequestManager::Instance(); }

std::string UserPath(const std::string& id) { return "v1/users/" + WebRequest::Escape(id); }
// Built for each request, because the account id changes when the player logs out.
std::string OwnPath() { return UserPath(Server().OwnerPlayerAccountID()); }

void AskFor(const std::string& path, const HTTPRequestManager::Answer& onAnswer) {
    Server().Ask(Server().Request(path), onAnswer);
}

void PostTo(const std::string& path, const HTTPRequestManager::Answer& onAnswer) {
    Server().Ask(Server().Request(path, "POST"), onAnswer);
}

}  // namespace

void AccountManager::OnEnable() {
    Listen(MenuEvents::OnFreeChestClaimed, &AccountManager::UniversalScreen_OnFreeChestClaimed);
    Listen(ServerMapManager::OnServerMapsInitialized, &AccountManager::ServerMapManager_OnServerMapsInitialized);
}

// What the player has is told by the names of what the server sells.
void AccountManager::ServerMapManager_OnServerMapsInitialized() {
    // Nothing is left for the callback to do: the user is stored, and the listeners told, by
    // SetUser.
    GetMultiplayerUserInfo([](const WebAnswer&) {});
}

void AccountManager::UniversalScreen_OnFreeChestClaimed() {
    // Only the first chest's timer is started. The answer is dropped, so the stored chests don't
    // change here.
    if (!user.chests.empty()) {
        StartChestTimer(user.chests[0]._id, [](const WebAnswer&) {});
    }
}

void AccountManager::SetUser(const MultiplayerUser& value) {
    // An equal value raises no event, so asking again for an unchanged user doesn't disturb the
    // listeners. The flag is set after the event; the other way round, a listener couldn't tell
    // the first user from a later one.
    if (value != user) {
        user = value;
        OnMultiplayerUserInitialized();
        isMultiplayerUserInitialized = true;
    }
}

// The id of an anonymous account stays: nothing else leads back to it.
void AccountManager::LogOutCurrentUser() {
    // A request still under way may be refused for its old token after this. SendRenewing then
    // finds an empty token and hands the refusal on instead of sending again.
    Server().SetXAuthToken("");
    Server().SetFacebookToken("");
    Server().SetOwnerPlayerAccountID("");
    Server().SetRefreshToken("");
    SetFacebookId("");
    SetGamecenterId("");
}

void AccountManager::GetMultiplayerUserInfo(const Answer& onAnswer) {
    AskFor(OwnPath(), [=, this](const WebAnswer& answer) {
        const auto message = Json::Deserialize<GetMultiplayerUserMessage>(answer.body);
        // A good answer without a user ends here, and the caller hears nothing.
        if (message && message->user) {
            // Both ids are saved before SetUser, so that listeners to its event find them up to
            // date.
            SetFacebookId(message->user->socialInfo.KESTRA.facebookId);
            SetGamecenterId(message->user->socialInfo.KESTRA.gameCenterId);
            SetUser(*message->user);
            onAnswer(answer);
        }
    });
}

void AccountManager::PutMultiplayerUserInfo(const Value::Members& changes, const Answer& onAnswer) {
    WebRequest request = Server().Request(OwnPath(), "PUT");
    request.headers["Content-Type"] = "application/json";
    request.body = WriteJson(changes);
    Server().Ask(request, [=, this](const WebAnswer& answer) {
        const auto message = Json::Deserialize<GetMultiplayerUserMessage>(answer.body);
        // Here the changed user comes back under "message", not under "user" as in
        // GetMultiplayerUserInfo.
        if (message && message->message) {
            SetUser(*message->message);
            onAnswer(answer);
        }
    });
}

void AccountManager::UpdateUserNickname(const std::string& nickname, const Answer& onAnswer) {
    WebRequest request = Server().Request("v1/users/nickname", "PUT");
    request.form = {{"nickname", nickname}};
    Server().SendRenewing(request, [=, this](const WebAnswer& answer) {
        if (answer.status == 200) {
            // Written past SetUser, so OnMultiplayerUserInitialized isn't raised for a new name.
            // It is in place before onAnswer runs.
            user.nickname_KESTRA = nickname;
        }
        onAnswer(answer);
    });
}

void AccountManager::GetChestList(const Answer& onAnswer) { AskFor("v1/purchase/shop/chests", onAnswer); }
void AccountManager::GetTanksList(const Answer& onAnswer) { AskFor("v1/purchase/shop/tanks", onAnswer); }
void AccountManager::GetWeaponsList(const Answer& onAnswer) { AskFor("v1/purchase/shop/weapons", onAnswer); }

void AccountManager::MakeTankPurchase(TankType tankName, const std::string& paymentType, const Answer& onAnswer) {
    AskFor(fmt::format("v1/purchase/tank/{}/{}", EnumToText(tankName), WebRequest::Escape(paymentType)),
           [=, this](const WebAnswer& answer) {
               // The body is the user itself, without a message around it. If it can't be read,
               // the callback doesn't come.
               if (const auto newUser = Json::Deserialize<MultiplayerUser>(answer.body)) {
                   SetUser(*newUser);
                   onAnswer(answer);
               }
           });
}

void AccountManager::StartChestTimer(const std::string& chestId, const Answer& onAnswer) {
    AskFor("v1/KESTRA/chest/timer/" + WebRequest::Escape(chestId), onAnswer);
}
void AccountManager::ChestReductionByAds(const std::string& chestId, const Answer& onAnswer) {
    Server().SendRenewing(Server().Request("v1/KESTRA/chest/reduction/ad/" + WebRequest::Escape(chestId)), onAnswer);
}
void AccountManager::ChestReductionByGems(const std::string& chestId, const Answer& onAnswer) {
    Server().SendRenewing(Server().Request("v1/KESTRA/chest/reduction/pay/" + WebRequest::Escape(chestId)), onAnswer);
}

void AccountManager::GetFriendsList(const Answer& onAnswer) {
    AskFor(OwnPath() + "/friends", [=, this](const WebAnswer& answer) {
        auto message = Json::Deserialize<GetMultiplayerUserFriendsMessage>(answer.body);
        if (message && message->friends) {
            // The list is replaced as a whole. An answer without friends leaves the old one, while
            // an empty list clears it.
            friends = std::move(*message->friends);
            onAnswer(answer);
        }
    });
}

void AccountManager::GetInvitesToFriends(const Answer& onAnswer) { AskFor(OwnPath() + "/friends-invites", onAnswer); }
void AccountManager::SendInviteToFriends(const std::string& userID, const Answer& onAnswer) {
    // An invitation is posted under the other user's path; its approval, below, goes under the
    // player's own path with the id of the invitation.
    PostTo(UserPath(userID) + "/friends-invites", onAnswer);
}
void AccountManager::ApproveInviteByUser(const std::string& inviteId, const Answer& onAnswer) {
    PostTo(OwnPath() + "/friends-invites/" + WebRequest::Escape(inviteId) + "/approve", onAnswer);
}
