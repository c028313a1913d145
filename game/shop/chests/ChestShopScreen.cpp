/*
 * Builds the two tabs of the chest shop and keeps them current while the screen is open. Start
 * fills the row of chests in a fixed order, adds the saved cards to the other row and picks the
 * tab to begin with. After that, events from CardsManager rebuild the card cells or update the
 * tabs and the notification mark. Update takes away offers that have run out and rewrites the time
 * until the next cards.
 */
#include "ChestShopScreen.h"

#include "AnalyticsManager.h"
#include "AudioManager.h"
#include "ContentManager.h"
#include "GUIScreenManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "StringExtension.h"

COMPONENT(ChestShopScreen);

void ChestShopScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(chests, cards, activeSprite, inactiveSprite, activeLabelColor, inactiveLabelColor, freeChestCellTemplate,
           chestCellTemplate, cardScrollItemTemplate, offerTemplates, cardsTimerLabel, notificationGO, backButton);
}

void ChestShopScreen::OnEnable() {
    Listen(chests.button->OnClick, &ChestShopScreen::ChestsActivityButton_OnClick);
    Listen(cards.button->OnClick, &ChestShopScreen::CardsActivityButton_OnClick);
    Listen(backButton->OnClick, &ChestShopScreen::BackButton_OnClick);
    Listen(CardsManager::OnNewCardsGenerated, &ChestShopScreen::InitializeCardSlots);
    Listen(CardsManager::OnCardsStatesChanged, &ChestShopScreen::CardsManager_OnCardsStatesChanged);
    Listen(ProgressManager::CoinsUpdate, &ChestShopScreen::ProgressManager_CoinsUpdate);
    Listen(ProgressManager::GemsUpdate, &ChestShopScreen::ProgressManager_GemsUpdate);
    // OnDisable sends the same event with false, so the two calls form a pair.
    MenuEvents::OnChestShopShowing(true);
}

void ChestShopScreen::Start() {
    // The order of the calls is the order in the row: the free chest, then the chests for gems,
    // then the other offers.
    chests.row->Add(freeChestCellTemplate);
    for (const ChestInfo& chest : ContentManager::Instance()->allChestsInfo) {
        chests.row->Add(chestCellTemplate)->Init(chest);
    }
    for (const Ref<ChestShopOffer>& offer : offerTemplates) {
        // The template itself answers here, so an offer that isn't available gets no cell. Only
        // the created cells go into offers, where RemoveOldOffers watches them.
        if (offer->IsAvailable()) {
            offers.emplace_back(chests.row->Add(offer));
        }
    }
    InitializeCardSlots();
    ChangeLayoutersVisibility(!ShouldBeginWithCards());
    // Opening the shop counts as having seen the new cards, whichever tab comes first. The flag
    // must be cleared before the mark is worked out below, which then stays only for a card that
    // can be had for a video.
    CardsManager::Instance()->SetIsCardsNotificationNeeded(false);
    ChangeNotificationLayouterVisibility();
}

// Runs at the start and for each new offer. The row is emptied first, or the new cells would stand
// behind the old ones.
void ChestShopScreen::InitializeCardSlots() {
    cards.row->Clear();
    for (const UpgradeCardInfo& card : CardsManager::Instance()->UpgradeCardInfos()) {
        cards.row->Add(cardScrollItemTemplate)->Init(card);
    }
}

// Who upgrades looks for cards; others see them first when nothing waits among the chests.
bool ChestShopScreen::ShouldBeginWithCards() {
    return MenuEvents::currentMainState == MainMenuState::UpgradeWeapons ||
           ProposalManager::Instance()->ProposalMenuConditionByType(ProposalType::Cards);
}

// Both tabs are set in one go with opposite values, so exactly one content is visible. Calling it
// again with the same value changes nothing.
void ChestShopScreen::ChangeLayoutersVisibility(bool areChestsVisible) {
    const auto show = [this](const Tab& tab, bool isActive) {
        tab.sprite->SetSprite(isActive ? activeSprite : inactiveSprite);
        tab.label->SetColor(isActive ? activeLabelColor : inactiveLabelColor);
        tab.content->SetActive(isActive);
    };
    show(chests, areChestsVisible);
    show(cards, !areChestsVisible);
}

// The mark has two independent reasons: cards not yet seen, or a card that costs only a video. The
// second outlasts a visit to the tab, until no such card is left.
void ChestShopScreen::ChangeNotificationLayouterVisibility() {
    const CardsManager& manager = *CardsManager::Instance();
    notificationGO->SetActive(manager.IsCardsNotificationNeeded() || manager.IsAnyCardByVideo());
}

// The analytics event belongs to the press of the button; beginning with the cards in Start
// doesn't send it.
void ChestShopScreen::CardsActivityButton_OnClick() {
    ChangeLayoutersVisibility(false);
    CardsManager::Instance()->SetIsCardsNotificationNeeded(false);
    ChangeNotificationLayouterVisibility();
    AnalyticsManager::SendEvent(AnalyticsKeys::CARDS_MENU);
}

// Sounds for gains and losses alike, as the argument isn't used.
void ChestShopScreen::ProgressManager_CoinsUpdate(bool) {
    AudioManager::Instance()->PlayAudioWithKey("buyChestByGemsFirst");
}

void ChestShopScreen::ProgressManager_GemsUpdate(int) {
    AudioManager::Instance()->PlayAudioWithKey("buyChestByGemsSecond");
}

void ChestShopScreen::BackButton_OnClick() { GUIScreenManager::Instance()->HideLayeredScreen(true); }

// With the last card, only chests are left to look at.
void ChestShopScreen::CardsManager_OnCardsStatesChanged() {
    // The stored state is enough here, because PaymentOf never turns a card into or out of
    // Claimed. An empty list counts as nothing left and also leads to the chests.
    const bool isAnyLeft = std::ranges::any_of(CardsManager::Instance()->UpgradeCardInfos(),
                                               [](const auto& card) { return card.cardState != CardState::Claimed; });
    if (!isAnyLeft) {
        ChangeLayoutersVisibility(true);
    }
    ChangeNotificationLayouterVisibility();
}

// Removes the cell from the row before its entry is erased from the list, since the entry is what
// leads to the cell.
void ChestShopScreen::RemoveOldOffers() {
    const size_t oldCount = std::erase_if(offers, [this](const Ref<ChestShopOffer>& offer) {
        if (offer->IsAvailable()) {
            return false;
        }
        chests.row->Remove(offer->Owner());
        return true;
    });
    // The chest cells are refreshed only when an offer has gone, not on each Update, because a
    // refresh also replays the appear animation. The free chest isn't among them, as it is no
    // ChestScrollItem.
    if (oldCount > 0) {
        // What was bought may have brought chests.
        for (ChestScrollItem* const cell : Owner().GetAllInChildren<ChestScrollItem>(true)) {
            cell->RefreshCountOfAvailableChests();
        }
    }
}

void ChestShopScreen::Update() {
    RemoveOldOffers();
    cardsTimerLabel->text =
        fmt::format("{} {}", LocalisationManager::LocalizedStringOrSource("ui.screen.chestshop.timer.cards"),
                    GetTimeText(CardsManager::Instance()->CurrentCardsTimerInSeconds()));
}
