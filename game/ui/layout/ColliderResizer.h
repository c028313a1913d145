#pragma once

#include "ILayoutCellHandler.h"
#include "TouchArea.h"

// Makes a touch area as large as the cell in which it stands.
class ColliderResizer : public Component, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    float xCoof = 1;
    float yCoof = 1;
    Ref<TouchArea> settedCollider;  // that of its object without one

    void RepositionForCell(const LayoutCellInfo& info) override;
};
