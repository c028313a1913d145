#pragma once

#include "BezierPlatform.h"

// A bare band, without anything on it.
class BezierLine : public BezierPlatform {
public:
    void ConstructPlatform(float /*length*/) override { RebuildBand(); }
};

// Earth between a curve and the height of its object, with a band along its top.
class BezierGround : public BezierPlatform {
public:
    void Describe(Fields& fields);

    Ref<BezierLine> groundTop;
    float groundSpriteScale = 1;  // the share of its picture that a unit shows

    void ConstructPlatform(float length) override;

protected:
    void AddTo(Strip& band, Vector3 point, Vector3 normal, float thickness) const override;
};
