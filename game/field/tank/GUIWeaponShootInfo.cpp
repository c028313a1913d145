#include "GUIWeaponShootInfo.h"

#include "Retina.h"
#include "Scheduler.h"
#include "ScreenDimensions.h"
#include "SpriteTextMesh.h"
#include "TweenColor.h"
#include "TweenPosition.h"

COMPONENT(GUIWeaponShootInfo);

void GUIWeaponShootInfo::Describe(Fields& fields) {
    FIELDS(damageLabel, movementDist, delayForStartTweenColor, tweenColorEnable, tweenColorDisable, tweenPosition);
}

void GUIWeaponShootInfo::Show(const std::string& name) {
    constexpr float MARGIN = 20;
    constexpr float PAUSE_BUTTON = 160;  // at the right edge
    damageLabel->text = name;
    const float room =
        static_cast<float>(ScreenDimensions::Width()) / 2 - damageLabel->CurrentMeshBounds().extents.x - MARGIN;
    const Vector3 place = GetTransform().LocalPosition();
    GetTransform().SetLocalPosition(
        {std::clamp(place.x, -room, std::max(room - PAUSE_BUTTON * Retina::Multiplier(), -room)), place.y, place.z});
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
