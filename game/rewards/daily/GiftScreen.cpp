/*
 * Builds the calendar once, at the start: a cell for each day, laid out in rows around the middle
 * and told whether its day is past, today or ahead.
 */
#include "GiftScreen.h"

COMPONENT(GiftScreen);

void GiftScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(giftTemplate, todayTemplate, rootLayout, blockSize);
}

void GiftScreen::Start() {
    const SequenceFields& sequence = GiftManager::Instance()->GiftSequence();
    const int today = GiftManager::Instance()->CurrentGiftNumber();
    const int count = static_cast<int>(sequence.info.size()), columns = sequence.columnsNum;
    // Column and row of the far corner; half of it is taken off to centre the grid. Seven gifts in
    // five columns give (4, 1), so day 0 sits at (-2, -0.5) blocks, and y is then flipped because
    // rows run downwards.
    const Vector2 last(columns - 1, (count - 1) / columns);
    for (int day = 0; day < count; ++day) {
        const bool isToday = day == today;
        GiftCell* const cell = Clone(isToday ? todayTemplate : giftTemplate, rootLayout);
        const Vector2 place = (Vector2(day % columns, day / columns) - last / 2.0f) * blockSize;
        cell->GetTransform().SetLocalPosition({place.x, -place.y, isToday ? -1 : 0});
        // The last column has no neighbour to point at: with five columns, days 4 and 9.
        const bool hasArrow = (day + 1) % columns != 0;
        if (isToday) {
            cell->ShowToday(day);
        } else if (day < today) {
            cell->ShowPast(day, hasArrow);
        } else {
            cell->ShowFuture(day, hasArrow);
        }
    }
}
