#pragma once

#include "Math.h"

enum class GUILayouterType { Horizontal = 0, Vertical = 1 };

// Where a cell places its content.
enum class AnchorType { Top = 0, Bottom = 1, Left = 2, Right = 3, Center = 4 };

// Which way it lies from the middle.
inline Vector2 DirectionOf(AnchorType anchor) {
    switch (anchor) {
        case AnchorType::Top:
            return {0, 1};
        case AnchorType::Bottom:
            return {0, -1};
        case AnchorType::Left:
            return {-1, 0};
        case AnchorType::Right:
            return {1, 0};
        default:
            return {0, 0};
    }
}

// What a layout tells those that stand in one of its cells. The rectangle's centre is the cell's own place.
struct LayoutCellInfo {
    GUILayouterType type = GUILayouterType::Horizontal;
    AnchorType anchor = AnchorType::Center;
    Rect cellRect;

    // Moves a place to the anchor's edge of the cell, straight across, or to the middle.
    Vector3 ToAnchor(const Vector3& place) const {
        const Vector2 direction = DirectionOf(anchor);
        const Vector2 edge = direction * cellRect.Size() / 2.0f;
        return {direction.y == 0 ? edge.x : place.x, direction.x == 0 ? edge.y : place.y, place.z};
    }
};

// Fits itself into a cell: sprites, texts, and layouts within layouts.
class ILayoutCellHandler {
public:
    virtual ~ILayoutCellHandler() = default;

    virtual void RepositionForCell(const LayoutCellInfo& info) = 0;
};
