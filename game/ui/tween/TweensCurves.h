#pragma once

#include "AssetSingleton.h"
#include "CurvesData.h"

// The curves that all tweens share.
class TweensCurves : public AssetSingleton<TweensCurves>, public CurveLibrary {
public:
    void Describe(Fields& fields) { CurveLibrary::Describe(fields); }
};
