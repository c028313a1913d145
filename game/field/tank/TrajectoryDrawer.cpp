#include "TrajectoryDrawer.h"

#include "IBattle.h"
#include "Sprite.h"
#include "Tank.h"

COMPONENT(TrajectoryDrawer);

namespace {

constexpr float UNITS_PER_METRE = 470;
constexpr float GRAVITY = 9.81f * UNITS_PER_METRE;

}  // namespace

void TrajectoryDrawer::Describe(Fields& fields) {
    FIELDS(dotsTimeInterval, minDotsCount, maxDotsCount, constantPercent, startTime, dotsMoveSpeed, dotTemplate,
           deltaScale, forTurnOffSceneObject, transitionFadePercentStart, transitionFadePercentEnd,
           transitionScalePercentEnd);
}

void TrajectoryDrawer::OnEnable() {
    Listen(TankEngine::OnMovingStateChanged, &TrajectoryDrawer::TankEngine_OnMovingStateChanged);
}

void TrajectoryDrawer::SetParentTank(Tank* tank) {
    parentTank = tank;
    CreateDots();
}

void TrajectoryDrawer::CreateDots() {
    Transform& parent = forTurnOffSceneObject ? forTurnOffSceneObject->GetTransform() : GetTransform();
    for (int i = static_cast<int>(dots.size()); i < maxDotsCount && dotTemplate; ++i) {
        dots.push_back(Clone(dotTemplate, &parent));
    }
}

void TrajectoryDrawer::SetAim(float degrees, float ratio, float maxVelocity) {
    UpdateTrajectory(degrees * DEGREES_TO_RADIANS, maxVelocity * UNITS_PER_METRE, ratio);
}

void TrajectoryDrawer::UpdateTrajectory(float newAngle, float fullStrength, float ratio) {
    currentDragRatio = std::max(constantPercent, ratio);
    strength = currentDragRatio * fullStrength;
    angle = newAngle;
    const int range = maxDotsCount - minDotsCount;
    const float count = currentDragRatio * static_cast<float>(range);
    const int whole = std::min(static_cast<int>(count), range - 1);
    dotsCount = minDotsCount + whole;
    timeOffset = count - static_cast<float>(whole);
}

void TrajectoryDrawer::CustomUpdate(float deltaTime) {
    moveTimeOffset += dotsMoveSpeed * deltaTime;
    moveTimeOffset -= std::floor(moveTimeOffset);
    for (int i = 0; i < static_cast<int>(dots.size()); ++i) {
        // What doesn't fly has no way to show.
        const bool isShown = i < dotsCount && strength > 0;
        dots[static_cast<size_t>(i)]->Owner().SetActive(isShown);
        if (isShown) {
            PlaceDot(*dots[static_cast<size_t>(i)], i);
        }
    }
}

void TrajectoryDrawer::PlaceDot(Sprite& dot, int index) const {
    constexpr float SIZE = 5;
    const float place = static_cast<float>(index) + timeOffset + moveTimeOffset;
    const float time = startTime + (place - 1) * dotsTimeInterval;
    const float fall = flyType == WeaponFlyType::Direct ? 0.0f : GRAVITY / 2 * time * time;
    const Vector2 way = Vector2(std::cos(angle), std::sin(angle)) * strength * time - Vector2(0, fall);
    dot.SetPosition(WithZ(XY(parentTank->WeaponSpawnPoint()) + way, Position().z));

    // Along the whole row, from 0 to 1.
    const float share = (time - startTime) / ((static_cast<float>(dotsCount) + timeOffset + 1) * dotsTimeInterval);
    const float fadeIn = share / transitionFadePercentStart;
    const float fadeOut = (1 - share) / transitionFadePercentEnd;
    dot.SetColor(Color().WithAlpha(Clamp01(std::min(fadeIn, fadeOut))));
    const float size = SIZE * (1 - deltaScale * place) * std::min((1 - share) / transitionScalePercentEnd, 1.0f);
    dot.GetTransform().SetLocalScale({size, size, 1});
}

// Hidden while the player drives, and back some time after.
void TrajectoryDrawer::TankEngine_OnMovingStateChanged(Tank* tank, MovingState state) {
    constexpr float PAUSE = 1.6f;
    if (tank != parentTank || !IBattle::Current() || tank != IBattle::Current()->PlayerTank()) {
        return;
    }
    Scheduler::UnscheduleTask(enableTask);
    if (state != MovingState::None) {
        forTurnOffSceneObject->SetActive(false);
        return;
    }
    enableTask = Scheduler::CallMethodWithDelay(
        this,
        [this] {
            angle = parentTank->TargetBarrelAngle() * DEGREES_TO_RADIANS;
            forTurnOffSceneObject->SetActive(true);
        },
        PAUSE);
}

void TrajectoryDrawer::ShowDots() {
    Scheduler::UnscheduleTask(enableTask);
    if (parentTank && parentTank->MovingState() == MovingState::None) {
        forTurnOffSceneObject->SetActive(true);
    }
}
