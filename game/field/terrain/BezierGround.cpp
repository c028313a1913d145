/*
 * Builds the earth under a curve and passes the same curve to the band on top, so that both edges
 * match.
 */
#include "BezierGround.h"

COMPONENT(BezierLine);
COMPONENT(BezierGround);

void BezierGround::Describe(Fields& fields) {
    BezierPlatform::Describe(fields);
    FIELDS(groundTop, groundSpriteScale);
}

void BezierGround::ConstructPlatform(float length) {
    RebuildBand();
    std::vector<Vector2> uv;
    for (const Vector3& vertex : Band().Vertices()) {
        // Taken from the position, so the picture keeps its scale however the curve bends.
        uv.push_back(XY(vertex) * groundSpriteScale);
    }
    SetMeshUV(std::move(uv));
    if (groundTop) {
        groundTop->stepPerPoint = stepPerPoint;
        BezierSpline::SetPoints(groundTop->GetSpline(), GetSpline().BasePoints(), GetSpline().Modes());
        groundTop->ConstructPlatform(length);
    }
}

// The lower edge stays at height zero.
void BezierGround::AddTo(Strip& band, Vector3 point, Vector3, float) const { band.Add({point.x, 0, point.z}, point); }
