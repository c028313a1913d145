/*
 * Keeps a row of tank cells in catalogue order and turns the scroll position into the menu's
 * centred tank. Whether the content moves by finger, arrow or Centre, OnContentPositionChange
 * finds the nearest index, and SetCurrentIndex passes a new one on to the selection, the garage
 * and the listeners of OnTankChanged. When the finger lifts, a delayed task scrolls the nearest
 * cell to the exact middle. Begin must build the cells before anything asks for one, because
 * lookups index straight into them.
 */
#include "TankCarousel.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "GarageBackground.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "Retina.h"

COMPONENT(TankCarousel);

static constexpr float SCROLL_ITEM_SIZE = 132;  // designers' pixels from one cell to the next
static constexpr float SCROLL_VELOCITY = 20;
static constexpr int VISIBLE_NEIGHBOURS = 2;
static constexpr float APPEARANCE_DELAY = 0.2f;  // seconds until the cells pop up

static float ScrollItemSize() { return SCROLL_ITEM_SIZE * Retina::Multiplier(); }
static const std::vector<GUITank>& Tanks() { return ContentManager::Instance()->allTanks; }

void TankCarousel::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(scrollItemTemplate, scrollContentRoot, selectTankScrollView, scrollUIItem, leftScrollUIItem,
           rightScrollUIItem, timeWaitForSetCurrentIremActive);
}

TankCarousel& TankCarousel::In(const MainMenuScreen& menu) { return *menu.GetInChildren<TankCarousel>(true); }

void TankCarousel::OnEnable() {
    Listen(selectTankScrollView->OnContentPositionChange, &TankCarousel::OnContentPositionChange);
    Listen(scrollUIItem->OnDown, &TankCarousel::ScrollUIItem_OnDown);
    Listen(scrollUIItem->OnUp, &TankCarousel::ScrollUIItem_OnUp);
    Listen(leftScrollUIItem->OnClick, &TankCarousel::LeftScrollUIItem_OnClick);
    Listen(rightScrollUIItem->OnClick, &TankCarousel::RightScrollUIItem_OnClick);
}

void TankCarousel::Begin() {
    // The distance from first to last cell, so 5 tanks make 4 steps: 528 at a multiplier of 1.
    selectTankScrollView->contentLength = static_cast<float>(Tanks().size() - 1) * ScrollItemSize();
    for (const GUITank& tank : Tanks()) {
        TankScrollItem* const cell = Clone(scrollItemTemplate, scrollContentRoot);
        cell->GetTransform().SetLocalPosition({static_cast<float>(scrollContentItems.size()) * ScrollItemSize(), 0, 0});
        cell->Init(tank);
        scrollContentItems.push_back(cell);
    }
    RefreshCells();
    // The index goes from -1 to the current tank, which tells the garage and the listeners but
    // makes no click.
    Centre(LevelManager::Instance()->CurrentTankType());
}

void TankCarousel::Enter(MainMenuState) {
    RefreshCells();
    for (const TankScrollItem* const cell : scrollContentItems) {
        // Hidden first, so that the cells pop up again even if they were still visible from the
        // last time.
        cell->control->HideImmediately();
        cell->control->Show({}, false, APPEARANCE_DELAY);
    }
}

// What comes next is about the tank that was in the middle: none may follow it there.
void TankCarousel::Leave(MainMenuState) {
    // A task left running would scroll after the panel is gone. The scroll view is stopped next,
    // or its movement would undo the centring.
    Scheduler::UnscheduleTask(std::exchange(scrollToCurrentItemScheduler, {}));
    selectTankScrollView->Stop();
    Centre(Selection().centredTank);
}

// An unknown tank is the first one.
int TankCarousel::IndexOf(TankType tankType) {
    const auto found = std::ranges::find(Tanks(), tankType, &GUITank::type);
    return found == Tanks().end() ? 0 : static_cast<int>(found - Tanks().begin());
}

TankScrollItem* TankCarousel::Cell(TankType tankType) const {
    return scrollContentItems[static_cast<size_t>(IndexOf(tankType))];
}

void TankCarousel::RefreshCells() {
    const ContentManager& content = *ContentManager::Instance();
    const bool isTournament = Selection().levelType == LevelType::LevelTournament;
    const TankType firstChoice = LevelManager::Instance()->currentSessionTankTypeLeftPlayer;
    for (size_t i = 0; i < scrollContentItems.size(); ++i) {
        const TankType tankType = Tanks()[i].type;
        TankScrollItem& cell = *scrollContentItems[i];
        // A used tank gets the locked icon as well as its label, though the player owns it.
        const bool isUsed = isTournament && content.IsUsedInTournamentTank(tankType);
        cell.usedLabel->Owner().SetActive(isUsed);
        cell.ShowIcon(!isUsed && content.IsAvailableTankForPlay(tankType));
        cell.ShowMarkers(Selection(), tankType == firstChoice);
    }
    // ShowMarkers set the markers back to full size; this gives those that follow the middle their
    // proper scale again.
    PlaceCells();
}

void TankCarousel::ShowLight(TankType tankType) {
    for (size_t i = 0; i < scrollContentItems.size(); ++i) {
        scrollContentItems[i]->tutorialSelectTankEffect->SetActive(Tanks()[i].type == tankType);
    }
}

void TankCarousel::Centre(TankType tankType) {
    // Moving the root by the cell's negated position brings that cell to 0: cell 2 at 264 needs
    // the root at -264.
    scrollContentRoot->SetLocalPosition(-Cell(tankType)->GetTransform().LocalPosition());
    OnContentPositionChange();
}

void TankCarousel::ScrollUIItem_OnDown() { Scheduler::UnscheduleTask(std::exchange(scrollToCurrentItemScheduler, {})); }

void TankCarousel::ScrollUIItem_OnUp() {
    // Only one task may wait, or an earlier one would cut the new delay short.
    Scheduler::UnscheduleTask(scrollToCurrentItemScheduler);
    scrollToCurrentItemScheduler =
        Scheduler::CallMethodWithDelay(this, &TankCarousel::FinishSwipe, timeWaitForSetCurrentIremActive);
}

void TankCarousel::FinishSwipe() {
    // Emptied whether the delay ran out or TankChoice called early, since IsSwipePending judges by
    // this handle.
    Scheduler::UnscheduleTask(std::exchange(scrollToCurrentItemScheduler, {}));
    ScrollTo(currentIndex);
}

void TankCarousel::ScrollTo(int index) {
    // The arrows ask for one before the first or one after the last at the ends, and that does
    // nothing.
    if (index >= 0 && index < static_cast<int>(scrollContentItems.size())) {
        selectTankScrollView->ScrollTo(scrollContentItems[static_cast<size_t>(index)]->GetTransform(), SCROLL_VELOCITY);
    }
}

void TankCarousel::OnContentPositionChange() {
    // The half makes the cast below round to the nearest cell: a root at -200 with cells of 132
    // gives 2.02, so 2. Pulling past an end is caught by the clamp.
    const float cells = 0.5f - scrollContentRoot->LocalPosition().x / ScrollItemSize();
    SetCurrentIndex(std::clamp(static_cast<int>(cells), 0, static_cast<int>(scrollContentItems.size()) - 1));
    PlaceCells();
}

void TankCarousel::PlaceCells() {
    for (TankScrollItem* const cell : scrollContentItems) {
        const float place = cell->GetTransform().LocalPosition().x + scrollContentRoot->LocalPosition().x;
        cell->SetDistance(std::abs(place) / ScrollItemSize());
    }
}

void TankCarousel::SetCurrentIndex(int index) {
    // Many movements stay within one cell; the work below is for a real change.
    if (index == currentIndex) {
        return;
    }
    if (std::exchange(currentIndex, index) >= 0) {
        AudioManager::Instance()->PlayAudioWithKey("SCROLL_POSITION_CLICK");
    }
    for (int i = 0; i < static_cast<int>(scrollContentItems.size()); ++i) {
        // Three or more cells away the scale is already 0, so switching a cell off is not seen.
        scrollContentItems[static_cast<size_t>(i)]->Owner().SetActive(std::abs(i - index) <= VISIBLE_NEIGHBOURS);
    }
    // Set before the event, because listeners such as TankButtons and BuyTankLesson read the
    // selection, not just the argument.
    Selection().centredTank = Tanks()[static_cast<size_t>(index)].type;
    if (auto* const garage = Owner().GetWorld().FindFirst<GarageBackground>()) {
        garage->ChangeSelectedTank(index);
    }
    MainMenuScreen::OnTankChanged(Selection().centredTank);
}
