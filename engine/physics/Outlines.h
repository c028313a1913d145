#pragma once

#include <optional>
#include <vector>

#include "Math.h"

// Closed outlines that don't cross themselves: each point is joined to the next, and the last one to the first.

bool OutlineContains(const std::vector<Vector2>& outline, Vector2 point);

// Positive when the points go round counter-clockwise.
float OutlineArea(const std::vector<Vector2>& outline);

// Cuts an outline that goes round counter-clockwise into convex ones of a few points.
std::vector<std::vector<Vector2>> ConvexParts(const std::vector<Vector2>& outline, size_t mostPoints);

// An outline of many points that is asked often. Its edges are sorted into columns.
class OutlineIndex {
public:
    OutlineIndex() = default;
    explicit OutlineIndex(std::vector<Vector2> outline);

    const std::vector<Vector2>& Points() const { return points; }
    bool Contains(Vector2 point) const;
    Vector2 NearestOnBorder(Vector2 point) const;

    struct Crossing {
        float distance;
        Vector2 normal;  // of the edge, towards the start
    };
    // The first place where a straight way of that length crosses the border. None slips through where edges meet.
    std::optional<Crossing> FirstCrossing(Vector2 start, Vector2 direction, float length) const;

private:
    size_t ColumnOf(float x) const;

    std::vector<Vector2> points;
    std::vector<int> columnEnds;  // where each column's edges end in the list of all
    std::vector<int> edges;       // each by its first point
    float left = 0, right = 0;
};
