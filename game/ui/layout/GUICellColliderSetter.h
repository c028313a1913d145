#pragma once

#include "GUILayoutCell.h"
#include "TouchArea.h"

// Lays a touch area over another cell, wherever that is, or makes it as large as its own.
class GUICellColliderSetter : public Component, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    Ref<GUILayoutCell> rePositionPlace;
    Ref<TouchArea> settedCollider;  // that of its object without one
    float sizeMultiplier = 1;

    void RepositionForCell(const LayoutCellInfo& info) override;
};
