#pragma once

#include "SpriteUIScrollView.h"

// Leafs through the tanks of the garage: each has a place in its content, and that in the middle is chosen.
class GarageTanksScrollView : public SpriteUIScrollView {
public:
    void Describe(Fields& fields);

    float cellsInterval = 700;  // from one to the next

    Event<size_t> OnSelectedTankChanged;

    void InitializeGarageTanks(size_t count, size_t selected);
    // To one that was chosen elsewhere. Those on the way there aren't.
    void MoveOnSlotClick(size_t tank);

protected:
    void OnEnable() override;

private:
    void BackgroundBtn_OnDown() { IsNeedChooseSnappedSlot = true; }
    void ContentPositionChanged();

    bool IsNeedChooseSnappedSlot = true;
    size_t selectedTank = 0;
};
