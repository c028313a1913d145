#pragma once

#include "SpriteUIScrollView.h"
#include "WeaponCell.h"

// Scrolls through rows of weapons, and begins to after a way of its own.
class WeaponScroll : public SpriteUIScrollView {
public:
    void Describe(Fields& fields);

    float swipeThresholdDistance = 0;  // pixels that a finger may shake
    float cellsInterval = 0;           // from one row to the next
    int horizontalHalfCount = 0;       // rows above the middle one

    // Rows that are there stay.
    void InitializeWeapons(const WeaponCell::Callback& callback, const WeaponCell* weaponCellTemplate,
                           const std::vector<WeaponGeneral*>& inputWeapons);
    void Add(const WeaponCell::Callback& callback, const WeaponCell* weaponCellTemplate, WeaponGeneral& weapon);
    void Pop(const WeaponCell* removedCell);
    void Clear();
    const std::vector<Ref<WeaponCell>>& WeaponCells() const { return weaponCells; }

protected:
    float SwipeThreshold() const override { return swipeThresholdDistance; }

private:
    void PlaceCells();

    std::vector<Ref<WeaponCell>> weaponCells;
};
