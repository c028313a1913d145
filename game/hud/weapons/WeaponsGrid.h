#pragma once

#include "WeaponsBar.h"

// Rows of weapons that rise from the lower edge, as high as they need.
class WeaponsGrid : public WeaponsBar {
public:
    void Describe(Fields& fields);

    int weaponsInRowCountHorizontal = 4;
    int rowCount = 5;  // at most
    // Reference pixels.
    float slotWidth = 0;
    float margin = 0;   // below the panel
    Ref<Sprite> panel;  // hangs from the lower edge until the weapons rise

protected:
    size_t MostWeapons() const override { return static_cast<size_t>(weaponsInRowCountHorizontal * rowCount); }
    Vector2 PlaceOfSlot(size_t index) const override;
    void MakeRoomFor(size_t count) override;
};
