/*
 * Answers geometric questions about closed outlines: whether a point is inside, how large the area
 * is, and how to cut the shape into convex parts. Containment counts the edges that pass above a
 * point; an odd number means inside. Cutting takes ears off one by one and merges each with the
 * latest part where that stays convex. OutlineIndex sorts edges into columns by x, so that point
 * and ray questions look at nearby edges, while the nearest border point is sought among all of
 * them.
 */
#include "Outlines.h"

#include <limits>
#include <utility>

namespace {

// Whether the edge passes above the point.
bool IsBelow(Vector2 point, Vector2 start, Vector2 end) {
    // An edge owns one of its ends. With edges from x 0 to 5 and from 5 to 10, a point at x 5
    // counts the second alone, so a corner isn't counted twice. Vertical edges fail the first
    // test, which also keeps the division from a zero.
    return (start.x <= point.x) != (end.x <= point.x) &&
           start.y + (end.y - start.y) * (point.x - start.x) / (end.x - start.x) > point.y;
}

// Positive when the way from a over b to c turns left.
float Turn(Vector2 a, Vector2 b, Vector2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// Expects counter-clockwise points: a single right turn fails, while flat corners pass.
bool IsConvex(const std::vector<Vector2>& outline) {
    const size_t count = outline.size();
    for (size_t i = 0; i < count; ++i) {
        if (Turn(outline[i], outline[(i + 1) % count], outline[(i + 2) % count]) < 0) {
            return false;
        }
    }
    return true;
}

// An ear can be cut off: it is convex or flat, and no other point lies in it.
bool IsEar(const std::vector<Vector2>& outline, size_t tip) {
    const size_t count = outline.size();
    const Vector2 a = outline[(tip + count - 1) % count], b = outline[tip], c = outline[(tip + 1) % count];
    // A flat tip may go, since it encloses nothing; a tip that turns right would cut outside the
    // shape.
    if (Turn(a, b, c) <= 0) {
        return Turn(a, b, c) == 0;
    }
    return std::none_of(outline.begin(), outline.end(), [&](Vector2 point) {
        // Points that coincide with a corner don't block the ear, but others on its border do.
        return point != a && point != b && point != c && Turn(a, b, point) >= 0 && Turn(b, c, point) >= 0 &&
               Turn(c, a, point) >= 0;
    });
}

// Adds a triangle to a part with which it shares an edge, when the whole stays convex.
bool Join(std::vector<Vector2>& part, const std::vector<Vector2>& triangle, size_t mostPoints) {
    for (size_t i = 0; i < part.size() && part.size() < mostPoints; ++i) {
        for (size_t j = 0; j < 3; ++j) {
            // Both go round counter-clockwise, so they run along the shared edge in opposite
            // directions. Part A B C and triangle A C D share C to A; D goes in after C and gives
            // A B C D.
            if (part[i] == triangle[(j + 1) % 3] && part[(i + 1) % part.size()] == triangle[j]) {
                std::vector<Vector2> joined = part;
                joined.insert(joined.begin() + static_cast<std::ptrdiff_t>(i) + 1, triangle[(j + 2) % 3]);
                if (IsConvex(joined)) {
                    part = std::move(joined);
                    return true;
                }
            }
        }
    }
    return false;
}

}  // namespace

bool OutlineContains(const std::vector<Vector2>& outline, Vector2 point) {
    bool isInside = false;
    for (size_t i = 0; i < outline.size(); ++i) {
        isInside ^= IsBelow(point, outline[i], outline[(i + 1) % outline.size()]);
    }
    return isInside;
}

// Sums a fan of triangles from the first point, in which right turns count negative. A square of
// side 2 gives 4 + 4 = 8, halved to 4. Fewer than three points give 0.
float OutlineArea(const std::vector<Vector2>& outline) {
    float twice = 0;
    for (size_t i = 1; i + 1 < outline.size(); ++i) {
        twice += Turn(outline[0], outline[i], outline[i + 1]);
    }
    return twice / 2;
}

std::vector<std::vector<Vector2>> ConvexParts(const std::vector<Vector2>& outline, size_t mostPoints) {
    if (outline.size() <= mostPoints && IsConvex(outline)) {
        return {outline};
    }
    std::vector<std::vector<Vector2>> parts;
    std::vector<Vector2> rest = outline;
    // Each round removes one point, so the loop ends whatever the shape.
    while (rest.size() >= 3) {
        size_t tip = 0;
        while (tip < rest.size() && !IsEar(rest, tip)) {
            ++tip;
        }
        tip %= rest.size();  // an outline that crosses itself may have no ear: any tip brings us further
        const std::vector<Vector2> triangle{rest[(tip + rest.size() - 1) % rest.size()], rest[tip],
                                            rest[(tip + 1) % rest.size()]};
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(tip));
        // Flat tips and those that turn right are dropped without a part. Only the latest part is
        // tried for joining, as neighbouring ears often follow one another.
        if (Turn(triangle[0], triangle[1], triangle[2]) > 0 &&
            (parts.empty() || !Join(parts.back(), triangle, mostPoints))) {
            parts.push_back(triangle);
        }
    }
    return parts;
}

// Needs at least one point, because the leftmost and rightmost are read. The edges are stored by a
// counting sort: count for each column, turn counts into starts, then fill.
OutlineIndex::OutlineIndex(std::vector<Vector2> outline) : points(std::move(outline)) {
    const auto [leftmost, rightmost] =
        std::minmax_element(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a.x < b.x; });
    left = leftmost->x;
    right = rightmost->x;
    // The last column is met only at the right border: 8 points make 5 columns, and x in the
    // middle falls into column 2.
    columnEnds.assign(points.size() / 2 + 1, 0);
    // An edge is listed in each column it spans, so a single column is enough to judge a point.
    const auto forEachColumn = [&](size_t edge, auto call) {
        const auto [from, to] = std::minmax(points[edge].x, points[(edge + 1) % points.size()].x);
        for (size_t column = ColumnOf(from), last = ColumnOf(to); column <= last; ++column) {
            call(column);
        }
    };
    for (size_t edge = 0; edge < points.size(); ++edge) {
        forEachColumn(edge, [&](size_t column) { ++columnEnds[column]; });
    }
    int count = 0;
    for (int& end : columnEnds) {
        // Counts 2, 0, 3 become starts 0, 2, 2 with 5 in all; after filling they read 2, 2, 5.
        count += std::exchange(end, count);  // for now where the column starts; filling moves it to the end
    }
    edges.resize(static_cast<size_t>(count));
    for (size_t edge = 0; edge < points.size(); ++edge) {
        forEachColumn(
            edge, [&](size_t column) { edges[static_cast<size_t>(columnEnds[column]++)] = static_cast<int>(edge); });
    }
}

size_t OutlineIndex::ColumnOf(float x) const {
    // An outline without width puts everything into column 0 instead of dividing by zero.
    const float share = right > left ? (x - left) / (right - left) : 0.0f;
    return static_cast<size_t>(share * static_cast<float>(columnEnds.size() - 1));
}

bool OutlineIndex::Contains(Vector2 point) const {
    // Written as a negation so that NaN is turned away, too, before ColumnOf makes an index of it.
    if (points.empty() || !(point.x >= left && point.x <= right)) {
        return false;
    }
    const size_t column = ColumnOf(point.x);
    bool isInside = false;
    for (int i = column == 0 ? 0 : columnEnds[column - 1]; i < columnEnds[column]; ++i) {
        const size_t edge = static_cast<size_t>(edges[static_cast<size_t>(i)]);
        isInside ^= IsBelow(point, points[edge], points[(edge + 1) % points.size()]);
    }
    return isInside;
}

// Projects the point onto each edge and clamps to its ends; an edge without length stands for its
// start. Without points the given point comes back.
Vector2 OutlineIndex::NearestOnBorder(Vector2 point) const {
    Vector2 nearest = point;
    float distance = std::numeric_limits<float>::max();
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 start = points[i], edge = points[(i + 1) % points.size()] - start;
        const float lengthSquared = glm::dot(edge, edge);
        const float share = lengthSquared > 0 ? Clamp01(glm::dot(point - start, edge) / lengthSquared) : 0.0f;
        const Vector2 candidate = start + edge * share;
        if (const float itsDistance = Length(candidate - point); itsDistance < distance) {
            distance = itsDistance;
            nearest = candidate;
        }
    }
    return nearest;
}

// The direction must have length 1, since distances are measured by a dot product with it.
std::optional<OutlineIndex::Crossing> OutlineIndex::FirstCrossing(Vector2 start, Vector2 direction,
                                                                  float length) const {
    constexpr float ROUNDING = 1;
    // The braces matter: this overload returns values, while the one for two arguments would
    // return references, one of them to a sum that is already gone.
    const auto [from, to] = std::minmax({start.x, start.x + direction.x * length});
    if (points.empty() || !(to >= left && from <= right)) {
        return std::nullopt;
    }
    // Each point lies on the same side for both of its edges, so that one of them is met.
    const auto side = [&](Vector2 point) {
        return direction.x * (point.y - start.y) - direction.y * (point.x - start.x);
    };
    // Widened by a unit so that rounding doesn't lose an edge at either end, then clamped to keep
    // the columns in range.
    const size_t first = ColumnOf(std::max(from - ROUNDING, left)), last = ColumnOf(std::min(to + ROUNDING, right));
    std::optional<Crossing> nearest;
    // An edge that spans several columns may come up repeatedly, which changes nothing, as a hit
    // must be nearer to replace the last.
    for (int i = first == 0 ? 0 : columnEnds[first - 1]; i < columnEnds[last]; ++i) {
        const size_t edge = static_cast<size_t>(edges[static_cast<size_t>(i)]);
        const Vector2 a = points[edge], b = points[(edge + 1) % points.size()];
        const float sideA = side(a), sideB = side(b);
        // A point right on the line counts as not positive for both its edges. Edges along the way
        // are skipped, and the division below can't be by zero.
        if ((sideA > 0) == (sideB > 0)) {
            continue;
        }
        const float distance = glm::dot(Lerp(a, b, sideA / (sideA - sideB)) - start, direction);
        if (distance >= 0 && distance <= length && (!nearest || distance < nearest->distance)) {
            // Turned against the direction, so it faces the start whichever way the outline goes
            // round.
            const Vector2 normal = Normalized(Vector2(b.y - a.y, a.x - b.x));
            nearest = {distance, glm::dot(normal, direction) > 0 ? -normal : normal};
        }
    }
    return nearest;
}
