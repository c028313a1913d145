#pragma once

#include "GUIControl.h"
#include "GUIRouletteScrollCell.h"

// A slot of the wheel. The losers fade when it has stopped, and the winner shines.
class GUIRouletteSlot : public GUIRouletteScrollCell {
public:
    void Describe(Fields& fields);

    Ref<GUIControl> showIconControl;
    Ref<GUIControl> showLabelControl;

    bool IsWinnerSlot = false;

    void InitSlot(const RouletteReward& newReward);
    void DeinitSlot();
    void PrepareSlot();
    void StartEffect();

private:
    RouletteReward reward;
    Ref<SceneObject> effect;
};
