#pragma once

#include "AssetSingleton.h"
#include "CurveLibrary.h"

// The curves that all tweens share.
class TweensCurves : public AssetSingleton<TweensCurves>, public CurveLibrary {};
