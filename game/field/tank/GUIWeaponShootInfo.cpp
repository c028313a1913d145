/*
 * Shows a name on a label that rises and then destroys its object. Show sets the text first,
 * because both RiseAboveOthers and the screen limits work from the label's measured size; it then
 * clamps x and starts the tweens. A delayed call starts the second colour tween, while the end of
 * the rise removes the object.
 */
#include "GUIWeaponShootInfo.h"

#include "Scheduler.h"
#include "ScreenDimensions.h"
#include "SpriteTextMesh.h"
#include "TweenColor.h"
#include "TweenPosition.h"

COMPONENT(GUIWeaponShootInfo);

void GUIWeaponShootInfo::Describe(Fields& fields) {
    FIELDS(damageLabel, movementDist, delayForStartTweenColor, tweenColorEnable, tweenColorDisable, tweenPosition);
}

// Computers of one team fire together, and often stand close to each other.
void GUIWeaponShootInfo::RiseAboveOthers() {
    const Vector2 extents = XY(damageLabel->CurrentMeshBounds().extents);
    for (const GUIWeaponShootInfo* other : GetTransform().Parent()->Owner().GetAllInChildren<GUIWeaponShootInfo>()) {
        // Read anew for each label, as an earlier one may have lifted this one.
        const Vector3 place = GetTransform().LocalPosition(), way = place - other->GetTransform().LocalPosition();
        const Vector2 room = extents + XY(other->damageLabel->CurrentMeshBounds().extents);
        if (other != this && std::abs(way.x) < room.x && std::abs(way.y) < room.y) {
            // Ends exactly room.y above the other: at 110 over one at 100 with room 40, it moves
            // up 30 to 140.
            GetTransform().SetLocalPosition(place + Vector3(0, room.y - way.y, 0));
        }
    }
}

void GUIWeaponShootInfo::Show(const std::string& name) {
    constexpr float MARGIN = 20;
    constexpr Vector2 PAUSE_BUTTON(180, 350);  // from the upper right corner
    damageLabel->text = name;
    RiseAboveOthers();
    const Vector2 room = Vector2(ScreenDimensions::Width(), ScreenDimensions::Height()) / 2.0f -
                         XY(damageLabel->CurrentMeshBounds().extents) - MARGIN;
    const Vector3 place = GetTransform().LocalPosition();
    const bool risesToButton = place.y + movementDist > room.y - PAUSE_BUTTON.y;
    // The button's width is kept free only if the rise gets that high; max keeps the clamp's
    // bounds in order.
    const float rightEnd = std::max(risesToButton ? room.x - PAUSE_BUTTON.x : room.x, -room.x);
    GetTransform().SetLocalPosition({std::clamp(place.x, -room.x, rightEnd), place.y, place.z});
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
