/*
 * Checks the rewards for inviting friends and for subscribing, as given by the social popup. Open
 * shows the popup and turns it into one of its kinds; the tests then tap its button and, for
 * invitations, answer in place of the phone through the callbacks that the scripted library has
 * collected. What was earned is read from ProgressManager.
 */
#include "PopupType.h"
#include "ProgressManager.h"
#include "ScriptedLibrary.h"
#include "SocialPopup.h"
#include "WebRequest.h"
#include "WholeGame.h"

namespace {

class SocialTest : public WholeGame {
protected:
    void SetUp() override {
        WholeGame::SetUp();
        CustomPrefs::SetInt("Battles", 3);
        StartGame();
        Run(1);
    }
    void TearDown() override { WebRequest::SetNetworkReachable(std::nullopt); }

    SocialPopup& Open(SocialPopupType type) {
        SocialPopup* const popup = GUIManager::ShowPopup<SocialPopup>(PopupType::SocialPopup);
        // The popup type is the same for all kinds, so it has to be told which one it is before
        // the first frame runs.
        popup->InitPopup(type);
        Run(0.5f);
        return *popup;
    }

    ScriptedLibrary phone;
};

TEST_F(SocialTest, OnlyAnInvitationThatWasSentIsRewarded) {
    const ProgressManager& progress = *ProgressManager::Instance();
    const int coins = progress.Coins(), gems = progress.Gems();
    const struct {
        bool isReachable;
        int answer;  // of the phone's sheet: the place of the callback
        int invites;
    } CASES[] = {{false, -1, 0}, {true, 2, 0}, {true, 0, 1}};
    // The cases build on each other, and only the last one is rewarded, so invites is also the
    // total: 0, 0, then 1 with 300 coins and 5 gems.
    for (const auto& [isReachable, answer, invites] : CASES) {
        WebRequest::SetNetworkReachable(isReachable);
        SocialPopup& popup = Open(SocialPopupType::Invite);
        Tap(popup.invite.button);
        // Asking for the name creates an empty list if nothing was shared, so this is also valid
        // without a network, where the answer of -1 is never used.
        auto& callbacks = phone.callbacks["KxSharingManagerShare"];
        EXPECT_EQ(!callbacks.empty(), isReachable);
        if (isReachable) {
            callbacks.at(static_cast<size_t>(answer))({std::string("somebody")});
            // Emptied, so that the next case finds just the callbacks of its own tap.
            callbacks.clear();
        }
        Run(1);
        EXPECT_EQ(progress.InvitesCount(), invites);
        EXPECT_EQ(progress.Coins(), coins + 300 * invites);
        EXPECT_EQ(progress.Gems(), gems + 5 * invites);
        EXPECT_EQ(GUIManager::ActivePopup() == nullptr, invites > 0) << "it stays open for another try";
    }
}

TEST_F(SocialTest, TheEffectOfASubscriptionGoesWithThePopup) {
    SocialPopup& popup = Open(SocialPopupType::InstagramFirst);
    popup.InitPopup(SocialPopupType::InstagramSecond);
    // Two kinds were set up on the same popup, but the effect of the first must not remain beside
    // that of the second.
    EXPECT_EQ(popup.effectRoot->Children().size(), 1u);
    Tap(popup.closeButton);
    Run(0.5f);
    EXPECT_TRUE(popup.effectRoot->Children().empty());
}

TEST_F(SocialTest, ASubscriptionIsRewardedOnce) {
    SocialPopup& popup = Open(SocialPopupType::InstagramFirst);
    ProgressManager& progress = *ProgressManager::Instance();
    Tap(popup.subscribe.button);
    EXPECT_TRUE(progress.IsSubscribedFirstInstagram());
    // The flag is taken back by hand. If the second tap were rewarded again, it would be set once
    // more.
    progress.SetIsSubscribedFirstInstagram(false);
    Tap(popup.subscribe.button);
    EXPECT_FALSE(progress.IsSubscribedFirstInstagram());
}

}  // namespace
