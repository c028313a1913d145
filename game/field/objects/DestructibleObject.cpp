/*
 * Decides what a touch by a tank, an explosion or a change of the ground does to an object. Throws
 * go through TakeOff and LoseGround, which release the body and set isJump. A contact with terrain
 * that isn't too steep, or a body that falls asleep, then leads to Land, and FinishedJump clears
 * the flags after the squash. Derived classes hook into LoseGround, FinishedJump and DestroyObject
 * and still call these versions, since the flags and the removal depend on them.
 */
#include "DestructibleObject.h"

#include "AudioManager.h"
#include "Collider.h"
#include "Contact.h"
#include "ObjectsOnTerrainManager.h"
#include "PoolManager.h"
#include "Random.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "TweenRotation.h"
#include "TweenScale.h"
#include "TweenSpriteScale.h"

COMPONENT(DestructibleObject);

void DestructibleObject::Describe(Fields& fields) {
    ObjectOnTerrain::Describe(fields);
    FIELDS(isNeedDestroyAtOnce, destroySpeed, destroyProbability, playEffectSpeed, ObjectPushingCoefficient,
           destroySoundKey, destructibleEffectPosition, destructibleEffectTemplate, decalOnTerrain, explosionRadius,
           jumpRadius, isNeedJumping, jumpForce, jumpDuration, jumpScaleOffsetX, jumpScaleOffsetY, tilt);
}

// A percentage of 20 wins against draws below 20, and 0 never wins.
bool DestructibleObject::IsDrawn(float percent) { return percent > static_cast<float>(Random::Range(0, 100)); }

void DestructibleObject::Awake() { cachedRigidbody = Get<Body>(); }

void DestructibleObject::Update() {
    constexpr float ABYSS = -5000;
    if (cachedRigidbody && cachedRigidbody->IsSleeping()) {
        // A body can come to rest without a contact that OnContactPersist accepts, such as on a
        // steep slope; it still has to land, or isJump would stay set.
        if (isJump) {
            Land();
        } else {
            cachedRigidbody->isPositionFrozen = true;  // what the solver needn't look at costs nothing
        }
    } else if (Position().y < ABYSS) {
        ObjectsOnTerrainManager::Instance()->RemoveObject(*this);
    }
}

void DestructibleObject::OnTriggerBegin(const Contact& contact) { StartCollision(*contact.other); }

void DestructibleObject::StartCollision(const Collider& other) {
    const Tank* const tank = other.GetInParents<Tank>();
    if (!tank) {
        return;
    }
    const float speed = tank->Engine()->Speed();
    if (isNeedDestroyAtOnce || (std::abs(speed) > destroySpeed && IsDrawn(destroyProbability))) {
        DestroyObject();
        // It has been handed over for removal, so it must not be thrown as well.
        return;
    }
    if (std::abs(speed) > playEffectSpeed) {
        PlayDecomposeEffect();
    }
    if (speed != 0) {
        // Tanks stand turned by 180 degrees, which is taken off to get their direction. A speed of
        // 500 with the coefficient 14 pushes with 7000, and a negative speed pushes the other way.
        TakeOff(DirectionOf(tank->GetTransform().Angle() - 180) * speed * ObjectPushingCoefficient);
    }
}

void DestructibleObject::LoseGround() {
    if (TweenScale* const squash = Get<TweenScale>(); squash && squash->IsRun()) {
        // A squash cut short would leave a distorted scale, which the next Land would take for the
        // normal one.
        squash->SetBeginStateImmediately();
        squash->SetEnabled(false);
    }
    // Without a body neither Update nor OnContactPersist could land it, so the flag isn't set
    // either.
    if (cachedRigidbody) {
        cachedRigidbody->isPositionFrozen = false;
        isJump = true;
    }
}

void DestructibleObject::TakeOff(Vector2 force) {
    LoseGround();
    if (cachedRigidbody) {
        cachedRigidbody->AddForce(force);
        isThrown = true;
    }
}

void DestructibleObject::FinishedJump() {
    isJump = false;
    isThrown = false;
}

void DestructibleObject::Jump(float distanceRatio) {
    if (!isThrown && isNeedJumping) {
        // With a jumpForce of 15000, a ratio of 0.4 gives 9000 upwards; from a ratio of 1 on the
        // force is 0.
        TakeOff({0, jumpForce * Clamp01(1 - distanceRatio)});
    }
}

// What has just been thrown still touches the ground for a moment, and nothing stays on a wall.
void DestructibleObject::OnContactPersist(const Contact& contact) {
    constexpr float RISING = 50;
    constexpr float STEEPEST = 0.5f;  // a slope of 60 degrees
    // Contacts of an object already at rest are passed over too, unless it is one that bursts on
    // terrain.
    if (!cachedRigidbody || (!isJump && !isNeedDestroyWithCollidTerrain) || cachedRigidbody->Velocity().y > RISING ||
        contact.normal.y < STEEPEST || contact.other->Owner().layer != Layers::Index("Terrain")) {
        return;
    }
    if (isNeedDestroyWithCollidTerrain) {
        DestroyObject();
    } else {
        Land();
    }
}

void DestructibleObject::Land() {
    TweenScale* const squash = Get<TweenScale>();
    if (!squash) {
        // Without a squash there is nothing to wait for, so the jump ends at once.
        FinishedJump();
    } else if (!squash->IsRun()) {
        // Contacts go on during the squash and lead here again, so a running one is left alone;
        // restarting it would take a half squashed scale as its beginning.
        const Vector3 scale = GetTransform().LocalScale();
        squash->beginScale = scale;
        // With offsets of 0.2 and -0.2, a scale of 2 by 2 goes to 2.4 by 1.6. A mirrored x keeps
        // its sign.
        squash->endScale = scale * Vector3(1 + jumpScaleOffsetX, 1 + jumpScaleOffsetY, 1);
        squash->duration = jumpDuration;
        squash->SetBeginStateImmediately();
        // isJump stays set until the squash is over, as FinishedJump runs only then.
        squash->SetEndState(0, [this] { FinishedJump(); });
        LeanOnSlope();
    }
}

void DestructibleObject::LeanOnSlope() {
    constexpr int REACH = 3;  // points of the ground to each side
    constexpr float DURATION = 0.15f;
    constexpr float MAX_SLOPE = 40;
    if (tilt == 0) {
        return;
    }
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    const float slope = terrain.GetGround().SlopeAngle(terrain.SurfaceIndex(Position().x), REACH);
    const float from = GetTransform().LocalAngle();
    // Takes the shorter way round: from 350 to a lean of 10 the difference is -340, which becomes
    // a turn of 20 to 370 instead of almost a full circle back.
    const float turn = Repeat(tilt * std::clamp(slope, -MAX_SLOPE, MAX_SLOPE) - from + 180, 360) - 180;
    TweenRotation::SetRatation(Owner(), {0, 0, from + turn}, DURATION);
}

// Removal comes last because sound, effect and decal still need the object's place and parent.
void DestructibleObject::DestroyObject() {
    PlayDecomposeSound();
    PlayDecomposeEffect();
    AddDecalOnTerrain();
    ObjectsOnTerrainManager::Instance()->RemoveObject(*this);
}

void DestructibleObject::PlayDecomposeSound() const {
    if (!destroySoundKey.empty()) {
        AudioManager::Instance()->PlayAudioWithKey(destroySoundKey, Position());
    }
}

void DestructibleObject::PlayDecomposeEffect() {
    constexpr float LIFE_TIME = 1.5f;
    const Transform& place = destructibleEffectPosition ? *destructibleEffectPosition : GetTransform();
    ObjectPoolHelper::ShowFor(LIFE_TIME, destructibleEffectTemplate, GetTransform().Parent(), place.Position());
}

void DestructibleObject::AddDecalOnTerrain() const {
    constexpr float SCALE = 1.5f;
    constexpr float DEPTH = -140;
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    if (SceneObject* const decal = Clone(decalOnTerrain, terrain->decalsRoot)) {
        const Vector3 place = GetTransform().LocalPosition();
        decal->GetTransform().SetLocalScale(Vector3(SCALE));
        // The object's local place is used below decalsRoot, so the parents of both must share one
        // origin and scale.
        decal->GetTransform().SetLocalPosition({place.x, place.y, DEPTH});
        if (TweenSpriteScale* const growth = decal->GetInChildren<TweenSpriteScale>()) {
            growth->Play(true);
        }
    }
}
