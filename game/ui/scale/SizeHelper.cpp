/*
 * Adapts positions, scales and sprite sizes from the designers' window to the present one. The
 * factors compare ScreenDimensions with the base sides; RecalculateByFactor applies them,
 * RecalculateByFit replaces sides, and RoundVector3 comes last. The versions that take a pointer
 * ignore null and write the result back, so calling one twice applies the factor twice.
 */
#include "SizeHelper.h"

#include "GUIOrientationManager.h"
#include "ScreenDimensions.h"
#include "SizeHelperSettings.h"
#include "Sprite.h"
#include "Transform.h"

// The designers' window is only right once somebody has looked how the device is held.
static const SizeHelperSettings& Settings() {
    GUIOrientationManager::Instance();
    return *SizeHelperSettings::Instance();
}

float SizeHelper::HeightFactor() {
    // A height of 1242 over a base of 621 gives 2.
    return static_cast<float>(ScreenDimensions::Height()) / static_cast<float>(Settings().baseHeight);
}

float SizeHelper::WidthFactor() {
    return static_cast<float>(ScreenDimensions::Width()) / static_cast<float>(Settings().baseWidth);
}

Vector3 SizeHelper::RoundVector3(const Vector3& vector, RoundFloatEnum round) {
    // The enum's value is the number of decimals; outside 0 to 4 the vector stays unrounded.
    const int digits = static_cast<int>(round);
    if (digits < 0 || digits > 4) {
        return vector;
    }
    const float steps = std::pow(10.0f, static_cast<float>(digits));
    // Rounding the absolute value and restoring the sign sends halves away from zero: with one
    // decimal, -1.25 becomes 12.5, then 13, then -1.3.
    return glm::sign(vector) * glm::floor(glm::abs(vector) * steps + 0.5f) / steps;
}

Vector3 SizeHelper::RecalculateByFactor(SizeFactor factor, const Vector3& vector) {
    // The depth is never scaled, though a later rounding includes it.
    const auto scaled = [&](float x, float y) { return Vector3(vector.x * x, vector.y * y, vector.z); };
    switch (factor) {
        case SizeFactor::MaxFactor:
            return scaled(MaxFactor(), MaxFactor());
        case SizeFactor::MinFactor:
            return scaled(MinFactor(), MinFactor());
        case SizeFactor::TwoFactor:
            return scaled(WidthFactor(), HeightFactor());
        case SizeFactor::HeightFactor:
            return scaled(HeightFactor(), HeightFactor());
        case SizeFactor::WidthFactor:
            return scaled(WidthFactor(), WidthFactor());
        case SizeFactor::MirrorTwoFactor:
            // Crosswise: x follows the height and y the width.
            return scaled(HeightFactor(), WidthFactor());
        case SizeFactor::OnlyWidhtFactor:
            return scaled(WidthFactor(), 1);
        case SizeFactor::OnlyHeightFactor:
            return scaled(1, HeightFactor());
        default:
            return vector;
    }
}

// A fitted side is set, not multiplied, so its former value is lost. With half, a width of 2208
// gives 1104.
Vector3 SizeHelper::RecalculateByFit(Fit fit, bool half, Vector3 vector) {
    const float share = half ? 0.5f : 1.0f;
    if (fit == Fit::Width || fit == Fit::Full) {
        vector.x = static_cast<float>(ScreenDimensions::Width()) * share;
    }
    if (fit == Fit::Height || fit == Fit::Full) {
        vector.y = static_cast<float>(ScreenDimensions::Height()) * share;
    }
    return vector;
}

Vector3 SizeHelper::RecalculatePosition(const Vector3& position, SizeFactor factor, RoundFloatEnum round) {
    return RoundVector3(RecalculateByFactor(factor, position), round);
}

void SizeHelper::RecalculatePosition(Transform* transform, SizeFactor factor, RoundFloatEnum round) {
    if (transform) {
        transform->SetLocalPosition(RecalculatePosition(transform->LocalPosition(), factor, round));
    }
}

void SizeHelper::RecalculateScale(Transform* transform, SizeFactor factor, RoundFloatEnum round) {
    if (transform) {
        // The position's calculation serves for scales too, since it only multiplies and rounds a
        // vector.
        transform->SetLocalScale(RecalculatePosition(transform->LocalScale(), factor, round));
    }
}

void SizeHelper::RecalculateSizeSprite(Sprite* sprite, SizeFactor factor, Fit fit, RoundFloatEnum round) {
    if (sprite) {
        // The fit comes after the factor and overrides it on the sides it covers; the factor
        // remains only on the others.
        sprite->scale = RoundVector3(RecalculateByFit(fit, true, RecalculateByFactor(factor, sprite->scale)), round);
    }
}
