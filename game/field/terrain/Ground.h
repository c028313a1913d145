#pragma once

#include <vector>

#include "Curve.h"
#include "Math.h"

// A run of surface points of equal height.
struct TerrainPlatform {
    int length;
    int endPointIndex;
    int middlePointIndex;
};

// The ground of a battle seen from the side: a closed polygon that craters and mounds reshape. Point 0 is the
// bottom-left corner, 1 to N are the surface from left to right at equal steps, and the rest is the bottom, back from
// right to left.
class Ground {
public:
    // The heights that reshaping keeps to.
    struct Limits {
        float bottom = 990.0f;
        float top = 3000.0f;

        float Clamp(float height) const { return std::clamp(height, bottom, top); }
    };

    struct Change {
        std::vector<int> movedPoints;  // in increasing order
        // Two entries for each column that lost earth from above the blast: its old top, and its new height.
        std::vector<Vector2> fallingEarth;
    };

    Ground() = default;
    // A flat surface that begins at x = 0.
    Ground(int surfaceCount, float step, float bottom);

    const std::vector<Vector2>& Points() const { return points; }
    // Takes over a ground that came from elsewhere; false, and nothing done, when it doesn't fit this one.
    bool SetPoints(const std::vector<Vector2>& newPoints);

    int SurfaceCount() const { return static_cast<int>(points.size() / 2); }
    // The surface point of that index, or the nearest one there is.
    Vector2 SurfacePoint(int index) const;
    float SurfaceHeight(int index) const { return SurfacePoint(index).y; }
    float LowestSurfaceHeight() const;
    // How far the surface rises to the right around a point, in degrees, measured over so many points to each side.
    float SlopeAngle(int index, int reach) const;
    bool IsNearSurface(Vector2 point, float distance) const;

    // A curve value of 0 gives the height `bottom`, 1 gives `top`.
    std::vector<TerrainPlatform> ShapeSurface(const Curve& curve, float bottom, float top);

    // Opens the ground to the sky: what lies in the circle or above it falls to the circle's lower edge.
    Change CutCrater(Vector2 center, float radius, Limits limits);
    // Cuts a flat floor `depth` below the center, as wide as the circle.
    Change CutShaft(Vector2 center, float radius, float depth, Limits limits);
    // Fills the circle up to its upper edge, and levels what stands above it.
    Change Raise(Vector2 center, float radius, Limits limits);

    // Levels spikes of a single point around an index; true when there was one.
    bool Smooth(int index, Limits limits);

private:
    // `newHeight` is given the point's height and half the circle's height there.
    template <class NewHeight>
    Change Reshape(Vector2 center, float radius, Limits limits, bool isOpening, NewHeight newHeight);

    std::vector<Vector2> points;
};

// Adds points to a line until no two neighbours are more than so many units apart.
std::vector<Vector2> Densify(const std::vector<Vector2>& line, int distance);

// The times and heights of a random surface, both from 0 to 1. Every `stepsPerHeight` steps the height changes, by no
// more than the slope allows.
struct KeyFrameSettings {
    float minStep = 0.02f;
    float maxStep = 0.08f;
    float slopeDegrees = 45.0f;
    int stepsPerHeight = 1;
};
std::vector<Vector2> GenerateKeyFrames(const KeyFrameSettings& settings);

class Triangulator {
public:
    // The triangles between the surface and the bottom of a ground with that many columns.
    static std::vector<uint32_t> TriangulateTerrain(int lineCount);
};
