/*
 * Keeps the rows of a social screen: friends in one scrolling list, and in the other the search
 * result, the invites and the party. Server answers and party events create cells or move them
 * between three vectors, and UpdateAllPositions then sorts, places, titles and scales whatever
 * these hold. FindCell looks through the same vectors before a row is made, so that asking the
 * server again each minute adds only those who are new. Answers come later than the requests, so
 * each is wrapped to be dropped when this component is gone.
 */
#include "UniversalScreenSocialMenuCell.h"

#include "AccountManager.h"
#include "CustomDebug.h"
#include "DebugManager.h"
#include "PellwickNetworkParty.h"
#include "TouchArea.h"
#include "WhileAlive.h"

COMPONENT(UniversalScreenSocialMenuCell);

void UniversalScreenSocialMenuCell::Describe(Fields& fields) {
    FIELDS(searchBar, startSearchButton, socialScrollView, socialCellTemplate, peopleScrollView, cellsInterval,
           cellGroupsOffset);
}

// Whatever happens to friends while the panel is closed is there when it opens.
void UniversalScreenSocialMenuCell::Awake() {
    using Me = UniversalScreenSocialMenuCell;
    ListenWhileAlive(HTTPRequestManager::OnSuccessfulLogin, &Me::HTTPRequestManager_OnSuccessfulLogin);
    ListenWhileAlive(SocialCell::OnInviteApproved, &Me::SocialCell_OnInviteApprove);
    ListenWhileAlive(SocialCell::OnAddToBattleModeActive, &Me::SocialCell_OnAddToBattleModeActive);
    ListenWhileAlive(PellwickNetworkParty::OnPlayerJoinedToMyParty, &Me::PellwickNetwork_OnPlayerJoinedToMyParty);
    ListenWhileAlive(PellwickNetworkParty::OnPlayerJoinedToParty, &Me::PellwickNetwork_OnPlayerJoinedToParty);
    ListenWhileAlive(PellwickNetworkParty::OnPlayerRevokedFormParty, &Me::PellwickNetwork_OnPlayerRevokedFormParty);
}

void UniversalScreenSocialMenuCell::OnEnable() {
    Listen(startSearchButton->OnClick, &UniversalScreenSocialMenuCell::StartSearchButton_OnClick);
    for (const Ref<SpriteUIScrollView>& view : {socialScrollView, peopleScrollView}) {
        Listen(view->OnContentPositionChange, &UniversalScreenSocialMenuCell::FitCells);
    }
}

void UniversalScreenSocialMenuCell::UpdateSocialInfo() {
    InitializeSocialPanel();
    // A login in the middle of a minute starts the minute anew instead of a second chain of calls:
    // after calls at 0 and 20 seconds the next comes at 80, not at 60 and 80.
    Scheduler::UnscheduleTask(nextUpdate);
    nextUpdate = Scheduler::CallMethodWithDelay(this, &UniversalScreenSocialMenuCell::UpdateSocialInfo, 60);
}

void UniversalScreenSocialMenuCell::InitializeSocialPanel() {
    const DebugManager* const debug = DebugManager::InstanceIfExist();
    // No DebugManager counts as playing with the network.
    if (!debug || !debug->playWithoutNetwork) {
        // The search result gets its cell at once, while the other two only ask. Their answers may
        // come in either order, and each places the rows by itself.
        InitializeSearchResults();
        InitializeInvites();
        InitializeFriends();
    }
}

SocialCell* UniversalScreenSocialMenuCell::MakeCell(const MultiplayerUser& user, SocialCellState state,
                                                    const std::string& inviteId) {
    // Each cell starts in the container of the friends' list. PlaceCells moves it to the list it
    // belongs to, so UpdateAllPositions has to follow sooner or later.
    SocialCell* const cell = Clone(socialCellTemplate, socialScrollView->contentContainer);
    cell->Init(user, state, inviteId);
    return cell;
}

SocialCell* UniversalScreenSocialMenuCell::FindCell(const std::string& id) const {
    // The search result isn't looked at, so somebody who is already a friend can have a row there
    // and another among the friends.
    for (const Cells* const cells : {&inviteCells, &nowInPartyCells, &friendCells}) {
        const auto found = std::ranges::find(*cells, id, [](const auto& cell) { return cell->Id(); });
        if (found != cells->end()) {
            return *found;
        }
    }
    return nullptr;
}

void UniversalScreenSocialMenuCell::MoveCell(SocialCell* cell, Cells& list, SocialCellState state) {
    // Taken out of all three first, its new list included, so a cell stands in one list and only
    // once. Moved within the same list, it goes to the end.
    for (Cells* const cells : {&inviteCells, &nowInPartyCells, &friendCells}) {
        std::erase(*cells, cell);
    }
    list.emplace_back(cell);
    cell->SetCachedCellState(state);
}

void UniversalScreenSocialMenuCell::InitializeSearchResults() {
    // This runs each minute and after each successful search. The cell that is already there keeps
    // a second one from being made, also when the same name was sent twice before the first answer
    // came.
    if (foundUser && !foundUserCell) {
        const bool isFriend =
            std::ranges::count(AccountManager::Instance()->Friends(), foundUser->_id, &MultiplayerUser::_id) > 0;
        foundUserCell = MakeCell(
            *foundUser, isFriend ? SocialCellState::SearchResultAlreadyInFriends : SocialCellState::SearchResult);
    }
}

void UniversalScreenSocialMenuCell::InitializeInvites() {
    AccountManager::Instance()->GetInvitesToFriends(WhileAlive(this, [this](const WebAnswer& answer) {
        const auto invites = Json::Deserialize<std::vector<InviteToFriends>>(answer.body);
        // An answer that can't be read changes nothing: the rows stay, and nobody is told that
        // there are no invites.
        if (!invites) {
            return;
        }
        // Told for an empty list too, with false, so that listeners can take back what they showed
        // before.
        OnInviteRefresh(!invites->empty());
        for (const InviteToFriends& invite : *invites) {
            if (!FindCell(invite.from._id)) {
                inviteCells.emplace_back(MakeCell(invite.from, SocialCellState::Invite, invite._id));
            }
        }
        UpdateAllPositions();
    }));
}

void UniversalScreenSocialMenuCell::InitializeFriends() {
    // The answer itself isn't read. The rows come from the list that AccountManager holds at this
    // moment.
    AccountManager::Instance()->GetFriendsList(WhileAlive(this, [this](const WebAnswer&) {
        for (const MultiplayerUser& user : AccountManager::Instance()->Friends()) {
            if (!FindCell(user._id)) {
                friendCells.emplace_back(MakeCell(user, SocialCellState::Friend));
            }
        }
        UpdateAllPositions();
        // Only now, since the request is made from the ids in friendCells.
        CheckUsersStatus();
    }));
}

void UniversalScreenSocialMenuCell::CheckUsersStatus() {
    HTTPRequestManager* const server = HTTPRequestManager::Instance();
    std::vector<std::string> ids;
    // Only friends are asked about. Invites and party members are placed without a status.
    std::ranges::transform(friendCells, std::back_inserter(ids), [](const auto& cell) { return cell->Id(); });
    WebRequest request = server->Request("v1/users/active", "POST");
    request.headers["Content-Type"] = "application/json";
    request.body = Json::Serialize(ids);
    server->Ask(request, WhileAlive(this, [this](const WebAnswer& answer) {
                    const auto states = Json::Deserialize<std::vector<StatusUserMessage>>(answer.body);
                    // An unreadable answer counts as an empty one, and whoever isn't named in an
                    // answer keeps the status known before.
                    for (const StatusUserMessage& status : states.value_or(std::vector<StatusUserMessage>())) {
                        currentStatusDictionary[status._id] = status.state;
                    }
                    UpdateAllPositions();
                }));
}

void UniversalScreenSocialMenuCell::StartSearchButton_OnClick() {
    // Forgotten together with its cell. Otherwise the next minute's update would make a row for
    // the old result again.
    foundUser.reset();
    if (foundUserCell) {
        Destroy(&foundUserCell->Owner());
        foundUserCell = nullptr;
    }
    // The old row's place closes now, without waiting for the answer. The reference to the
    // destroyed cell must be empty by then.
    UpdateAllPositions();
    SendFindUserRequest(searchBar->Text());
}

void UniversalScreenSocialMenuCell::SendFindUserRequest(const std::string& username) {
    searchedName = username;
    HTTPRequestManager* const server = HTTPRequestManager::Instance();
    server->Ask(server->Request("v1/users?nickname=" + WebRequest::Escape(username)),
                WhileAlive(this, [this, username](const WebAnswer& answer) {
                    // Answers may overtake each other. When "ab" and then "abc" were searched, a
                    // late answer for "ab" is dropped here and can't replace the newer result.
                    if (username != searchedName) {
                        return;
                    }
                    const auto message = Json::Deserialize<GetMultiplayerUserMessage>(answer.body);
                    if (answer.status != 200 || !message || !message->user) {
                        CustomDebug::LogWarning("User not found on server");
                        return;
                    }
                    foundUser = message->user;
                    InitializeSocialPanel();
                    // Places the new row right away. The call before has also asked for invites
                    // and friends, but their answers come later.
                    UpdateAllPositions();
                }));
}

void UniversalScreenSocialMenuCell::SocialCell_OnInviteApprove(SocialCell* cell) {
    // The event belongs to all social cells, so one that isn't in these lists is left alone, such
    // as a search result.
    if (FindCell(cell->Id()) == cell) {
        MoveCell(cell, friendCells, SocialCellState::Friend);
        // This asks for the friends' statuses too. Until the new friend's status is known,
        // SortFriends hides the row.
        InitializeSocialPanel();
    }
}

void UniversalScreenSocialMenuCell::SocialCell_OnAddToBattleModeActive(SocialCell* cell) {
    // Remembered because this row is treated apart: SortFriends leaves its state alone while the
    // friend is online, and PlaceCells leaves more room beneath it.
    addToBattleFriendCell = cell;
    UpdateAllPositions();
}

void UniversalScreenSocialMenuCell::PellwickNetwork_OnPlayerJoinedToMyParty(const std::string& id) {
    Join(id, SocialCellState::NowInMyParty);
}
void UniversalScreenSocialMenuCell::PellwickNetwork_OnPlayerJoinedToParty(const std::string& id) {
    Join(id, SocialCellState::NowInParty);
}

void UniversalScreenSocialMenuCell::Join(const std::string& id, SocialCellState state) {
    if (SocialCell* const cell = FindCell(id)) {
        // Whoever of the listed people joins, the row that had been opened for an invitation loses
        // its extra room.
        addToBattleFriendCell = nullptr;
        MoveCell(cell, nowInPartyCells, state);
        UpdateAllPositions();
    }
}

void UniversalScreenSocialMenuCell::PellwickNetwork_OnPlayerRevokedFormParty(const std::vector<std::string>& ids) {
    for (const std::string& id : ids) {
        if (SocialCell* const cell = FindCell(id)) {
            MoveCell(cell, friendCells, SocialCellState::Friend);
        }
    }
    // Once for all who left. It also replaces the state Friend, given above, by what is known of
    // each friend's status.
    UpdateAllPositions();
}

void UniversalScreenSocialMenuCell::SortFriends(Cells& online, Cells& offline) {
    for (const Ref<SocialCell>& cell : friendCells) {
        // There are three cases: no entry is not known yet, an entry without a state is offline,
        // and an entry with one is online.
        const auto status = currentStatusDictionary.find(cell->Id());
        const bool isKnown = status != currentStatusDictionary.end();
        cell->Owner().SetActive(isKnown);
        if (!isKnown) {
            continue;
        }
        if (!status->second) {
            offline.push_back(cell);
            cell->SetCachedCellState(SocialCellState::FriendOffline);
            continue;
        }
        online.push_back(cell);
        // Otherwise each refresh would overwrite the state of the row that the player is just
        // using.
        if (cell != addToBattleFriendCell) {
            cell->SetCachedCellState(status->second->IsPlaying() ? SocialCellState::InBattle : SocialCellState::Friend);
        }
    }
}

void UniversalScreenSocialMenuCell::UpdateAllPositions() {
    Cells found, online, offline;
    if (foundUserCell) {
        found = {foundUserCell};
    }
    SortFriends(online, offline);
    // The order of the groups is their order down the screen.
    PlaceCells(*peopleScrollView, {{SocialCellState::SearchResult, found},
                                   {SocialCellState::Invite, inviteCells},
                                   {SocialCellState::NowInParty, nowInPartyCells}});
    PlaceCells(*socialScrollView, {{SocialCellState::Friend, online}, {SocialCellState::FriendOffline, offline}});
    // Last, because placing may have changed both the rows and the scroll offset from which their
    // scale is taken.
    FitCells();
}

// Positions are measured from the middle of the view, so its upper edge is at this value and its
// lower edge at minus this value.
static float EndOf(const SpriteUIScrollView& view) { return Ref(view.Get<TouchArea>())->size.y / 2; }

void UniversalScreenSocialMenuCell::PlaceCells(SpriteUIScrollView& view, const std::vector<Group>& groups) {
    const float end = EndOf(view);
    // This is the upper edge of what comes next. In a view 600 high, with rows of 100 and titles
    // of 60, it starts at 300, a title takes it to 240, and the first row is centred at 190.
    float y = end;
    for (const auto& [title, cells] : groups) {
        // An empty group takes no room, not even for its title.
        y -= cells.empty() ? 0 : cellGroupsOffset;
        for (const Ref<SocialCell>& cell : cells) {
            cell->GetTransform().SetParent(view.contentContainer, false);
            cell->GetTransform().SetLocalPosition({0, y - cellsInterval / 2, 0});
            // Switched off for the others as well, since a row that was first before may have
            // moved down.
            cell->EnableTitleByState(cell == cells.front(), title);
            y -= cellsInterval + (cell == addToBattleFriendCell ? cellGroupsOffset : 0);
        }
    }
    // How far the list can scroll. In the same view one group of eight rows ends at 300 - 60 - 800
    // = -560, so 260 is left below the edge. A list that fits gives 0.
    view.contentLength = std::max(-end - y, 0.0f);
    // When rows have gone, a list scrolled to its end is pulled back instead of showing emptiness.
    view.SetContentOffsetValue(std::min(view.ContentOffsetValue(), view.contentLength));
}

void UniversalScreenSocialMenuCell::FitCells() {
    for (const Ref<SpriteUIScrollView>& view : {socialScrollView, peopleScrollView}) {
        const float end = EndOf(*view);
        for (Transform* const cell : view->contentContainer->Children()) {
            const float y = cell->LocalPosition().y + view->ContentOffsetValue();
            // With the same numbers a row is full size up to y = 190 and half size at 245, as 55 /
            // 110. At the lower end it is half size at -275, as 25 / 50. Beyond the edges it
            // shrinks to nothing. The interval is a divisor and must be above zero.
            const float room = std::min((end - y) / (cellsInterval / 2 + cellGroupsOffset),  // also for a title
                                        (end + y) / (cellsInterval / 2));
            const float scale = std::clamp(room, 0.0f, 1.0f);
            cell->SetLocalScale({scale, scale, 1});
        }
    }
}
