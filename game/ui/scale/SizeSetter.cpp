#include "SizeSetter.h"

#include "Sprite.h"

COMPONENT(PositionSetter);
COMPONENT(ScaleSetter);
COMPONENT(SpriteSetter);

void SizeSetter::Describe(Fields<SizeSetter>& fields) {
    fields.Add("destroyAfterInit", &SizeSetter::destroyAfterInit);
    fields.Add("roundFloatPreference", &SizeSetter::roundFloatPreference);
}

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
    start = true;
    UpdateSize();
}

void PositionSetter::Describe(Fields<PositionSetter>& fields) {
    SizeSetter::Describe(fields);
    fields.Add("positionFactorType", &PositionSetter::positionFactorType);
}

void PositionSetter::UpdateSize() {
    SizeHelper::RecalculatePosition(&GetTransform(), positionFactorType, roundFloatPreference);
}

void ScaleSetter::Describe(Fields<ScaleSetter>& fields) {
    SizeSetter::Describe(fields);
    fields.Add("scaleFactorType", &ScaleSetter::scaleFactorType);
}

void ScaleSetter::UpdateSize() { SizeHelper::RecalculateScale(&GetTransform(), scaleFactorType, roundFloatPreference); }

void SpriteSetter::Describe(Fields<SpriteSetter>& fields) {
    PositionSetter::Describe(fields);
    fields.Add("spriteFactorType", &SpriteSetter::spriteFactorType);
}

void SpriteSetter::UpdateSize() {
    SizeHelper::RecalculateSizeSprite(Get<Sprite>(), spriteFactorType, Fit::DontFit, roundFloatPreference);
    PositionSetter::UpdateSize();
}
