/*
 * Shows an aim as two whole numbers and scales the offsets of the labels by the Retina multiplier.
 */
#include "TargetInfo.h"

#include "Retina.h"
#include "SpriteTextMesh.h"

COMPONENT(TargetInfo);

void TargetInfo::Describe(Fields& fields) { FIELDS(angleLabel, powerLabel, offSetY, slideX); }

void TargetInfo::SetTargetInfo(float angle, float power) {
    if (angleLabel && powerLabel) {
        constexpr float ROUNDING = 1e-3f;  // a full drag isn't 99 %
        // The cast drops the fraction, so 44.9 shows as 44.
        angleLabel->text = std::to_string(static_cast<int>(angle));
        powerLabel->text = std::to_string(static_cast<int>(power * 100 + ROUNDING));
    }
}

float TargetInfo::OffSetY() const { return offSetY * Retina::Multiplier(); }
float TargetInfo::SlideX() const { return slideX * Retina::Multiplier(); }
