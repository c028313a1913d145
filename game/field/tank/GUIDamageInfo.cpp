/*
 * Shows a rounded amount on a label that flies out from its parent, changes colour and destroys
 * its object. ShowDamage fills the label, has FreePlace choose a spot by counting sibling labels
 * and KeptInView pull it into the camera's width, then starts the tweens. The steps are chained:
 * the end of the flight starts the colour tween, whose end destroys the object.
 */
#include "GUIDamageInfo.h"

#include "Camera.h"
#include "IBattleCamera.h"
#include "Random.h"
#include "Retina.h"
#include "SpriteTextMesh.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "TweenRotation.h"

COMPONENT(GUIDamageInfo);

void GUIDamageInfo::Describe(Fields& fields) {
    FIELDS(damageLabel, decreaseHealthColor, increaseDamageColor, tweenColor, explodeTweenPosition, tweenRotation);
}

// Numbers that come together stay readable: they fly to both sides in turn, each a little higher than the last one.
Vector3 GUIDamageInfo::FreePlace() const {
    constexpr int PLACES = 6;
    constexpr float STEP = 35;
    // Starts at -1 to leave out this label, which is among the children counted.
    int others = -1;
    if (const Transform* const parent = GetTransform().Parent()) {
        others +=
            static_cast<int>(std::count_if(parent->Children().begin(), parent->Children().end(), [](Transform* one) {
                return one->Owner().Get<GUIDamageInfo>() != nullptr;
            }));
    }
    // The third label has others = 2: it goes right and 70 higher; after six the heights start
    // again.
    return {(others % 2 == 0 ? 1.0f : -1.0f) * Random::Range(70.0f, 100.0f),
            Random::Range(60.0f, 75.0f) + STEP * static_cast<float>(others % PLACES), 0};
}

// Of a tank at the edge of the picture, too.
Vector3 GUIDamageInfo::KeptInView(Vector3 place) const {
    const IBattleCamera* const camera = IBattleCamera::Current();
    const Transform* const parent = damageLabel->GetTransform().Parent();
    if (!camera || !parent || !camera->IsVisibleObject(Position())) {
        return place;
    }
    Vector3 shown = parent->ToWorld(place);
    const float centre = camera->CameraPosition().x;
    // Half the view less half the label's width in world units, so that the whole text fits.
    const float room =
        camera->GetCamera().HalfView().x - damageLabel->CurrentMeshBounds().extents.x * parent->Scale().x;
    shown.x = std::clamp(shown.x, centre - room, centre + room);
    return parent->ToLocal(shown);
}

void GUIDamageInfo::ShowDamage(float damage, bool isDecreaseDamage) {
    const Color color = isDecreaseDamage ? decreaseHealthColor : increaseDamageColor;
    // Set before KeptInView, which measures the label.
    damageLabel->text = std::to_string(RoundToInt(damage));
    damageLabel->SetColor(color);
    tweenColor->beginColor = color;
    tweenRotation->duration += Random::Range(-0.1f, 0.1f);
    tweenRotation->SetEnabled(true);
    explodeTweenPosition->endPosition = KeptInView(FreePlace() * Retina::Multiplier());
    explodeTweenPosition->beginPosition = explodeTweenPosition->endPosition * 0.7f;  // twins are apart from the start
    explodeTweenPosition->SetOnFinishedDelegate([this] { tweenColor->SetEnabled(true); });
    tweenColor->SetOnFinishedDelegate([this] { Destroy(&Owner()); });
    explodeTweenPosition->SetEnabled(true);
}
