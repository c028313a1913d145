#include "Body.h"
#include "Collider.h"
#include "Contact.h"
#include "EffectType.h"
#include "IBattleCamera.h"
#include "Physics.h"
#include "Tank.h"
#include "Time.h"
#include "TweenScale.h"

// Up to this speed a tank rests, and a touch is no landing.
static constexpr float SLOW = 40;

// In flight, too: they come down on the ground, not on each other.
void Tank::LetTanksPass() {
    const int waiting = Layers::Index("Tank"), current = Layers::Index("CurrentTank");
    Physics::SetLayersMeet(waiting, waiting, false);
    Physics::SetLayersMeet(waiting, current, false);
    Physics::SetLayersMeet(current, current, false);
}

// Between flights the engine moves the tank by hand.
void Tank::SetIsFlyAfterExplode(bool value) {
    if (isFlyAfterExplode == value) {
        return;
    }
    isFlyAfterExplode = value;
    isNeedCheckCollision = false;
    touchTime = 0;
    CachedRigidbody()->isRotationFrozen = true;
    CachedRigidbody()->isPositionFrozen = !value;
    Scheduler::UnscheduleTask(collisionCheck);
    if (value) {
        Engine()->StopFall();
        collisionCheck = Scheduler::CallMethodWithDelay(
            this, [this] { isNeedCheckCollision = isFlyAfterExplode; }, timeForCheckCollision);
    }
}

bool Tank::IsCanAddForce() const {
    const float speed = Length(CachedRigidbody()->Velocity());
    return speed * speed < tankRigidbodyVelocityLimit * 1000;
}

void Tank::OnContactBegin(const Contact& contact) {
    const bool isGround = contact.other->Owner().layer == Layers::Index("Terrain");
    if (!isGround || !isFlyAfterExplode || Length(contact.speedBefore) <= SLOW) {
        return;
    }
    if (SceneObject* const dust = PlayAtTank(EffectType::TankDustTwo, 1.5f)) {
        dust->GetTransform().SetLocalAngle(GetTransform().LocalAngle() - 180);
    }
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->ApplyShakeWithDuration(0.5f, 1.5f, true, CameraShakeType::EasyShake);
    }
    if (TweenScale* const bounce = bounceAnimationTweenScale) {
        bounce->animationCurve = flyTankBounceCurve;
        bounce->useCurve = true;
        bounce->ResetScaleDuration();
        bounce->ResetTween();
        bounce->Play(true);
    }
}

// Comes in each step of a touch. A tank has landed where it is down on the ground below its middle: a corner that
// strikes an edge only turns it aside. It may also come to rest above a pit, or never at all between steep walls.
void Tank::OnContactPersist(const Contact&) {
    constexpr float LONGEST_TOUCH = 1;
    touchTime += Time::FixedStep();
    if (!Engine()->IsAboveGround() || Length(CachedRigidbody()->Velocity()) <= SLOW || touchTime > LONGEST_TOUCH) {
        LandIfDue();
    }
}

void Tank::UpdateFlight() {
    if (!isFlyAfterExplode) {
        return;
    }
    Engine()->KeepInField();
    if (CachedRigidbody()->IsSleeping()) {
        LandIfDue();  // no contact tells of it any more
    }
}

void Tank::LandIfDue() {
    if (isFlyAfterExplode && isNeedCheckCollision) {
        SetIsFlyAfterExplode(false);
        Engine()->CollisionActivity();
        if (isShakeDue) {
            StartShake();
        }
    }
}

void Tank::TerrainManager_OnTerrainChanged(Vector3 position, float radius) {
    if (!isWreck && Engine()->IsNeedFall(position, radius)) {
        SetIsFlyAfterExplode(true);
    }
}
