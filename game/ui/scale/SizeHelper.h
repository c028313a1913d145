#pragma once

#include "Math.h"

class Sprite;
class Transform;

// Which of the ratios between the window and the designers' window a value grows by, in x and in y.
enum class SizeFactor {
    One,
    MaxFactor,
    MinFactor,
    TwoFactor,
    HeightFactor,
    WidthFactor,
    MirrorTwoFactor,
    OnlyWidhtFactor,
    OnlyHeightFactor
};

// Which sides take over the size of the whole window.
enum class Fit { DontFit, Height, Width, Full };

enum class RoundFloatEnum {
    DontRoundFloat = -1,
    RoundToInteger,
    RoundTo1DiginAfterPoint,
    RoundTo2DiginAfterPoint,
    RoundTo3DiginAfterPoint,
    RoundTo4DiginAfterPoint
};

// Brings positions and sizes that designers gave for one window to the real one.
class SizeHelper {
public:
    static float HeightFactor();
    static float WidthFactor();
    static float MaxFactor() { return std::max(WidthFactor(), HeightFactor()); }
    static float MinFactor() { return std::min(WidthFactor(), HeightFactor()); }

    // Halves are rounded away from zero.
    static Vector3 RoundVector3(const Vector3& vector, RoundFloatEnum round);
    static Vector2 RoundVector2(Vector2 vector, RoundFloatEnum round) { return XY(RoundVector3(WithZ(vector), round)); }

    static Vector3 RecalculateByFactor(SizeFactor factor, const Vector3& vector);
    static Vector3 RecalculateByFit(Fit fit, bool half, Vector3 vector);
    static Vector3 RecalculatePosition(const Vector3& position, SizeFactor factor,
                                       RoundFloatEnum round = RoundFloatEnum::DontRoundFloat);

    static void RecalculatePosition(Transform* transform, SizeFactor factor, RoundFloatEnum round);
    static void RecalculateScale(Transform* transform, SizeFactor factor, RoundFloatEnum round);
    static void RecalculateSizeSprite(Sprite* sprite, SizeFactor factor, Fit fit, RoundFloatEnum round);
};
