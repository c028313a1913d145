/*
 * Shows angle and power of an aim with sprites and keeps the power for those who ask. SetAim
 * turns, scales and colours the current arrow; SetPrevious copies its look to the pale one, and
 * SetTutorial sets up the one that AimEqualTutorial compares with. Each turn of the arrow or the
 * circle also places the labels anew. Angles of the barrel and of the arrow differ by a constant,
 * which is taken off on the way in and added on the way back.
 */
#include "AimCircle.h"

#include "IBattleCamera.h"
#include "Sprite.h"
#include "TerrainManager.h"
#include "TweenColor.h"

COMPONENT(AimCircle);

// A barrel at 90 degrees leaves the arrow unturned at 0; one at 30 turns it to -60.
static constexpr float DRAWN_UPWARDS = 90;

void AimCircle::Describe(Fields& fields) {
    FIELDS(maxDragColor, eightyPercentColor, fiftyPercentColor, minDragColor, currentTrajectorySprites,
           previousTrajectorySprites, tutorialTrajectorySprites, currentTrajectoryObject, previousTrajectoryObject,
           tutorialTrajectoryObject, tutorialTrajectoryTweenColor, aimCircle, targetInfTrajectoryObject,
           targetInfoPoint, targetInfoFlipPoint, weaponStopTransform);
}

void AimCircle::Start() {
    // Both stay hidden until SetPrevious and SetTutorial show them.
    previousTrajectoryObject->SetActive(false);
    tutorialTrajectoryObject->SetActive(false);
}

Color AimCircle::ColorOf(float ratio) const {
    // Three stretches that meet at 0.5 and 0.8 without a jump in colour. 0.25 lies halfway between
    // the first two colours, 0.65 halfway between the middle two, and 0.9 halfway between the last
    // two.
    if (ratio < 0.5f) {
        return Lerp(minDragColor, fiftyPercentColor, 2 * ratio);
    }
    return ratio < 0.8f ? Lerp(fiftyPercentColor, eightyPercentColor, (ratio - 0.5f) / 0.3f)
                        : Lerp(eightyPercentColor, maxDragColor, (ratio - 0.8f) / 0.2f);
}

void AimCircle::SetAim(float angle, float dragRatio) {
    SetAngle(angle - DRAWN_UPWARDS);
    // Only the first sprite follows the power; the ratio is kept even when there is none.
    if (!currentTrajectorySprites.empty()) {
        Sprite& arrow = *currentTrajectorySprites.front();
        arrow.GetTransform().SetLocalScale(Vector3(dragRatio));
        arrow.SetColor(ColorOf(dragRatio));
    }
    currentDragRatio = dragRatio;
}

void AimCircle::SetPrevious() {
    constexpr float PALE = 85 / 255.0f;
    // Copies the aim as it stands now, so it must be called before SetAim changes it.
    previousTrajectoryObject->SetActive(true);
    previousTrajectoryObject->GetTransform().SetLocalRotation(currentTrajectoryObject->GetTransform().LocalRotation());
    // The two lists may differ in length; only pairs are copied.
    for (size_t i = 0; i < std::min(currentTrajectorySprites.size(), previousTrajectorySprites.size()); ++i) {
        previousTrajectorySprites[i]->GetTransform().SetLocalScale(
            currentTrajectorySprites[i]->GetTransform().LocalScale());
        previousTrajectorySprites[i]->SetColor(currentTrajectorySprites[i]->GetColor().WithAlpha(PALE));
    }
}

void AimCircle::SetTutorial(float angle, float dragRatio) {
    tutorialTrajectoryObject->SetActive(true);
    tutorialTrajectoryObject->GetTransform().SetLocalAngle(angle - DRAWN_UPWARDS);
    for (const Ref<Sprite>& piece : tutorialTrajectorySprites) {
        piece->GetTransform().SetLocalScale(Vector3(dragRatio));
    }
    tutorialTrajectoryTweenColor->SetEnabled(true);
    tutorialDragRatio = dragRatio;
}

bool AimCircle::AimEqualTutorial() {
    constexpr float RATIO_TOLERANCE = 0.2f;
    constexpr float ANGLE_TOLERANCE = 10;
    const float angle = tutorialTrajectoryObject->GetTransform().LocalAngle();
    // With a lesson at 0.7, a power of 0.55 that is 6 degrees off is close enough, while 0.45 is
    // not.
    const bool isClose = std::abs(currentDragRatio - tutorialDragRatio) < RATIO_TOLERANCE &&
                         std::abs(angle - ArrowAngle()) < ANGLE_TOLERANCE;
    if (isClose) {
        // Both arrows store turned angles, and SetAim expects one of the barrel, so the 90 degrees
        // are put back first.
        SetAim(angle + DRAWN_UPWARDS, tutorialDragRatio);
    }
    return isClose;
}

void AimCircle::SetAngle(float angle) {
    currentTrajectoryObject->GetTransform().SetLocalAngle(angle);
    UpdateTargetInfoPointsAngls();
}

void AimCircle::SetAimCircle(float angle) {
    aimCircle->GetTransform().SetAngle(angle);
    UpdateTargetInfoPointsAngls();
}

void AimCircle::SetIsFlipped(bool value) {
    // Exactly one of the two is active afterwards. The placing of the labels reads this state, but
    // is not repeated here; it follows with the next change of an angle.
    targetInfoPoint->Owner().SetActive(!value);
    targetInfoFlipPoint->Owner().SetActive(value);
}

void AimCircle::SetLastStretchVector(Vector2 value) {
    // Only the length of the value is used. (3, 4) has length 5, and with the arrow at -60 the
    // result points 5 long along 30 degrees.
    lastStretchVector = DirectionOf(ArrowAngle() + DRAWN_UPWARDS) * Length(value);
}

// The labels stay upright, and near an end of the field they swing to where they stay in the picture.
void AimCircle::UpdateTargetInfoPointsAngls() {
    constexpr float FROM_END = 500;
    const auto turn = [this](float angle) {
        targetInfTrajectoryObject->SetLocalAngle(angle);
        // The labels turn back by as much as their holder turns, which keeps their text level.
        targetInfoPoint->SetLocalAngle(-angle);
        targetInfoFlipPoint->SetLocalAngle(-angle);
    };
    // The arrow's own angle has to come first, because the test below reads where the label lies
    // with it. Otherwise an earlier swing would still count. Without a camera or a terrain it
    // stays like this.
    turn(ArrowAngle());
    const IBattleCamera* const camera = IBattleCamera::Current();
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (!camera || !terrain) {
        return;
    }
    const bool isFlipped = targetInfoFlipPoint->Owner().IsActive();
    const float x = (isFlipped ? targetInfoFlipPoint : targetInfoPoint)->Position().x;
    // The label lies on the interface and the borders in the field, so the borders are converted
    // before they are compared. A left border at 0 is tested as the point at 500.
    if (x <= camera->OnInterface({terrain->leftBorder + FROM_END, 0, 0}).x ||
        x >= camera->OnInterface({terrain->rightBorder - FROM_END, 0, 0}).x) {
        turn(isFlipped ? 45 : -125);
    }
}
