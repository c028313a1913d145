/*
 * Translates between the scroll offset and the index of a tank, with one empty place per tank as a
 * target to scroll to. Dragging reports the nearest tank through the event, while a choice made
 * elsewhere scrolls there in silence. InitializeGarageTanks has to run first, as the other steps
 * rely on its places and length.
 */
#include "GarageTanksScrollView.h"

COMPONENT(GarageTanksScrollView);

void GarageTanksScrollView::Describe(Fields& fields) {
    SpriteUIScrollView::Describe(fields);
    FIELDS(cellsInterval);
}

void GarageTanksScrollView::OnEnable() {
    SpriteUIScrollView::OnEnable();
    Listen(backgroundBtn->OnDown, &GarageTanksScrollView::BackgroundBtn_OnDown);
    Listen(OnContentPositionChange, &GarageTanksScrollView::ContentPositionChanged);
}

void GarageTanksScrollView::InitializeGarageTanks(size_t count, size_t selected) {
    for (size_t i = 0; i < count; ++i) {
        SceneObject* const place = SceneObject::Create("Tank", contentContainer);
        place->GetTransform().SetLocalPosition({static_cast<float>(i) * cellsInterval, 0, 0});
    }
    // Three tanks at an interval of 700 span 1400. The count is unsigned, so it has to be at least
    // 1.
    contentLength = static_cast<float>(count - 1) * cellsInterval;
    // Set before the offset, so that a position change caused by the next line finds the same
    // index and reports nothing.
    selectedTank = selected;
    SetContentOffsetValue(-static_cast<float>(selected) * cellsInterval);
}

void GarageTanksScrollView::ContentPositionChanged() {
    // The offset is negative to the right: -1500 at 700 gives 2.14, which rounds to tank 2. The
    // clamp keeps a pull beyond either end on the first or last tank.
    const float place = std::clamp(-ContentOffsetValue() / cellsInterval, 0.0f, contentLength / cellsInterval);
    const auto nearest = static_cast<size_t>(std::lround(place));
    // With the flag off, the exchange is skipped as well, so selectedTank keeps the target while
    // others pass by.
    if (IsNeedChooseSnappedSlot && std::exchange(selectedTank, nearest) != nearest) {
        OnSelectedTankChanged(nearest);
    }
}

void GarageTanksScrollView::MoveOnSlotClick(size_t tank) {
    constexpr float VELOCITY = 20;
    if (std::exchange(selectedTank, tank) != tank) {
        // Stays off after the arrival too, until the player presses the background again.
        IsNeedChooseSnappedSlot = false;
        ScrollTo(*contentContainer->Children()[tank], VELOCITY);
    }
}
