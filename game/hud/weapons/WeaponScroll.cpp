/*
 * Keeps a column of weapon rows cloned from a template. Every change of the list goes through
 * PlaceCells, which renumbers and places the rows and works out how far they can scroll.
 */
#include "WeaponScroll.h"

COMPONENT(WeaponScroll);

void WeaponScroll::Describe(Fields& fields) {
    SpriteUIScrollView::Describe(fields);
    FIELDS(swipeThresholdDistance, cellsInterval, horizontalHalfCount);
}

void WeaponScroll::InitializeWeapons(const WeaponCell::Callback& callback, const WeaponCell* weaponCellTemplate,
                                     const std::vector<WeaponGeneral*>& inputWeapons) {
    for (WeaponGeneral* weapon : inputWeapons) {
        Add(callback, weaponCellTemplate, *weapon);
    }
    ResetContentPosition();
}

void WeaponScroll::Add(const WeaponCell::Callback& callback, const WeaponCell* weaponCellTemplate,
                       WeaponGeneral& weapon) {
    WeaponCell* const cell = Clone(weaponCellTemplate, contentContainer);
    cell->Init(weapon);
    cell->ClickCallback = callback;
    weaponCells.emplace_back(cell);
    // Leaves the scroll position alone, unlike Pop and Clear.
    PlaceCells();
}

void WeaponScroll::Pop(const WeaponCell* removedCell) {
    const auto found = std::ranges::find(weaponCells, removedCell, &Ref<WeaponCell>::Get);
    if (found != weaponCells.end()) {
        // The object is destroyed first, since erasing drops the reference to it and invalidates
        // the iterator.
        Destroy(&(*found)->Owner());
        weaponCells.erase(found);
    }
    PlaceCells();
    ResetContentPosition();
}

void WeaponScroll::Clear() {
    for (const WeaponCell* cell : weaponCells) {
        Destroy(&cell->Owner());
    }
    weaponCells.clear();
    PlaceCells();
    ResetContentPosition();
}

void WeaponScroll::PlaceCells() {
    constexpr float IN_FRONT = -10;
    for (int i = 0; i < static_cast<int>(weaponCells.size()); ++i) {
        WeaponCell& cell = *weaponCells[static_cast<size_t>(i)];
        cell.ListIndex = i;
        // With a half count of 2 and an interval of 100, the first row stands at 200, the third at
        // 0 and the fifth at -200.
        cell.GetTransform().SetLocalPosition(
            {0, cellsInterval * static_cast<float>(horizontalHalfCount - i), IN_FRONT});
    }
    // In the same example five rows fit, so seven weapons give a scroll length of 200, and five or
    // fewer give 0.
    const int shownCount = 2 * horizontalHalfCount + 1;
    const int hiddenCount = std::max(static_cast<int>(weaponCells.size()) - shownCount, 0);
    contentLength = cellsInterval * static_cast<float>(hiddenCount);
}
