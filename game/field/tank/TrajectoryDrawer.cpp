/*
 * Lays rows of dots along the predicted path of a shot. Aim calls only store a shot in a row;
 * CustomUpdate then drifts the dots and places both rows, so a new aim is seen with the next
 * update. The live row follows the player, while the guide row holds the shot to copy. Each row
 * can be hidden by itself, and forTurnOffSceneObject hides both while the tank drives.
 */
#include "TrajectoryDrawer.h"

#include "EffectManager.h"
#include "IBattle.h"
#include "Sprite.h"
#include "Tank.h"
#include "WorldUnits.h"

COMPONENT(TrajectoryDrawer);

void TrajectoryDrawer::Describe(Fields& fields) {
    FIELDS(dotsTimeInterval, minDotsCount, maxDotsCount, constantPercent, startTime, dotsMoveSpeed, dotTemplate,
           deltaScale, forTurnOffSceneObject, transitionFadePercentStart, transitionFadePercentEnd,
           transitionScalePercentEnd, colorForPrevDots, tutorialColor);
}

void TrajectoryDrawer::OnEnable() {
    Listen(TankEngine::OnMovingStateChanged, &TrajectoryDrawer::TankEngine_OnMovingStateChanged);
}

void TrajectoryDrawer::SetParentTank(Tank* tank) {
    parentTank = tank;
    CreateDots(live);
}

void TrajectoryDrawer::CreateDots(Row& row) {
    Transform& parent = forTurnOffSceneObject ? forTurnOffSceneObject->GetTransform() : GetTransform();
    // Adds only the dots that are missing, so repeated calls are harmless.
    for (int i = static_cast<int>(row.dots.size()); i < maxDotsCount && dotTemplate; ++i) {
        row.dots.push_back(Clone(dotTemplate, &parent));
    }
}

void TrajectoryDrawer::SetAim(float degrees, float ratio, float maxVelocity) {
    UpdateTrajectory(degrees * DEGREES_TO_RADIANS, maxVelocity * UNITS_PER_METRE, ratio);
}

void TrajectoryDrawer::RefreshAim() {
    constexpr float USUAL_VELOCITY = 20;
    // Turned back into degrees, since SetAim converts to radians again. The stored ratio already
    // respects the lowest power shown and passes through unchanged.
    SetAim(live.angle / DEGREES_TO_RADIANS, live.ratio, USUAL_VELOCITY);
}

void TrajectoryDrawer::UpdateTrajectory(float newAngle, float fullStrength, float ratio) {
    const float shownRatio = std::max(constantPercent, ratio);
    SetShot(live, newAngle, shownRatio * fullStrength, shownRatio);
}

// Splits the power into whole dots and a remainder that slides the row forward, so that it grows
// smoothly. With 5 to 15 dots, a ratio of 0.57 gives 5.7: 10 dots and an offset of 0.7. At full
// power the cap makes it 14 dots and an offset of 1, which never asks for more dots than exist.
void TrajectoryDrawer::SetShot(Row& row, float angle, float strength, float ratio) const {
    const int range = maxDotsCount - minDotsCount;
    const float count = ratio * static_cast<float>(range);
    const int whole = std::min(static_cast<int>(count), range - 1);
    row.angle = angle;
    row.strength = strength;
    row.ratio = ratio;
    row.count = minDotsCount + whole;
    row.timeOffset = count - static_cast<float>(whole);
}

void TrajectoryDrawer::CustomUpdate(float deltaTime) {
    moveTimeOffset += dotsMoveSpeed * deltaTime;
    // Only the fraction is kept. On wrapping, each dot stands where the next one was, so the row
    // seems to flow on without end.
    moveTimeOffset -= std::floor(moveTimeOffset);
    PlaceDots(live);
    PlaceDots(guide);
}

void TrajectoryDrawer::PlaceDots(const Row& row) const {
    for (int i = 0; i < static_cast<int>(row.dots.size()); ++i) {
        // What doesn't fly has no way to show.
        const bool isShown = row.isShown && i < row.count && row.strength > 0;
        row.dots[static_cast<size_t>(i)]->Owner().SetActive(isShown);
        if (isShown) {
            PlaceDot(row, *row.dots[static_cast<size_t>(i)], i);
        }
    }
}

void TrajectoryDrawer::PlaceDot(const Row& row, Sprite& dot, int index) const {
    constexpr float SIZE = 5;
    const float place = static_cast<float>(index) + row.timeOffset + moveTimeOffset;
    // Place 1 lies at startTime. The first dot begins its drift at or before that place, where its
    // share isn't above zero, so it comes in invisible.
    const float time = startTime + (place - 1) * dotsTimeInterval;
    // Direct fire ignores gravity and gives a straight row.
    const float fall = flyType == WeaponFlyType::Direct ? 0.0f : GRAVITY / 2 * time * time;
    const Vector2 way = Vector2(std::cos(row.angle), std::sin(row.angle)) * row.strength * time - Vector2(0, fall);
    dot.SetPosition(WithZ(XY(parentTank->WeaponSpawnPoint()) + way, Position().z));

    // Along the whole row, from 0 to 1.
    const float share = (time - startTime) / ((static_cast<float>(row.count) + row.timeOffset + 1) * dotsTimeInterval);
    // Fades over the first and last parts of the row; the smaller value wins. With a start of 0.1,
    // a dot at a share of 0.05 is half visible.
    const float fadeIn = share / transitionFadePercentStart;
    const float fadeOut = (1 - share) / transitionFadePercentEnd;
    dot.SetColor(row.color.WithAlpha(Clamp01(std::min(fadeIn, fadeOut))));
    const float size = SIZE * (1 - deltaScale * place) * std::min((1 - share) / transitionScalePercentEnd, 1.0f);
    dot.GetTransform().SetLocalScale({size, size, 1});
}

void TrajectoryDrawer::SetTutorialTrajectory(float angle, float strength, float ratio) {
    CreateDots(guide);
    for (Sprite* dot : guide.dots) {
        // Keeps the guide in front of the live dots where they overlap.
        dot->sortingOrder = dotTemplate->sortingOrder + 1;
    }
    SetShot(guide, angle, strength, ratio);
    guide.isShown = true;
    ShowDots();
}

void TrajectoryDrawer::CreateNewDots() {
    SetTutorialTrajectory(live.angle, live.strength, live.ratio);
    guide.color = colorForPrevDots;
}

void TrajectoryDrawer::SetTutorialTrajectoryActive(bool isActive) {
    guide.isShown = isActive;
    // Switching the guide off brings back the live row, which AimEqualTutorial may have hidden.
    // Switching it on leaves that row as it is.
    live.isShown |= !isActive;
}

bool TrajectoryDrawer::AimEqualTutorial() {
    constexpr float RATIO_TOLERANCE = 0.03f;
    constexpr float ANGLE_TOLERANCE = 2 * DEGREES_TO_RADIANS;
    const bool isRight =
        std::abs(live.ratio - guide.ratio) < RATIO_TOLERANCE && std::abs(live.angle - guide.angle) < ANGLE_TOLERANCE;
    guide.color = isRight ? tutorialColor : colorForPrevDots;
    // Once the aim fits, both rows would lie on each other, so only the guide stays.
    live.isShown = !isRight;
    // Lights up just when the aim becomes right, not on each call while it stays so.
    if (isRight && !std::exchange(wasAimRight, isRight)) {
        LightUp();
    }
    wasAimRight = isRight;
    return isRight;
}

void TrajectoryDrawer::LightUp() {
    for (const Sprite* dot : guide.dots) {
        SceneObject* const effect =
            dot->Owner().IsActiveInHierarchy()
                ? EffectManager::Instance()->PlayEffectWith(EffectType::TutorialDot, &dot->GetTransform(), true)
                : nullptr;
        if (effect) {
            effect->GetTransform().SetLocalScale(Vector3(1.0f));
        }
    }
}

// Hidden while the player drives, and back some time after.
void TrajectoryDrawer::TankEngine_OnMovingStateChanged(Tank* tank, MovingState state) {
    constexpr float PAUSE = 1.6f;
    if (tank != parentTank || !IBattle::Current() || tank != IBattle::Current()->PlayerTank()) {
        return;
    }
    // A task left from an earlier stop would show the dots in the middle of a new drive.
    Scheduler::UnscheduleTask(enableTask);
    if (state != MovingState::None) {
        forTurnOffSceneObject->SetActive(false);
        return;
    }
    enableTask = Scheduler::CallMethodWithDelay(
        this,
        [this] {
            // The barrel may point elsewhere after the drive, so the angle is read when the dots
            // return, not when the tank stops.
            live.angle = parentTank->TargetBarrelAngle() * DEGREES_TO_RADIANS;
            forTurnOffSceneObject->SetActive(true);
        },
        PAUSE);
}

void TrajectoryDrawer::ShowDots() {
    Scheduler::UnscheduleTask(enableTask);
    // Still hidden while the tank moves; the event of its stop then plans their return.
    if (parentTank && parentTank->MovingState() == MovingState::None) {
        forTurnOffSceneObject->SetActive(true);
    }
}
