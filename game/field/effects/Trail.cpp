/*
 * Each frame moves the old points by the drift, puts the present position in front, smooths the
 * points between and hands the newest to the line.
 */
#include "Trail.h"

#include "LineRenderer.h"
#include "SceneObject.h"

COMPONENT(Trail);

void Trail::Describe(Fields& fields) { FIELDS(speed, test, vertexCount, prevPointPositionDelta); }

void Trail::LateUpdate() {
    for (Vector3& vertex : vertices) {
        vertex += speed * test;
    }
    vertices.insert(vertices.begin(), Position());
    // The newest point and the two oldest are left as they are.
    for (size_t i = 1; i + 2 < vertices.size(); ++i) {
        vertices[i] = (vertices[i - 1] + vertices[i + 1]) * prevPointPositionDelta;
    }
    const auto count = static_cast<size_t>(std::max(vertexCount, 0));
    // Until enough points are gathered, the line isn't touched.
    if (count > 0 && vertices.size() >= count) {
        Owner().GetOrAdd<LineRenderer>()->points.assign(vertices.begin(), vertices.begin() + vertexCount);
    }
    vertices.resize(std::min(vertices.size(), count + 1));  // older ones no longer reach the line
}
