#pragma once

#include "FriendMessages.h"
#include "HTTPRequestManager.h"

// The player's account on the game server, and what can be asked for in its name. Callbacks come after good answers
// only, except where it is said.
class AccountManager : public SingletonComponent<AccountManager> {
public:
    using Answer = HTTPRequestManager::Answer;

    static inline Event<> OnMultiplayerUserInitialized;

    // Empty before the first log-in; it stays when the player logs out.
    const MultiplayerUser& User() const { return user; }
    void SetUser(const MultiplayerUser& value);
    // False while the listeners hear of the first one.
    bool IsMultiplayerUserInitialized() const { return isMultiplayerUserInitialized; }
    const std::vector<MultiplayerUser>& Friends() const { return friends; }

    SAVED_SECRET(FacebookId, "facebookId")
    SAVED_SECRET(GamecenterId, "gamecenterId")
    void LogOutCurrentUser();

    void GetMultiplayerUserInfo(const Answer& onAnswer);
    void PutMultiplayerUserInfo(const Value::Members& changes, const Answer& onAnswer);
    // Every answer comes, also none.
    void UpdateUserNickname(const std::string& nickname, const Answer& onAnswer);

    void GetChestList(const Answer& onAnswer);
    void GetTanksList(const Answer& onAnswer);
    void GetWeaponsList(const Answer& onAnswer);
    void MakeTankPurchase(TankType tankName, const std::string& paymentType, const Answer& onAnswer);
    void StartChestTimer(const std::string& chestId, const Answer& onAnswer);
    // For these two, every answer comes, also none.
    void ChestReductionByAds(const std::string& chestId, const Answer& onAnswer);
    void ChestReductionByGems(const std::string& chestId, const Answer& onAnswer);

    void GetFriendsList(const Answer& onAnswer);
    void GetInvitesToFriends(const Answer& onAnswer);
    void SendInviteToFriends(const std::string& userID, const Answer& onAnswer);
    void ApproveInviteByUser(const std::string& inviteId, const Answer& onAnswer);

protected:
    void OnEnable() override;

private:
    void UniversalScreen_OnFreeChestClaimed();
    void ServerMapManager_OnServerMapsInitialized();

    MultiplayerUser user;
    std::vector<MultiplayerUser> friends;
    bool isMultiplayerUserInitialized = false;
};
