#include "TargetInfo.h"

#include "Retina.h"
#include "SpriteTextMesh.h"

COMPONENT(TargetInfo);

void TargetInfo::Describe(Fields& fields) { FIELDS(angleLabel, powerLabel, offSetY, slideX); }

void TargetInfo::SetTargetInfo(float angle, float power) {
    if (angleLabel && powerLabel) {
        angleLabel->text = std::to_string(static_cast<int>(angle));
        powerLabel->text = std::to_string(static_cast<int>(power * 100));
    }
}

float TargetInfo::OffSetY() const { return offSetY * Retina::Multiplier(); }
float TargetInfo::SlideX() const { return slideX * Retina::Multiplier(); }
