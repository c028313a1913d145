/*
 * Lays cells side by side in a scroll view, centred while they fit.
 */
#include "CellRow.h"

#include "ScreenDimensions.h"

COMPONENT(CellRow);

void CellRow::Describe(Fields& fields) { FIELDS(scrollView, cellWidth); }

void CellRow::Clear() {
    for (const Ref<SceneObject>& cell : std::exchange(cells, {})) {
        Destroy(cell);
    }
}

void CellRow::Arrange() {
    const float room = ScreenDimensions::ANDROID_REFERENCE_SCREEN.x;
    const float length = cellWidth * static_cast<float>(cells.size());
    // With room for 600, three cells of 100 start at -100 and end at 100. Ten of them start at
    // -250, so the row begins at the left edge.
    float x = (cellWidth - std::min(length, room)) / 2;
    for (const Ref<SceneObject>& cell : cells) {
        cell->GetTransform().SetLocalPosition({x, 0, 0});
        x += cellWidth;
    }
    // The scrollable length is what sticks out, and at least 1 when everything fits.
    scrollView->contentLength = std::max(length - room, 1.0f);
    scrollView->ResetContentPosition();
}
