/*
 * Lays the slots out in rows and fits the panel's height, and with it the end of the slide, to the
 * number of rows.
 */
#include "WeaponsGrid.h"

COMPONENT(WeaponsGrid);

void WeaponsGrid::Describe(Fields& fields) {
    WeaponsBar::Describe(fields);
    FIELDS(weaponsInRowCountHorizontal, rowCount, slotWidth, margin, panel);
}

Vector2 WeaponsGrid::PlaceOfSlot(size_t index) const {
    const auto [row, column] = std::div(static_cast<int>(index), weaponsInRowCountHorizontal);
    // With four in a row, index 5 is in row 1, column 1.
    return Vector2(slotWidth + slotInterval, -slotHeight - slotInterval) * Vector2(column, row);
}

void WeaponsGrid::MakeRoomFor(size_t count) {
    // No weapons still give one row.
    const size_t last = std::max(count, size_t{1}) - 1;
    panel->size.y = slotHeight + 2 * slotInterval - PlaceOfSlot(last).y;
    weaponsBarTweenHorizontal->endPosition = {0, panel->size.y + margin, 0};
}
