#include "AimCircle.h"

#include "Sprite.h"

COMPONENT(AimCircle);

void AimCircle::Describe(Fields& fields) {
    FIELDS(maxDragColor, eightyPercentColor, fiftyPercentColor, minDragColor, currentTrajectorySprites,
           previousTrajectorySprites, currentTrajectoryObject, previousTrajectoryObject);
}

void AimCircle::Start() { previousTrajectoryObject->SetActive(false); }

Color AimCircle::ColorOf(float ratio) const {
    if (ratio < 0.5f) {
        return Lerp(minDragColor, fiftyPercentColor, 2 * ratio);
    }
    return ratio < 0.8f ? Lerp(fiftyPercentColor, eightyPercentColor, (ratio - 0.5f) / 0.3f)
                        : Lerp(eightyPercentColor, maxDragColor, (ratio - 0.8f) / 0.2f);
}

void AimCircle::SetAim(float angle, float dragRatio) {
    constexpr float DRAWN_UPWARDS = 90;
    currentTrajectoryObject->GetTransform().SetLocalAngle(angle - DRAWN_UPWARDS);
    if (!currentTrajectorySprites.empty()) {
        Sprite& arrow = *currentTrajectorySprites.front();
        arrow.GetTransform().SetLocalScale(Vector3(dragRatio));
        arrow.SetColor(ColorOf(dragRatio));
    }
    currentDragRatio = dragRatio;
}

void AimCircle::SetPrevious() {
    constexpr float PALE = 85 / 255.0f;
    previousTrajectoryObject->SetActive(true);
    previousTrajectoryObject->GetTransform().SetLocalRotation(currentTrajectoryObject->GetTransform().LocalRotation());
    for (size_t i = 0; i < std::min(currentTrajectorySprites.size(), previousTrajectorySprites.size()); ++i) {
        previousTrajectorySprites[i]->GetTransform().SetLocalScale(
            currentTrajectorySprites[i]->GetTransform().LocalScale());
        previousTrajectorySprites[i]->SetColor(currentTrajectorySprites[i]->GetColor().WithAlpha(PALE));
    }
}
