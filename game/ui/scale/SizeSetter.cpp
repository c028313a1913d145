/*
 * Each component hands its transform or sprite to SizeHelper with the factor and rounding from its
 * fields. Awake calls Init, which runs the subclass's UpdateSize through ForceInit, at most once.
 */
#include "SizeSetter.h"

#include "Sprite.h"

COMPONENT(PositionSetter);
COMPONENT(ScaleSetter);
COMPONENT(SpriteSetter);

void SizeSetter::Describe(Fields& fields) { FIELDS(destroyAfterInit, roundFloatPreference); }

void SizeSetter::Init() {
    if (start) {
        return;
    }
    ForceInit();
    if (destroyAfterInit) {
        Destroy(this);
    }
}

void SizeSetter::ForceInit() {
    // Set before UpdateSize, so that a later Init returns at once. After a ForceInit that came
    // ahead of Awake, Init skips the Destroy as well.
    start = true;
    UpdateSize();
}

void PositionSetter::Describe(Fields& fields) {
    SizeSetter::Describe(fields);
    FIELDS(positionFactorType);
}

void PositionSetter::UpdateSize() {
    SizeHelper::RecalculatePosition(&GetTransform(), positionFactorType, roundFloatPreference);
}

void ScaleSetter::Describe(Fields& fields) {
    SizeSetter::Describe(fields);
    FIELDS(scaleFactorType);
}

void ScaleSetter::UpdateSize() { SizeHelper::RecalculateScale(&GetTransform(), scaleFactorType, roundFloatPreference); }

void SpriteSetter::Describe(Fields& fields) {
    PositionSetter::Describe(fields);
    FIELDS(spriteFactorType);
}

void SpriteSetter::UpdateSize() {
    SizeHelper::RecalculateSizeSprite(Get<Sprite>(), spriteFactorType, Fit::DontFit, roundFloatPreference);
    PositionSetter::UpdateSize();
}
