/*
 * Lays out one item for each catalogue tank and follows the scroll position with a name and item
 * sizes. Start builds the row once; after that each movement of the content picks the nearest
 * index and tells every item its distance from the middle. Items and catalogue share the same
 * order, so one index serves both.
 */
#include "SelectTankScreen.h"

#include "ContentManager.h"
#include "GameManager.h"

COMPONENT(SelectTankScreen);

static constexpr int VISIBLE_NEIGHBOURS = 2;

void SelectTankScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(scrollItemTemplate, scrollContentRoot, selectTankScrollView, tankNameLabel, backButton, scrollItemSize);
}

void SelectTankScreen::OnEnable() {
    Listen(selectTankScrollView->OnContentPositionChange, &SelectTankScreen::OnContentPositionChange);
    Listen(backButton->OnClick, &SelectTankScreen::BackButton_OnClick);
}

void SelectTankScreen::Start() {
    const ContentManager& content = *ContentManager::Instance();
    for (const GUITank& tank : content.allTanks) {
        TankScrollItem* const item = Clone(scrollItemTemplate, scrollContentRoot);
        item->GetTransform().SetLocalPosition({static_cast<float>(scrollContentItems.size()) * scrollItemSize, 0, 0});
        item->Init(tank);
        item->ShowIcon(content.IsAvailableTankForPlay(tank.type));
        item->ShowMarkers({}, false);
        item->usedLabel->Owner().SetActive(false);
        item->control->ShowImmediately();
        scrollContentItems.push_back(item);
    }
    // The last item can reach the middle but not pass it: 4 tanks at 120 give 360.
    selectTankScrollView->contentLength = static_cast<float>(scrollContentItems.size() - 1) * scrollItemSize;
    // The index is still -1, so this first call also sets the name and hides distant items.
    OnContentPositionChange();
}

void SelectTankScreen::OnContentPositionChange() {
    const float x = scrollContentRoot->LocalPosition().x;
    const int last = static_cast<int>(scrollContentItems.size()) - 1;
    // Adding half rounds to the nearest item: x = -190 at size 120 gives 2.08, so 2, while -170
    // gives 1.92, so 1.
    SetCurrentIndex(std::clamp(static_cast<int>(std::floor(0.5f - x / scrollItemSize)), 0, last));
    for (TankScrollItem* const item : scrollContentItems) {
        item->SetDistance(std::abs(item->GetTransform().LocalPosition().x + x) / scrollItemSize);
    }
}

void SelectTankScreen::SetCurrentIndex(int index) {
    if (std::exchange(currentIndex, index) == index) {
        return;
    }
    tankNameLabel->text = ContentManager::Instance()->allTanks[static_cast<size_t>(index)].tankName;
    for (int i = 0; i < static_cast<int>(scrollContentItems.size()); ++i) {
        // Items further off are at least 2.5 steps away, where SetDistance has already scaled them
        // to 0.
        scrollContentItems[static_cast<size_t>(i)]->Owner().SetActive(std::abs(i - index) <= VISIBLE_NEIGHBOURS);
    }
}

void SelectTankScreen::BackButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Menu); }
