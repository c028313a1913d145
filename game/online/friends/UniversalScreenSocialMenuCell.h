#pragma once

#include "Scheduler.h"
#include "SocialCell.h"
#include "SpriteUIScrollView.h"
#include "TextField.h"

// The player's friends, first those who are online; and beside them who was searched, who wants to become one, and the
// player's party.
class UniversalScreenSocialMenuCell : public Component {
public:
    void Describe(Fields& fields);

    Ref<TextField> searchBar;
    Ref<SpriteUIItem> startSearchButton;
    Ref<SpriteUIScrollView> socialScrollView, peopleScrollView;  // each as large as its touch area
    Ref<SocialCell> socialCellTemplate;
    float cellsInterval = 0;      // from one row to the next
    float cellGroupsOffset = 60;  // the height of a title

    static inline Event<bool> OnInviteRefresh;  // whether somebody wants to become a friend

    // Now, and each minute from now on.
    void UpdateSocialInfo();
    void InitializeSocialPanel();
    void CheckUsersStatus();
    void SendFindUserRequest(const std::string& username);
    void UpdateAllPositions();

protected:
    void Awake() override;
    void OnEnable() override;

private:
    using Cells = std::vector<Ref<SocialCell>>;
    using Group = std::pair<SocialCellState, Cells>;

    void StartSearchButton_OnClick();
    void HTTPRequestManager_OnSuccessfulLogin() { UpdateSocialInfo(); }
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
    void PlaceCells(SpriteUIScrollView& view, const std::vector<Group>& groups);
    // Rows shrink towards the ends of their list.
    void FitCells();

    std::string searchedName;  // last
    std::optional<MultiplayerUser> foundUser;
    Ref<SocialCell> foundUserCell;
    Ref<SocialCell> addToBattleFriendCell;
    Cells inviteCells;
    Cells nowInPartyCells;
    Cells friendCells;
    std::map<std::string, std::optional<StatusMessage>> currentStatusDictionary;  // none for who is offline
    Scheduler::Task nextUpdate;
};
