#include "TrailRenderer.h"

#include "Time.h"

COMPONENT(TrailRenderer);

void TrailRenderer::Describe(Fields& fields) {
    LineRenderer::Describe(fields);
    FIELDS(time, minimumStep, isEmitting);
}

void TrailRenderer::OnEnable() {
    LineRenderer::OnEnable();
    Clear();
}

void TrailRenderer::Clear() {
    points.clear();
    births.clear();
    widthMultiplier = 1;
}

void TrailRenderer::LateUpdate() {
    if (isEmitting) {
        // The first point is always at the object; it stays behind once the object is far enough.
        if (points.size() < 2 || Length(Position() - points[1]) >= minimumStep) {
            points.insert(points.begin(), Position());
            births.insert(births.begin(), Time::Now());
        }
        points[0] = Position();
        births[0] = Time::Now();
    }
    while (!births.empty() && births.back() + time < Time::Now()) {
        births.pop_back();
        points.pop_back();
    }
}
