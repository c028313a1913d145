/*
 * Keeps the ground as one ring of points and changes it by moving surface heights, while the x
 * positions stay evenly spaced. The three blast methods share one pass over the columns, and each
 * supplies its own rule for the new height. Point order and count stay fixed, so triangles made
 * once by the Triangulator fit the ground after each reshaping. The free functions prepare lines
 * and random key frames and touch no ground.
 */
#include "Ground.h"

#include "Random.h"

Ground::Ground(int surfaceCount, float step, float bottom) : points(2 * surfaceCount) {
    for (int i = 0; i < surfaceCount; ++i) {
        points[i + 1].x = step * i;
        // The bottom is filled from the end of the ring backwards. With 3 surface points, the
        // columns 0, 1 and 2 have their bottoms at 0, 5 and 4; the modulo brings index 6 back to
        // 0.
        points[(2 * surfaceCount - i) % (2 * surfaceCount)] = {step * i, bottom};
    }
}

bool Ground::SetPoints(const std::vector<Vector2>& newPoints) {
    const auto isFinite = [](Vector2 point) { return std::isfinite(point.x) && std::isfinite(point.y); };
    if (newPoints.size() != points.size() || !std::all_of(newPoints.begin(), newPoints.end(), isFinite)) {
        return false;
    }
    points = newPoints;
    return true;
}

Vector2 Ground::SurfacePoint(int index) const {
    // The empty test comes first because std::clamp needs its lower limit, 1, to be no greater
    // than the count.
    return points.empty() ? Vector2(0.0f) : points[static_cast<size_t>(std::clamp(index, 1, SurfaceCount()))];
}

float Ground::LowestSurfaceHeight() const {
    float lowest = SurfaceHeight(1);
    for (int i = 2; i <= SurfaceCount(); ++i) {
        lowest = std::min(lowest, SurfaceHeight(i));
    }
    return lowest;
}

float Ground::SlopeAngle(int index, int reach) const {
    // Near an end the clamped index shortens the span: index 2 with reach 5 measures from point 1
    // to point 7.
    return AngleOf(SurfacePoint(index + reach) - SurfacePoint(index - reach));
}

bool Ground::IsNearSurface(Vector2 point, float distance) const {
    const auto isBefore = [](const Vector2& surfacePoint, float x) { return surfacePoint.x < x; };
    const auto end = points.begin() + SurfaceCount();
    // Needs at least two surface points. The search may start at point 2 because each turn looks
    // at the stretch from i - 1 to i, and `end` is the last surface point itself, not one past it.
    for (auto i = std::lower_bound(points.begin() + 2, end, point.x - distance, isBefore);; ++i) {
        const Vector2 start = *(i - 1);
        const Vector2 line = *i - start;
        const float nearest = Clamp01(glm::dot(point - start, line) / glm::dot(line, line));
        if (Length(start + line * nearest - point) <= distance) {
            return true;
        }
        if (i == end || i->x > point.x + distance) {
            return false;
        }
    }
}

std::vector<TerrainPlatform> Ground::ShapeSurface(const Curve& curve, float bottom, float top) {
    std::vector<TerrainPlatform> platforms;
    const int count = SurfaceCount();
    int length = 1;
    const auto endPlatform = [&](int endIndex) {
        if (length > 1) {
            // endIndex is the last point of the run: for equal points 3, 4 and 5 it is 5, the
            // length 3 and the middle 5 - 3 / 2 = 4.
            platforms.push_back({length, endIndex, endIndex - length / 2});
        }
        length = 1;
    };
    for (int i = 0; i < count; ++i) {
        const float height = curve.Evaluate(static_cast<float>(i) / count) * (top - bottom) + bottom;
        // points[i] is the surface point written in the turn before. For i = 0 it is the bottom
        // corner, which must not count as a neighbour.
        if (i > 0 && height == points[i].y) {
            ++length;
        } else {
            endPlatform(i);
        }
        points[i + 1].y = height;
    }
    // A run that reaches the right end has no different height after it to close it.
    endPlatform(count);
    return platforms;
}

template <class NewHeight>
Ground::Change Ground::Reshape(Vector2 center, float radius, Limits limits, bool isOpening, NewHeight newHeight) {
    Change change;
    // The last surface point always stays.
    for (int i = 0; i < SurfaceCount(); ++i) {
        Vector2& point = points[i];
        const float side = point.x - center.x;
        if (std::abs(side) >= radius) {
            continue;
        }
        // Half the circle's height in this column: a radius of 50 and a side of 30 give 40, so
        // around a center at 2000 the edges are 1960 and 2040. The test above keeps the root's
        // argument positive.
        const float halfHeight = std::sqrt(radius * radius - side * side);
        const float lowerEdge = center.y - halfHeight;
        if (point.y <= lowerEdge) {
            continue;
        }
        // Must come before the height is overwritten, since the first entry is the old top.
        if (isOpening && point.y >= center.y + halfHeight) {
            change.fallingEarth.push_back(point);
            change.fallingEarth.emplace_back(point.x, limits.Clamp(lowerEdge));
        }
        point.y = newHeight(point.y, halfHeight);
        change.movedPoints.push_back(i);
    }
    return change;
}

Ground::Change Ground::CutCrater(Vector2 center, float radius, Limits limits) {
    return Reshape(center, radius, limits, true,
                   [&](float, float halfHeight) { return limits.Clamp(center.y - halfHeight); });
}

Ground::Change Ground::CutShaft(Vector2 center, float radius, float depth, Limits limits) {
    const float floor = center.y - depth;
    // Ground already at or below the floor keeps its height, without clamping, yet still counts
    // among the moved points.
    return Reshape(center, radius, limits, true,
                   [&](float height, float) { return height <= floor ? height : limits.Clamp(floor); });
}

Ground::Change Ground::Raise(Vector2 center, float radius, Limits limits) {
    // Columns whose surface lies at or under the circle's lower edge are skipped by Reshape, so a
    // circle hanging in the air adds nothing there.
    return Reshape(center, radius, limits, false,
                   [&](float, float halfHeight) { return limits.Clamp(center.y + halfHeight); });
}

bool Ground::Smooth(int index, Limits limits) {
    bool hasChanged = false;
    // Stops one short of the last surface point, whose right neighbour in the ring belongs to the
    // bottom.
    const int end = SurfaceCount() - 1;
    const int last = std::clamp(index + 4, 1, end);
    for (int i = std::clamp(index - 5, 1, end); i <= last; ++i) {
        const float left = points[i - 1].y;
        const float right = points[i + 1].y;
        // Both tests are strict, so a top two points wide stays. Heights of 1000, 1040 and 1010
        // become 1000, 1005 and 1010, and the new height is what the next point sees on its left.
        if (points[i].y > left && points[i].y > right) {
            points[i].y = limits.Clamp((left + right) / 2);
            hasChanged = true;
        }
    }
    return hasChanged;
}

std::vector<Vector2> Densify(const std::vector<Vector2>& line, int distance) {
    std::vector<Vector2> dense;
    for (size_t i = 0; i < line.size(); ++i) {
        dense.push_back(line[i]);
        const float length = i + 1 < line.size() ? Length(line[i + 1] - line[i]) : 0.0f;
        // A length of 25 with a distance of 10 gives 2 additions, so three parts of about 8.3. The
        // distance must be above 0.
        const int additions = length > distance ? static_cast<int>(length) / distance : 0;
        for (int j = 1; j <= additions; ++j) {
            dense.push_back(Lerp(line[i], line[i + 1], static_cast<float>(j) / (additions + 1)));
        }
    }
    return dense;
}

std::vector<Vector2> GenerateKeyFrames(const KeyFrameSettings& settings) {
    constexpr float MIN_START_HEIGHT = 0.4f;
    constexpr float MIN_HEIGHT = 0.2f;
    const float climb = std::tan(settings.slopeDegrees * DEGREES_TO_RADIANS) * 4;
    const int count = RoundToInt(1 / settings.minStep);

    std::vector<Vector2> frames;
    Vector2 frame(0.0f, Random::Range(MIN_START_HEIGHT, 1.0f));
    // Even if each step is the smallest, this many frames span about 0 to 1. A frame past 1 is
    // still stored before the loop ends, so the curve has a key beyond its range.
    for (int i = 0; i <= count; ++i) {
        frames.push_back(frame);
        if (frame.x > 1) {
            break;
        }
        const float step = Random::Range(settings.minStep, settings.maxStep);
        if ((i + 1) % std::max(settings.stepsPerHeight, 1) == 0) {
            const float change = step * climb * (2 * Random::Range(0, 2) - 1);
            const float height = frame.y + change;
            // A change that would leave the range turns round: at 45 degrees a step of 0.08
            // changes the height by 0.32, so 0.9 falls to 0.58 instead of rising to 1.22.
            frame.y = height < MIN_HEIGHT || height > 1 ? frame.y - change : height;
        }
        frame.x += step;
    }
    return frames;
}

std::vector<uint32_t> Triangulator::TriangulateTerrain(int lineCount) {
    std::vector<uint32_t> triangles;
    triangles.reserve(6 * lineCount);
    uint32_t bottomLeft = 0;
    for (int i = 0; i < lineCount; ++i) {
        const uint32_t top = i + 1;
        // Bottom indices run backwards from the end of the ring. Two lines give 0 1 5, 1 2 5 and
        // then 5 2 4, 2 3 4.
        const uint32_t bottomRight = 2 * lineCount + 1 - i;
        triangles.insert(triangles.end(), {bottomLeft, top, bottomRight, top, top + 1, bottomRight});
        bottomLeft = bottomRight;
    }
    return triangles;
}
