/*
 * Evaluates and edits a chain of cubic curves in which neighbours share an anchor, so n segments
 * take 3n + 1 points. Reading turns t into a segment and a part of it, and hands its four points
 * to Bezier. Moving a point or changing a mode ends in EnforceMode, which adjusts the opposite
 * handle. Modes belong to anchors, and (index + 1) / 3 leads from a point to its anchor: points 2,
 * 3 and 4 share the mode of point 3.
 */
#include "BezierSpline.h"

#include "Bezier.h"

COMPONENT(BezierSpline);

void BezierSpline::Describe(Fields& fields) { FIELDS(points, modes, loop); }

// Each segment gets the same share of t, however long it is. With 7 points, a t of 0.75 lies at
// 1.5 segments: start 3, part 0.5.
BezierSpline::Segment BezierSpline::SegmentAt(float t) const {
    // The end belongs to the last segment at its full part; the division below would begin a
    // segment behind it.
    if (t >= 1) {
        return {std::max(ControlPointCount() - 4, 0), 1.0f};
    }
    const float position = Clamp01(t) * CurveCount();
    const int curve = static_cast<int>(position);
    return {3 * curve, position - curve};
}

Vector3 BezierSpline::GetPoint(float t) const {
    const auto [start, part] = SegmentAt(t);
    return Bezier::GetPoint(At(start), At(start + 1), At(start + 2), At(start + 3), part);
}

Vector3 BezierSpline::GetVelocity(float t) const {
    const auto [start, part] = SegmentAt(t);
    return Bezier::GetFirstDerivative(At(start), At(start + 1), At(start + 2), At(start + 3), part);
}

// A quarter turn counterclockwise: a curve that runs to the right has its normal upwards.
Vector3 BezierSpline::GetNormale(float t) const {
    const Vector3 direction = GetDirection(t);
    return {-direction.y, direction.x, direction.z};
}

// The step has to be above 0 for the loop to end. The last one may pass 1, where GetPoint stays at
// the end of the chain. Chords cut the bends, so a coarse step gives a shorter length.
float BezierSpline::GetLength(float step) const {
    float length = 0;
    for (float t = 0; t < 1; t += step) {
        length += Length(GetPoint(t + step) - GetPoint(t));
    }
    return length;
}

void BezierSpline::SetPoints(BezierSpline& spline, const std::vector<Vector2>& basePoints,
                             const std::vector<BezierControlPointMode>& modes) {
    // This sets all modes to Free, so the given ones have to follow it.
    spline.SetPointsInRange(basePoints, 0, static_cast<int>(basePoints.size()));
    spline.modes = modes;
}

void BezierSpline::SetPointsInRange(const std::vector<Vector2>& newPoints, int startRange, int end) {
    points.clear();
    for (int i = startRange; i < end; ++i) {
        points.push_back(WithZ(newPoints[i]));
    }
    modes.assign(points.size(), BezierControlPointMode::Free);
}

void BezierSpline::SetControlPoint(int index, const Vector3& point) {
    if (index % 3 == 0) {
        // Taken before the anchor is overwritten, since the handles move by the same amount.
        const Vector3 move = point - points[index];
        const int last = ControlPointCount() - 1;
        const bool isJoint = loop && (index == 0 || index == last);
        if (isJoint) {
            points[0] = points[last] = point;
        }
        // The joint of a loop has its handles at both ends of the array; elsewhere they are the
        // neighbours, and an open end has just one.
        for (const int handle : {isJoint ? last - 1 : index - 1, isJoint ? 1 : index + 1}) {
            if (handle >= 0 && handle <= last) {
                points[handle] += move;
            }
        }
    }
    points[index] = point;
    EnforceMode(index);
}

void BezierSpline::SetControlPointMode(int index, BezierControlPointMode mode) {
    const int anchor = (index + 1) / 3;
    modes[anchor] = mode;
    if (loop && (anchor == 0 || anchor == CurveCount())) {
        modes[0] = modes[CurveCount()] = mode;
    }
    EnforceMode(index);
}

void BezierSpline::SetLoop(bool value) {
    loop = value;
    if (loop && !points.empty()) {
        modes[CurveCount()] = modes[0];
        // Moving the first point to where it already is pulls the last anchor onto it and applies
        // the shared mode to the handles at the joint.
        SetControlPoint(0, points[0]);
    }
}

// Keeps the handle on the side of the edited point and places the other one across the anchor. An
// open end has no opposite handle, so nothing is done there.
void BezierSpline::EnforceMode(int index) {
    const int anchorNumber = (index + 1) / 3;
    const BezierControlPointMode mode = modes[anchorNumber];
    const bool isEnd = anchorNumber == 0 || anchorNumber == CurveCount();
    if (mode == BezierControlPointMode::Free || (isEnd && !loop)) {
        return;
    }
    const int anchor = 3 * anchorNumber;
    const int last = ControlPointCount() - 1;
    const int before = anchor > 0 ? anchor - 1 : last - 1;
    const int after = anchor < last ? anchor + 1 : 1;
    // When the anchor itself was edited, the handle before it is the one that stays.
    const auto [edited, other] = index <= anchor ? std::pair(before, after) : std::pair(after, before);

    Vector3 offset = points[anchor] - points[edited];
    // With the anchor at 0, the kept handle at -2 and the other one 3 away, Mirrored puts that at
    // 2, while Aligned keeps its distance and puts it at 3.
    if (mode == BezierControlPointMode::Aligned) {
        offset = Normalized(offset) * Length(points[other] - points[anchor]);
    }
    points[other] = points[anchor] + offset;
}

void BezierSpline::Reset() {
    SetPoints(*this, {{1, 0}, {2, 0}, {3, 0}, {4, 0}}, std::vector<BezierControlPointMode>(2));
}

void BezierSpline::AddCurve(float offset, int pointIndex, bool toLeft) {
    const int anchor = (pointIndex + 1) / 3;
    const Vector3 start = points[3 * anchor];
    std::vector<Vector3> added;
    // From an anchor at x = 10 with an offset of 2, the right side gets 12, 14 and 16, the last
    // being the new anchor. The left side gets 4, 6 and 8, where the first is the anchor.
    for (const int steps : toLeft ? std::array{-3, -2, -1} : std::array{1, 2, 3}) {
        added.push_back(start + Vector3(offset * static_cast<float>(steps), 0, 0));
    }
    points.insert(points.begin() + 3 * anchor + !toLeft, added.begin(), added.end());
    modes.insert(modes.begin() + anchor + !toLeft, BezierControlPointMode::Free);
}

void BezierSpline::RemoveCurve() {
    if (ControlPointCount() > 4) {
        points.resize(points.size() - 3);
    }
}

// Handles are levelled too: a cubic is straight only if all four of its points lie on the line.
void BezierSpline::MakeHorizontal() {
    for (Vector3& point : points) {
        point.y = points.front().y;
    }
}

void BezierSpline::MakeVertical() {
    for (Vector3& point : points) {
        point.x = points.front().x;
    }
}
