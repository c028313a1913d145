/*
 * Throws waves of children after the first contact and waits until all have reported. A child
 * counts as activated if it returns and as destroyed if it ends otherwise; its flag keeps this to
 * one report. The parent can explode on each complete wave and ends with the last one.
 */
#include "CircleShot.h"

#include "Emission.h"
#include "LevelBands.h"
#include "Scheduler.h"
#include "WeaponCamera.h"
#include "WeaponSeconds.h"

COMPONENT(CircleShot);
COMPONENT(CircleShotEmpty);

void CircleShot::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(activationDelay);
}

void CircleShot::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    LevelBands<int>{1, 2, 3}.Apply(WeaponLevel(), activationCount);
}

void CircleShot::CollisionActivity(const CollisionInfo& collision) {
    if (std::exchange(hasLanded, true)) {
        return;
    }
    StartRoutine(ActivationRoutine(collision));
    ShakeCamera(CameraShakeType::MediumShake);
}

// Taken by value, because the routine outlives the caller's reference across its waits.
Routine CircleShot::ActivationRoutine(CollisionInfo collision) {
    for (int i = 0; i < activationCount; ++i) {
        WeaponGeneral::CollisionActivity(collision);
        co_await WeaponSeconds(activationDelay);
    }
}

void CircleShot::DivideExplosionActivity() {
    if (::WeaponEffect* const effect = WeaponEffect(); effect && effect->Trail()) {
        effect->Trail()->SetActive(false);
    }
    WeaponGeneral::DivideExplosionActivity();
}

// It goes off with each wave that is complete, once more than one child has come back.
void CircleShot::Count(int& children) {
    ++children;
    const int reports = activatedCount + destroyedCount;
    // At least 1, so the remainder below is defined with nothing to emit. With five children and
    // two waves, it passes the check at reports 5 and 10 and ends at 10. activatedCount runs on,
    // so returns from the first wave count for the second.
    const int inAWave = std::max(static_cast<int>(EmittedObjects().size()), 1);
    if (reports % inAWave != 0) {
        return;
    }
    if (activatedCount > 1) {
        WeaponGeneral::ExplosionActions();
    }
    if (reports >= activationCount * inAWave) {
        SetIsNeedDestroy(true);
    }
}

void CircleShotEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(accelerationAfterActivation);
}

void CircleShotEmpty::StartMovingAction() {
    constexpr float TIME_TO_LEAVE = 0.1f;
    WeaponGeneral::StartMovingAction();
    float farther = 1;
    LevelBands<float>{1, 1.44f, 1.96f}.Apply(WeaponLevel(), farther);
    if (MovementsPhysics()) {
        // A weaker brake carries it farther: -10 divided by 1.96 is about -5.1.
        MovementsPhysics()->Acceleartion = accelerationAfterActivation / farther;
    }
    // It starts at the point it has to come back to, so that point is set only after it has had
    // time to leave.
    ExpectAt(NOWHERE);
    Scheduler::CallMethodWithDelay(
        this, [this] { ExpectAt(StartPosition()); }, TIME_TO_LEAVE);
}

void CircleShotEmpty::UpdateWeapon(float deltaTime) {
    constexpr float LOST = 200;
    WeaponGeneral::UpdateWeapon(deltaTime);
    if (Position().y < StartPosition().y - LOST) {
        SetIsNeedDestroy(true);
    }
}

// It is back.
void CircleShotEmpty::ExplosionActions() {
    if (std::exchange(hasReported, true)) {
        return;
    }
    if (CircleShot* const parent = dynamic_cast<CircleShot*>(ParentWeapon.Get())) {
        parent->ChildActivate();
    }
    IncreaseDecreaseTerrain();
    SetIsNeedDestroy(true);
}

void CircleShotEmpty::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    if (collision.Tank) {
        // The base version is named, so this explosion on a tank doesn't report a return.
        WeaponGeneral::ExplosionActions();
    }
}

void CircleShotEmpty::BeforeDestroyActions() {
    CircleShot* const parent = dynamic_cast<CircleShot*>(ParentWeapon.Get());
    if (!std::exchange(hasReported, true) && parent) {
        parent->ChildDestroy();
    }
}
