/*
 * Keeps cloned cells in a centred row inside a scroll view. A new cell is placed at once, while a
 * removed one shrinks before the others slide together.
 */
#include "CellRow.h"

#include "Scheduler.h"
#include "ScreenDimensions.h"
#include "TweenPosition.h"
#include "TweenScale.h"

COMPONENT(CellRow);

void CellRow::Describe(Fields& fields) { FIELDS(scrollView, cellWidth); }

void CellRow::Clear() {
    for (const Ref<SceneObject>& cell : std::exchange(cells, {})) {
        Destroy(cell);
    }
}

void CellRow::Remove(SceneObject& cell) {
    constexpr float HIDE_DURATION = 0.15f, CLOSE_DURATION = 0.25f;
    // The cell leaves the list now, so an Arrange during the shrinking already ignores it, though
    // the object lives until the delay ends.
    std::erase(cells, &cell);
    TweenScale::SetScale(cell, {0, 0, 1}, HIDE_DURATION);
    Scheduler::CallMethodWithDelay(
        this,
        [this, cell = Ref(&cell)] {
            Destroy(cell);
            Arrange(CLOSE_DURATION);
        },
        HIDE_DURATION);
}

static void Move(Transform& part, float x, float duration) {
    Vector3 place = part.LocalPosition();
    place.x = x;
    if (duration > 0) {
        TweenPosition::SetPosition(part.Owner(), place, duration);
    } else {
        part.SetLocalPosition(place);
    }
}

void CellRow::Arrange(float duration) {
    const float room = ScreenDimensions::ANDROID_REFERENCE_SCREEN.x;
    const float length = cellWidth * static_cast<float>(cells.size());
    // Centre of the first cell: three cells of width 200 that fit give (200 - 600) / 2 = -200,
    // then 0 and 200. A longer row starts at the window's left edge.
    float x = (cellWidth - std::min(length, room)) / 2;
    for (const Ref<SceneObject>& cell : cells) {
        Move(cell->GetTransform(), x, duration);
        x += cellWidth;
    }
    scrollView->contentLength = std::max(length - room, 1.0f);
    Move(*scrollView->contentContainer, 0, duration);
}
