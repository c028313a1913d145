#pragma once

#include "EffectType.h"
#include "GUIPopup.h"
#include "SpriteTextMesh.h"

enum class SocialPopupType {
    None = 0,
    Facebook = 0,  // has no content
    Instagram = 1,
    Invite = 2,
    Like = 3,
    Comment = 4,
    Subscribe = 5,
    InstagramFirst = 6,
    InstagramSecond = 7,
};

// Rewards the player for bringing friends, and for following the game in social networks. Who shows it says at once
// what it is for:
//
//     GUIManager::ShowPopup<SocialPopup>(PopupType::SocialPopup)->InitPopup(SocialPopupType::Invite);
class SocialPopup : public GUIPopup {
public:
    // What there is to see for one purpose, and its button.
    struct Content {
        void Describe(Fields& fields) { FIELDS(cell, button); }

        Ref<SceneObject> cell;
        Ref<SpriteUIItem> button;
    };

    void Describe(Fields& fields);

    Content invite, like, comment, subscribe;
    Ref<SpriteTextMesh> inviteCoinsTextMesh;
    Ref<SpriteTextMesh> inviteGemsTextMesh;
    Ref<Transform> effectRoot;
    std::string photoNetwork;  // the address before an account's name
    std::string firstAccount;
    std::string secondAccount;

    void InitPopup(SocialPopupType type);

protected:
    void OnEnable() override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;
    void CloseButton_OnClick() override;

private:
    void SetPopupState(SocialPopupType type);
    void InitInvitePopup();
    void InitInstagramPopup();
    void InitSubscribePopup();
    void Invite();
    void RewardInvitation();
    void Subscribe();
    void ProcessOnClick();
    void ReturnEffect();

    SocialPopupType currentPopuptType = SocialPopupType::None;
    std::function<void()> handler;  // what the button of the content does
    Ref<SceneObject> effect;
};
