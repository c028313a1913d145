#pragma once

#include "Math.h"

enum class GUILayouterType { Horizontal = 0, Vertical = 1 };

// Where a cell places its content.
enum class AnchorType { Top = 0, Bottom = 1, Left = 2, Right = 3, Center = 4 };

// What a layout tells those that stand in one of its cells. The rectangle's centre is the cell's own place.
struct LayoutCellInfo {
    GUILayouterType type = GUILayouterType::Horizontal;
    AnchorType anchor = AnchorType::Center;
    Rect cellRect;
};

// Fits itself into a cell: sprites, texts, and layouts within layouts.
class ILayoutCellHandler {
public:
    virtual ~ILayoutCellHandler() = default;

    virtual void RepositionForCell(const LayoutCellInfo& info) = 0;
};
