#pragma once

#include "FriendMessages.h"
#include "GUIControl.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "TweenScale.h"

enum class SocialCellState {
    None = 0,
    SearchResult = 1,
    SearchResultAlreadyInFriends = 2,
    Invite = 3,
    Friend = 4,
    AddToBattle = 5,
    NowInMyParty = 6,
    NowInParty = 7,
    FriendOffline = 8,
    InBattle = 9
};

// One player in the list of friends.
class SocialCell : public Component {
public:
    void Describe(Fields& fields);

    std::map<SocialCellState, Ref<SceneObject>> titles;  // above the first row of a group
    std::map<SocialCellState, Ref<SceneObject>> parts;   // what only a row in that state shows
    std::vector<Ref<SpriteTextMesh>> userNickname;
    Ref<Sprite> face;
    std::vector<std::string> faces;  // each player always has the same one
    Color regularTextColor;
    Color inPartyTextColor;
    Ref<TweenScale> initialScaleTween;

    // A friend who can be taken along into a battle has a larger row, with a choice of battles.
    Ref<SceneObject> cellRegularObject;
    Ref<GUIControl> cellAddToBattleObject;
    Ref<Sprite> cellBackSprite;
    Vector2 cellRegularDimensions{0.0f};
    Vector2 cellAddToBattleDimensions{0.0f};
    Curve backSpriteCurve;
    float backSpriteDuration = 0;  // seconds from one size to the other

    Ref<SpriteUIItem> sendInviteButton;
    Ref<SpriteUIItem> approveInviteButton;
    Ref<SpriteUIItem> addToBattleButton;
    Ref<SpriteUIItem> sendInviteToPartyButton;

    static inline Event<> OnInviteSend;
    static inline Event<SocialCell*> OnInviteApproved;
    static inline Event<SocialCell*> OnAddToBattleModeActive;
    static inline Event<const std::string&> OnPartyEvent;  // the player with that id shall come along

    void Init(const MultiplayerUser& user, SocialCellState state, const std::string& inviteId = {});
    const std::string& Id() const { return cachedUserInfo._id; }
    SocialCellState CachedCellState() const { return cachedCellState; }
    void SetCachedCellState(SocialCellState state);
    void EnableTitleByState(bool show, SocialCellState state);

protected:
    void OnEnable() override;

private:
    void SendInviteButton_OnClick();
    void ApproveInviteButton_OnClick();
    void AddToBattleButton_OnClick() { SetCachedCellState(SocialCellState::AddToBattle); }
    void SendInviteToPartyButton_OnClick() { OnPartyEvent(Id()); }
    Routine ResizeBack(Vector2 size);

    SocialCellState cachedCellState = SocialCellState::None;
    MultiplayerUser cachedUserInfo;
    std::string cachedInviteId;
    RoutineHandle resizing;
};
