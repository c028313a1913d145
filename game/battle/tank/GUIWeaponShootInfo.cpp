/*
 * Shows a text that moves to the height movementDist and then destroys its own object. The
 * position tween decides how long it lives; the second colour tween joins in after
 * delayForStartTweenColor, so it needs a delay shorter than the move.
 */
#include "GUIWeaponShootInfo.h"

#include "Scheduler.h"
#include "SpriteTextMesh.h"
#include "TweenColor.h"
#include "TweenPosition.h"

COMPONENT(GUIWeaponShootInfo);

void GUIWeaponShootInfo::Describe(Fields<GUIWeaponShootInfo>& fields) {
    fields.Add("damageLabel", &GUIWeaponShootInfo::damageLabel);
    fields.Add("movementDist", &GUIWeaponShootInfo::movementDist);
    fields.Add("delayForStartTweenColor", &GUIWeaponShootInfo::delayForStartTweenColor);
    fields.Add("tweenColorEnable", &GUIWeaponShootInfo::tweenColorEnable);
    fields.Add("tweenColorDisable", &GUIWeaponShootInfo::tweenColorDisable);
    fields.Add("tweenPosition", &GUIWeaponShootInfo::tweenPosition);
}

void GUIWeaponShootInfo::Show(const std::string& name) {
    damageLabel->text = name;
    tweenColorEnable->SetEnabled(true);
    tweenPosition->endPosition = {0, movementDist, 0};
    // Set before the tween is enabled, so that even the shortest move ends in the destruction.
    tweenPosition->SetOnFinishedDelegate([this] { Destroy(&Owner()); });
    tweenPosition->SetEnabled(true);
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            // The object may have been switched off during the delay.
            if (IsActiveAndEnabled()) {
                tweenColorDisable->SetEnabled(true);
            }
        },
        delayForStartTweenColor);
}
