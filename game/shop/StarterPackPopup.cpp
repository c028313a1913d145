/*
 * Shows the starter pack with its rewards and a countdown to the end of the offer. ProposalPopups
 * decides through the rule registered here whether to open it. Start fills in the rewards once,
 * LateUpdate keeps the countdown current, and showing and hiding leave marks in ProgressManager.
 */
#include "StarterPackPopup.h"

#include "EffectManager.h"
#include "GUIManager.h"
#include "KxStoreManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ProposalPopups.h"
#include "StarterPackStoreItem.h"

COMPONENT(StarterPackPopup);

static const BeforeFirstScene CONNECT([] {
    // The first function tells whether the popup may come, the second opens it.
    ProposalPopups::rules[ProposalPopupType::Starter] = {
        [] { return ProposalManager::Instance()->IsStarterPackPopupAvailable(); },
        [] { GUIManager::ShowPopup(PopupType::StarterPack); }};
});

void StarterPackPopup::Describe(Fields& fields) {
    GUIShopPopup::Describe(fields);
    FIELDS(timer, timerText, coinsReward, gemsReward, chestsReward, pictureWithChests, pictureWithoutChests, leftRoot,
           rightRoot);
}

void StarterPackPopup::Start() {
    EffectManager::Instance()->PlayEffectWith(EffectType::LeftStarterPack, leftRoot, false);
    EffectManager::Instance()->PlayEffectWith(EffectType::RightStarterPack, rightRoot, false);
    // The popup needs at least one entry in items, and the first must hold the pack. With another
    // kind of item the texts and pictures stay as they were.
    if (const auto* const pack = dynamic_cast<StarterPackStoreItem*>(items.front()->Item())) {
        coinsReward->text = std::to_string(pack->coinsReward);
        gemsReward->text = std::to_string(pack->gemsReward);
        // A pack with 3 chests shows "3" followed by the localised description.
        chestsReward->text =
            fmt::format("{} {}", pack->numberOfChests,
                        LocalisationManager::LocalizedStringOrSource("ui.screen.shop.starterpack.chests.description1"));
        // They are for those who pay money.
        const bool hasChests = !KxStoreManager::SkipInDevelopment();
        chestsReward->Owner().SetActive(hasChests);
        // Exactly one of the two pictures is active, in step with the chest text.
        pictureWithChests->SetActive(hasChests);
        pictureWithoutChests->SetActive(!hasChests);
    }
}

void StarterPackPopup::LateUpdate() {
    // Both times must be on the offset clock, or the countdown would be shifted by the offset.
    const TimeSpan left =
        ProgressManager::Instance()->PopupStarterPackTimerEnd() - ProposalManager::DateTimeNowWithOffSet();
    // Hidden at exactly zero as well as after the end, when the difference is negative.
    timer->SetActive(left > TimeSpan());
    timerText->text = ProposalManager::Instance()->GetProposalTimeString(left);
}

void StarterPackPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    ProgressManager& progress = *ProgressManager::Instance();
    if (!progress.IsShowFirstPopupStarterPack()) {
        // Saved before the event is raised, so the event comes only with the first showing.
        progress.SetIsShowFirstPopupStarterPack(true);
        ShowFirstStarterPackPopup();
    }
    GUIShopPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void StarterPackPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    // The date is that of the latest closing, taken as the hiding begins.
    ProgressManager::Instance()->SetLastPopupStarterPackDate(ProposalManager::DateTimeNowWithOffSet());
    GUIShopPopup::BeginHide(std::move(onFinished), immediately, delay);
}
