#include "Body.h"
#include "Collider.h"
#include "Contact.h"
#include "EffectManager.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "Layers.h"
#include "Tank.h"
#include "TweenScale.h"

// Up to this speed a tank rests, and a touch is no landing.
static constexpr float SLOW = 40;

// Between flights the engine moves the tank by hand.
void Tank::SetIsFlyAfterExplode(bool value) {
    if (isFlyAfterExplode == value) {
        return;
    }
    isFlyAfterExplode = value;
    isNeedCheckCollision = false;
    CachedRigidbody()->isRotationFrozen = true;
    CachedRigidbody()->isPositionFrozen = !value;
    Scheduler::UnscheduleTask(collisionCheck);
    if (value) {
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
        camera->ApplyShakeWithDuration(0.5f, 1.5f, true, CameraShakeType::EasyShake, false);
    }
    if (TweenScale* const bounce = bounceAnimationTweenScale) {
        bounce->animationCurve = flyTankBounceCurve;
        bounce->useCurve = true;
        bounce->ResetScaleDuration();
        bounce->ResetTween();
        bounce->Play(true);
    }
    LandIfDue();
}

// A short drop may be over before the ground counts again: then it is enough to rest on it.
void Tank::OnContactPersist(const Contact& contact) {
    if (contact.other->Owner().layer == Layers::Index("Terrain") && Length(CachedRigidbody()->Velocity()) <= SLOW) {
        LandIfDue();
    }
}

void Tank::LandIfDue() {
    if (isFlyAfterExplode && isNeedCheckCollision && IsAlive()) {
        SetIsFlyAfterExplode(false);
        Engine()->CollisionActivity();
    }
}

void Tank::TerrainManager_OnTerrainChanged(Vector3 position, float radius) {
    if (IsAlive() && Engine()->IsNeedFall(position, radius)) {
        SetIsFlyAfterExplode(true);
    }
}
