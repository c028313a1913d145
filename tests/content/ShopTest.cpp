/*
 * Plays through the ways in which the shop and its popups sell, reward and advertise, in the whole
 * game. The fixture starts the game with a reachable network and attaches a scripted store
 * afterwards, in which a purchase is completed when the test calls Sell. Most checks then open the
 * chest shop or a popup, tap a button and compare what is on the screen with what ProgressManager
 * has booked. The store, the network and the clock are static state, so TearDown puts them back.
 */
#include "AdvertisingManager.h"
#include "AudioManager.h"
#include "ChestShopScreen.h"
#include "FirstLaunchMembershipPopup.h"
#include "GUIShopBuyButton.h"
#include "GUIShopPopup.h"
#include "KxTapjoyManager.h"
#include "MoneyCounter.h"
#include "OfferWallRewardPopup.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ScriptedLibrary.h"
#include "ScriptedStore.h"
#include "ShopManager.h"
#include "StarterPackStoreItem.h"
#include "WebRequest.h"
#include "WholeGame.h"

namespace {

// The shop as players get it where a store is attached.
class ShopTest : public WholeGame {
protected:
    using Names = std::vector<std::string>;

    void SetUp() override {
        WholeGame::SetUp();
        WebRequest::SetNetworkReachable(true);
        CustomPrefs::SetInt("Battles", 6);
        StartGame();
        Run(3);
        // Attached after the game has started; a test that needs a shop without payment takes it
        // away again.
        KxStoreManager::store = &store;
    }
    void TearDown() override {
        // The pointer is static but the store is a member of the fixture, so it would dangle in
        // the next test if it stayed.
        KxStoreManager::store = nullptr;
        WebRequest::SetNetworkReachable(std::nullopt);
        Clock::Set(std::nullopt);
    }

    void OpenChestShop() {
        // Hiding first makes a second call show the shop anew, which is how the tests see offers
        // change after a purchase or a new time.
        GUIScreenManager::Instance()->HideLayeredScreen(false);
        GUIScreenManager::Instance()->ShowOverlayerScreen(ScreenType::ChestShop);
        Run(3);
    }
    static std::vector<GUIShopBuyButton*> Offers() {
        return GUIScreenManager::Instance()->LayeredScreen()->Owner().GetAllInChildren<GUIShopBuyButton>();
    }
    static Names OfferNames() {
        // Names keep the order in which the buttons are found, and the tests compare that order
        // too.
        Names names;
        for (const GUIShopBuyButton* const button : Offers()) {
            names.push_back(button->currentShopItemID);
        }
        return names;
    }

    ScriptedStore store;
};

TEST_F(ShopTest, OffersGoFromTheChestShopOnceTheyAreBought) {
    KxStoreManager::store = nullptr;
    OpenChestShop();
    EXPECT_EQ(OfferNames(), Names()) << "nobody could be paid";
    KxStoreManager::store = &store;
    OpenChestShop();
    EXPECT_EQ(OfferNames(), (Names{"starterpack", "noads"}));
    // The last offer is bought each time: first noads, which leaves one button, then starterpack,
    // which leaves none.
    for (const size_t left : {1, 0}) {
        const StoreItem& item = *ShopManager::Instance()->GetStoreItemByID(OfferNames().back());
        Offers().back()->Get<SpriteUIItem>()->SimulateClick();
        EXPECT_EQ(store.asked, Names{item.BundleShopItemID()});
        // Cleared so that the next round compares only its own request.
        store.asked.clear();
        // The store reports the sale twice. The coins below must equal one coinsReward, so the
        // second report may not pay the starter pack again.
        store.Sell(item);
        store.Sell(item);
        Run(1);
        EXPECT_EQ(Offers().size(), left);
    }
    const auto& pack = *world->FindFirst<StarterPackStoreItem>();
    EXPECT_EQ(ProgressManager::Instance()->Coins(), pack.coinsReward);
    const auto chests = GUIScreenManager::Instance()->LayeredScreen()->Owner().GetAllInChildren<ChestScrollItem>();
    // The second chest item in the shop shows the number of chests that came with the pack.
    EXPECT_EQ(chests.at(1)->openTextMesh->text, fmt::format("x{} chests", pack.numberOfChests))
        << "they can be opened at once";
    OpenChestShop();
    EXPECT_EQ(OfferNames(), Names());
}

TEST_F(ShopTest, TheStarterPackIsOnOfferForAWhileAndComesBack) {
    const DateTime start = Clock::Now();
    const struct {
        double hours;
        // At 1.6 hours the shop isn't opened again, so the offer has to vanish from a shop that is
        // already on the screen. At 20 hours even a newly opened shop lacks it, and at 26 it is
        // back. So it ends between 1.4 and 1.6 hours and returns between 20 and 26.
        bool opensAgain, isThere;
    } moments[] = {{0, true, true}, {1.4, true, true}, {1.6, false, false}, {20, true, false}, {26, true, true}};
    for (const auto& [hours, opensAgain, isThere] : moments) {
        Clock::Set(start + TimeSpan::FromHours(hours));
        if (opensAgain) {
            OpenChestShop();
        }
        Run(1);
        EXPECT_EQ(OfferNames(), isThere ? (Names{"starterpack", "noads"}) : Names{"noads"}) << hours;
    }
}

TEST_F(ShopTest, GemsOfTheOfferWallCanBeClaimedUntilTheyArePaid) {
    ScriptedLibrary phone;
    KxTapjoyManager::SetUserConsent(true);
    KxTapjoyManager::Initialize();
    AdvertisingManager::OnOfferwallRewardReady(125);
    Run(1);
    const auto& popup = dynamic_cast<OfferWallRewardPopup&>(*GUIManager::ActivePopup());
    const SceneObject& wayOut = popup.closeButton->Owner();
    EXPECT_EQ(popup.rewardTextMesh->text, "+125");
    EXPECT_FALSE(wayOut.IsActive());

    // Neither claim can succeed: the first has no network, the second has one but no content has
    // been reported yet. Both have to explain themselves in an additional popup and leave the
    // close button active.
    for (const bool isReachable : {false, true}) {
        WebRequest::SetNetworkReachable(isReachable);
        Tap(popup.claimButton);
        EXPECT_TRUE(GUIPopupManager::Instance()->AdditionalPopup());
        EXPECT_TRUE(wayOut.IsActive()) << "he may come back later";
        // Taken away at once, so that the next claim has to bring its own message.
        GUIPopupManager::Instance()->AdditionalPopup()->HideImmediately();
    }
    // Now the library reports content for the placement, and from here on a claim is passed on to
    // it.
    phone.callbacks["KxTapjoySetContentForPlacementCallbacks"].front()({true});
    // Forgets the calls of the setup, so that the two taps below are seen to cause a single
    // request.
    phone.calls.clear();
    Tap(popup.claimButton);
    Tap(popup.claimButton);
    EXPECT_EQ(phone.calls, Names{"KxTapjoySpendCurrency(125)"});
    // The library confirms the spending. The gems are checked after that, not after the tap.
    KxTapjoyManager::OnTapjoySpendCurrency(125);
    Run(1);
    EXPECT_EQ(ProgressManager::Instance()->Gems(), 125);
    EXPECT_FALSE(GUIManager::ActivePopup());
    phone.callbacks["KxTapjoySetContentForPlacementCallbacks"].front()({false});  // other tests have no wall
}

TEST_F(ShopTest, NoWaitingMarkStaysWhenTheAnswerComesLate) {
    GUIManager::ClearPopups();
    Run(1);
    // The first round buys and closes the popup before the store answers. The second opens it
    // again and looks whether the loading animation of the abandoned purchase is still there.
    for (const bool isAnswered : {false, true}) {
        const auto& popup = *GUIManager::ShowPopup<GUIShopPopup>(PopupType::ShopCoinsPopup);
        Run(1);
        EXPECT_FALSE(popup.counter->loadingAnimation->IsActive());
        if (!isAnswered) {
            Tap(popup.counter->items.front()->button);
            EXPECT_TRUE(popup.counter->loadingAnimation->IsActive());
            GUIManager::ClearPopups();
            Run(1);
            // The late answer: the popup that asked for this item has been cleared already.
            store.Sell(*popup.counter->items.front()->Item());
        }
    }
}

TEST_F(ShopTest, NothingBehindARewardAnswers) {
    // Enough coins for a card below, which is what brings up the reward popup.
    ProgressManager::Instance()->SetCoins(1000);
    GUIManager::ClearPopups();
    OpenChestShop();
    const auto& screen = dynamic_cast<ChestShopScreen&>(*GUIScreenManager::Instance()->LayeredScreen());
    Tap(screen.cards.button);
    // Buys the first card that is sold for coins; cards without an active coinsGO are passed over.
    for (const CardShopScrollItem* const card : screen.Owner().GetAllInChildren<CardShopScrollItem>()) {
        if (card->coinsGO->IsActive()) {
            Tap(card->getButton);
            break;
        }
    }
    Run(1.5f);
    // Without this popup the last check would say nothing, so the test stops here if the purchase
    // didn't bring it.
    ASSERT_EQ(GUIManager::AcivePopupType(), PopupType::OpenWeapon);
    // The counter lies on the screen behind the popup. If it took the tap, another popup type
    // would be reported.
    Tap(screen.Owner().GetInChildren<MoneyCounter>());
    EXPECT_EQ(GUIManager::AcivePopupType(), PopupType::OpenWeapon);
}

// Whatever the player has chosen, and however it ends.
TEST_F(ShopTest, AFilmSilencesTheGameOnlyWhileItRuns) {
    AudioManager& audio = *AudioManager::Instance();
    // With the music switched off by choice, the end of the film must bring back the sounds and
    // yet leave the music off.
    audio.SetIsMusicEnabled(false);
    const auto open = [] {
        return GUIManager::ShowPopup<FirstLaunchMembershipPopup>(PopupType::FirstLaunchDiamondMembership);
    };
    // Three ends: the film runs out within 7 seconds, the popups are cleared, or the popup's
    // object is destroyed directly. Each has to give the sounds back.
    const std::function<void()> ends[] = {[&] { Run(7); }, [] { GUIManager::ClearPopups(); },
                                          [&] { DestroyNow(&open()->Owner()); }};
    for (const auto& end : ends) {
        open();
        Run(1);
        EXPECT_FALSE(audio.IsSoundsEnabledCustom());
        // The player's own setting stays on while the film plays; the silence shows in the custom
        // value alone.
        EXPECT_TRUE(audio.IsSoundsEnabled());
        end();
        Run(1);
        EXPECT_TRUE(audio.IsSoundsEnabledCustom());
        EXPECT_FALSE(audio.IsMusicEnabledCustom());
        // Clears what an end may have left open, so that the next round starts without a popup.
        GUIManager::ClearPopups();
        Run(1);
    }
}

TEST_F(ShopTest, EachOfferOfTheFirstLaunchShowsItsButtonsAfterItsFilm) {
    for (const PopupType type :
         {PopupType::FirstLaunchDiamondMembership, PopupType::HalfFirstLaunchDiamondMembership,
          PopupType::FirstLaunchDiamondMembership_B, PopupType::HalfFirstLaunchDiamondMembership_B,
          PopupType::FirstLaunchDiamondMembership_C}) {
        const auto& popup = *GUIManager::ShowPopup<FirstLaunchMembershipPopup>(type);
        // Long enough for the film to be over. The tap then proves that the close button can be
        // reached, because the popup is gone afterwards.
        Run(7);
        Tap(popup.closeButton);
        Run(1);
        EXPECT_FALSE(GUIManager::ActivePopup()) << EnumToText(type);
    }
}

}  // namespace
