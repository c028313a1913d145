#include "GUIWeaponShootInfo.h"

#include "Scheduler.h"
#include "SpriteTextMesh.h"
#include "TweenColor.h"
#include "TweenPosition.h"

COMPONENT(GUIWeaponShootInfo);

void GUIWeaponShootInfo::Describe(Fields& fields) {
    FIELDS(damageLabel, movementDist, delayForStartTweenColor, tweenColorEnable, tweenColorDisable, tweenPosition);
}

void GUIWeaponShootInfo::Show(const std::string& name) {
    damageLabel->text = name;
    tweenColorEnable->SetEnabled(true);
    tweenPosition->endPosition = {0, movementDist, 0};
    tweenPosition->SetOnFinishedDelegate([this] { Destroy(&Owner()); });
    tweenPosition->SetEnabled(true);
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            if (IsActiveAndEnabled()) {
                tweenColorDisable->SetEnabled(true);
            }
        },
        delayForStartTweenColor);
}
