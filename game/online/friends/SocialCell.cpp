/*
 * Shows one player in the social list and changes the row's look with its state. Init stores the
 * player and then sets the state; SetCachedCellState does the rest, choosing the sprite, colours,
 * visible parts and size. The buttons either change the state, ask AccountManager for something,
 * or raise a static event for listeners elsewhere.
 */
#include "SocialCell.h"

#include <numeric>

#include "AccountManager.h"
#include "SceneObjectExtension.h"
#include "Time.h"
#include "WhileAlive.h"

COMPONENT(SocialCell);

void SocialCell::Describe(Fields& fields) {
    FIELDS(titles, parts, userNickname, face, faces, regularTextColor, inPartyTextColor, initialScaleTween,
           cellRegularObject, cellAddToBattleObject, cellBackSprite, cellRegularDimensions, cellAddToBattleDimensions,
           backSpriteCurve, backSpriteDuration, sendInviteButton, approveInviteButton, addToBattleButton,
           sendInviteToPartyButton);
}

void SocialCell::OnEnable() {
    Listen(sendInviteButton->OnClick, &SocialCell::SendInviteButton_OnClick);
    Listen(approveInviteButton->OnClick, &SocialCell::ApproveInviteButton_OnClick);
    Listen(addToBattleButton->OnClick, &SocialCell::AddToBattleButton_OnClick);
    Listen(sendInviteToPartyButton->OnClick, &SocialCell::SendInviteToPartyButton_OnClick);
}

void SocialCell::Init(const MultiplayerUser& user, SocialCellState state, const std::string& inviteId) {
    cachedUserInfo = user;
    cachedInviteId = inviteId;
    for (const Ref<SpriteTextMesh>& label : userNickname) {
        label->text = user.nickname_KESTRA;
    }
    if (!faces.empty()) {
        // The sum of the id's characters chooses the face, so an id gets the same one as long as
        // the list keeps its length and order. With four faces, "ab" gives 97 + 98 = 195, and 195
        // % 4 = 3 is the last of them.
        face->SetSprite(faces[std::accumulate(user._id.begin(), user._id.end(), 0u) % faces.size()]);
    }
    // Has to come after the user is stored, because the state decides by Id() whether the invite
    // button is shown.
    SetCachedCellState(state);
    initialScaleTween->SetEnabled(true);
}

void SocialCell::EnableTitleByState(bool show, SocialCellState state) {
    // None stands for no title at all.
    ShowOnly(show ? state : SocialCellState::None, titles);
}

void SocialCell::SetCachedCellState(SocialCellState state) {
    // Setting the same state again does nothing, so neither the resizing nor
    // OnAddToBattleModeActive starts anew.
    if (state == cachedCellState) {
        return;
    }
    cachedCellState = state;
    const bool isInParty = state == SocialCellState::NowInMyParty || state == SocialCellState::NowInParty;
    const bool isChoosing = state == SocialCellState::AddToBattle;
    cellBackSprite->SetSprite(isInParty ? "pad_friend_in_party" : "pad_friend");
    for (const Ref<SpriteTextMesh>& label : userNickname) {
        label->color = isInParty ? inPartyTextColor : regularTextColor;
    }
    ShowOnly(state, parts);
    // Nobody invites himself.
    sendInviteButton->Owner().SetActive(Id() != AccountManager::Instance()->User()._id);

    cellRegularObject->SetActive(!isChoosing);
    cellAddToBattleObject->Owner().SetActive(isChoosing);
    const Vector2 size = isChoosing ? cellAddToBattleDimensions : cellRegularDimensions;
    // A resize that is still running would write its own size in each frame and fight with the new
    // one.
    StopRoutine(resizing);
    if (Owner().IsActiveInHierarchy()) {
        resizing = StartRoutine(ResizeBack(size));
    } else {
        // A row that isn't active starts no routine and takes its final size at once.
        cellBackSprite->size = size;
    }
    if (isChoosing) {
        cellAddToBattleObject->HideImmediately();
        cellAddToBattleObject->Show({}, false, backSpriteDuration / 2);
        // Raised last, so that listeners find the new state and the battle choice already in
        // place. The size may still be changing.
        OnAddToBattleModeActive(this);
    }
}

Routine SocialCell::ResizeBack(Vector2 size) {
    // Starts from the size of this moment, so a resize that was interrupted halfway goes on
    // without a jump.
    const Vector2 from = cellBackSprite->size;
    // With a duration of 0 the loop is skipped, which also avoids the division by zero. The same
    // goes for a row that already has its size.
    for (float time = 0; time < backSpriteDuration && from != size; time += Time::Delta()) {
        // The curve gives the share of the way: from a height of 100 to 160, a value of 0.5 makes
        // 130.
        cellBackSprite->size = from + backSpriteCurve.Evaluate(time / backSpriteDuration) * (size - from);
        co_await NextFrame();
    }
    // Sets the exact size, as the last frame rarely falls on the end of the curve.
    cellBackSprite->size = size;
}

void SocialCell::SendInviteButton_OnClick() {
    // The answer may come after the row is gone; WhileAlive keeps the callback from touching it
    // then. The button stays until the answer is there.
    AccountManager::Instance()->SendInviteToFriends(Id(), WhileAlive(this, [this](const WebAnswer&) {
                                                        sendInviteButton->Owner().SetActive(false);
                                                        OnInviteSend();
                                                    }));
}

void SocialCell::ApproveInviteButton_OnClick() {
    // The state isn't changed here. Listeners get the row itself and decide what becomes of it.
    AccountManager::Instance()->ApproveInviteByUser(
        cachedInviteId, WhileAlive(this, [this](const WebAnswer&) { OnInviteApproved(this); }));
}
