#pragma once

#include <vector>

#include "Component.h"

// How the two handles of an anchor depend on each other.
enum class BezierControlPointMode { Free, Aligned, Mirrored };

// A chain of cubic segments: anchor, handle, handle, anchor, and so on. Points lie in the space of its object.
class BezierSpline : public Component {
public:
    void Describe(Fields& fields);

    int ControlPointCount() const { return static_cast<int>(points.size()); }
    int CurveCount() const { return std::max(ControlPointCount() - 1, 0) / 3; }

    // t runs from 0 to 1 along the whole chain.
    Vector3 GetPoint(float t) const;
    Vector3 GetVelocity(float t) const;
    Vector3 GetDirection(float t) const { return Normalized(GetVelocity(t)); }
    // To the left of the direction.
    Vector3 GetNormale(float t) const;

    // As the sum of steps along it, each so large a share of t.
    float GetLength(float step) const;

    const std::vector<Vector3>& Points() const { return points; }
    std::vector<Vector2> BasePoints() const { return {points.begin(), points.end()}; }
    const std::vector<BezierControlPointMode>& Modes() const { return modes; }
    static void SetPoints(BezierSpline& spline, const std::vector<Vector2>& basePoints,
                          const std::vector<BezierControlPointMode>& modes);
    // Takes the points from `startRange` up to the index `end`, all free.
    void SetPointsInRange(const std::vector<Vector2>& newPoints, int startRange, int end);

    const Vector3& GetControlPoint(int index) const { return points[index]; }
    // An anchor takes its handles along.
    void SetControlPoint(int index, const Vector3& point);
    BezierControlPointMode GetControlPointMode(int index) const { return modes[(index + 1) / 3]; }
    void SetControlPointMode(int index, BezierControlPointMode mode);

    bool Loop() const { return loop; }
    void SetLoop(bool value);

    // Begins again with one level curve.
    void Reset();
    // Inserts a level curve beside the anchor next to a point, with its points so far from each other.
    void AddCurve(float offset, int pointIndex, bool toLeft);
    // The last one, unless it is the only one.
    void RemoveCurve();
    // As high, or as far to the right, as its first point.
    void MakeHorizontal();
    void MakeVertical();

private:
    struct Segment {
        int start;
        float t;
    };
    Segment SegmentAt(float t) const;
    // The nearest point there is; the origin without any.
    Vector3 At(int index) const {
        return points.empty() ? Vector3(0.0f) : points[std::min(index, ControlPointCount() - 1)];
    }
    void EnforceMode(int index);

    std::vector<Vector3> points;
    std::vector<BezierControlPointMode> modes;
    bool loop = false;
};
