#pragma once

#include "GUIOrientationManager.h"
#include "Scheduler.h"
#include "SocialCell.h"
#include "SpriteUIScrollView.h"
#include "TextField.h"

// The list of friends: who was searched, who wants to become one, the player's party, and who is online.
class UniversalScreenSocialMenuCell : public Component {
public:
    void Describe(Fields& fields);

    Ref<TextField> searchBar;
    Ref<SpriteUIItem> startSearchButton;
    Ref<SpriteUIScrollView> socialScrollView;
    Ref<SocialCell> socialCellTemplate;
    float cellsInterval = 0;  // from one row to the next
    float cellsOffset = 0;    // from the upper end of the window to the first one, and below the last one
    float cellGroupsOffset = 60;

    static inline Event<bool> OnInviteRefresh;  // whether somebody wants to become a friend

    // Now, and each minute from now on.
    void UpdateSocialInfo();
    void InitializeSocialPanel();
    void CheckUsersStatus();
    void SendFindUserRequest(const std::string& username);
    void UpdateAllPositions();

protected:
    void OnEnable() override;

private:
    using Cells = std::vector<Ref<SocialCell>>;

    void StartSearchButton_OnClick();
    void HTTPRequestManager_OnSuccessfulLogin() { UpdateSocialInfo(); }
    void GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType);
    void SocialCell_OnInviteApprove(SocialCell* cell);
    void SocialCell_OnAddToBattleModeActive(SocialCell* cell);
    void PellwickNetwork_OnPlayerJoinedToMyParty(const std::string& id);
    void PellwickNetwork_OnPlayerJoinedToParty(const std::string& id);
    void PellwickNetwork_OnPlayerRevokedFormParty(const std::vector<std::string>& ids);

    void InitializeSearchResults();
    void InitializeInvites();
    void InitializeFriends();
    SocialCell* MakeCell(const MultiplayerUser& user, SocialCellState state, const std::string& inviteId = {});
    SocialCell* FindCell(const std::string& id) const;
    void MoveCell(SocialCell* cell, Cells& list, SocialCellState state);
    void Join(const std::string& id, SocialCellState state);
    // What isn't known yet of a friend keeps him out of both lists, and out of sight.
    void SortFriends(Cells& online, Cells& offline);

    std::optional<MultiplayerUser> foundUser;
    Ref<SocialCell> foundUserCell;
    Ref<SocialCell> addToBattleFriendCell;
    Cells inviteCells;
    Cells nowInPartyCells;
    Cells friendCells;
    std::map<std::string, std::optional<StatusMessage>> currentStatusDictionary;  // none for who is offline
    Scheduler::Task nextUpdate;
};
