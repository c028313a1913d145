/*
 * Handles a tank's flight, its driving and its freezing. SetIsFlyAfterExplode frees the body for a
 * flight, and the contact handlers end it through LandIfDue; isNeedCheckCollision keeps the ground
 * under a tank that has just taken off from counting as a landing. SetMovingState shows a change
 * of movement before the engine stores it. Freeze and UnFreeze keep one flag for each kind of ice
 * and pass on only real changes.
 */
#include "AudioManager.h"
#include "Body.h"
#include "Collider.h"
#include "Contact.h"
#include "EffectManager.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "IGameScreen.h"
#include "ParticleSystem.h"
#include "PositiveFeedback.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankPointer.h"
#include "TankSkeletonAnimation.h"
#include "TweenScale.h"
#include "VibrationManager.h"

void Tank::SetIsFlyAfterExplode(bool value) {
    // A tank that is thrown again in mid-air keeps its running delay and its landing check.
    if (isFlyAfterExplode == value) {
        return;
    }
    isFlyAfterExplode = value;
    isNeedCheckCollision = false;
    Body& body = *CachedRigidbody();
    body.isPositionFrozen = !value;
    body.isRotationFrozen = true;
    if (value) {
        // The ground counts again after timeForCheckCollision. The call copies isFlyAfterExplode
        // instead of setting true, so that a tank which no longer flies by then stays unchecked.
        Scheduler::CallMethodWithDelay(
            this, [this] { isNeedCheckCollision = isFlyAfterExplode; }, timeForCheckCollision);
    } else {
        // IsCanAddForce and OnContactPersist read this velocity, and a tank that has landed must
        // not report the speed of its flight.
        body.SetVelocity({});
    }
}

bool Tank::IsCanAddForce() const {
    const float speed = Length(CachedRigidbody()->Velocity());
    // Compares squares: a limit of 10 gives 10000, so the speed must be below 100.
    return speed * speed < tankRigidbodyVelocityLimit * 1000;
}

void Tank::OnContactBegin(const Contact& contact) {
    constexpr float FAST = 40;
    const bool isGround = contact.other->Owner().layer == Layers::Index("Terrain");
    // The speed before the contact is what tells a hard landing, as the impact itself may have
    // taken it away. A touch at 40 or less gets no dust or shake and is left to OnContactPersist.
    if (!isGround || !isFlyAfterExplode || Length(contact.speedBefore) <= FAST) {
        return;
    }
    SceneObject* const dust =
        EffectManager::Instance()->PlayEffectWith(EffectType::TankDustTwo, GetTransform().Parent(), 1.5f, true);
    if (dust) {
        dust->GetTransform().SetPosition(Position());
        dust->GetTransform().SetLocalAngle(GetTransform().LocalAngle() - 180);
    }
    if (IBattleCamera* const camera = IBattleCamera::Current()) {
        camera->ApplyShakeWithDuration(0.5f, 1.5f, true, CameraShakeType::EasyShake, false);
    }
    if (bounceAnimationTweenScale) {
        bounceAnimationTweenScale->animationCurve = flyTankBounceCurve;
        bounceAnimationTweenScale->useCurve = true;
        bounceAnimationTweenScale->ResetScaleDuration();
        bounceAnimationTweenScale->ResetTween();
        bounceAnimationTweenScale->Play(true);
    }
    LandIfDue();
}

// A short drop may be over before the ground counts again: then it is enough to rest on it.
void Tank::OnContactPersist(const Contact& contact) {
    constexpr float RESTING = 40;
    if (contact.other->Owner().layer == Layers::Index("Terrain") && Length(CachedRigidbody()->Velocity()) <= RESTING) {
        LandIfDue();
    }
}

void Tank::LandIfDue() {
    if (isFlyAfterExplode && isNeedCheckCollision && IsAlive()) {
        // The flight ends before the engine hears of it, so further contacts of the same landing
        // are not reported again.
        SetIsFlyAfterExplode(false);
        Engine()->CollisionActivity();
    }
}

void Tank::TerrainManager_OnTerrainChanged(Vector3 position, float radius) {
    if (Engine()->IsNeedFall(position, radius)) {
        SetIsFlyAfterExplode(true);
    }
}

::MovingState Tank::MovingState() const { return Engine() ? Engine()->State() : ::MovingState::None; }

void Tank::SetMovingState(::MovingState value) {
    TankEngine* const engine = Engine();
    const bool isDriving = value == ::MovingState::MoveLeft || value == ::MovingState::MoveRight;
    const bool isEmpty = engine && engine->IsOilFinished() && engine->isNeedReduceFuel;
    // An empty or frozen engine refuses only driving. Braking and stopping still pass, so a tank
    // that runs dry on the move can come to rest.
    if (engine && !IsMoveDisable && value != MovingState() && !(isDriving && (engine->IsEngineFrozen() || isEmpty))) {
        // Has to come before the engine's update, because ShowMove reads MovingState() as the
        // state that is being left.
        ShowMove(value);
        engine->UpdateMovingState(value);
    }
    if (isDriving) {
        VibrationManager::PlayVibration(VibrationType::Selection);
    }
    // Warns once for each newly wanted state, so repeated calls with the same direction don't
    // repeat the sound and the banner.
    if (isEmpty && IsPlayerTank() && value != lastWarnedState) {
        lastWarnedState = value;
        AudioManager::Instance()->PlaySingleAudioWithKey("fuel_ran_out");
        if (PositiveFeedback* const banner = IBattle::Current()->CurrentPositiveFeedback()) {
            banner->StartFeedback(PositiveFeedbackType::NoFuel, 0);
        }
    }
}

// Dust, sound and movement of the drawing.
void Tank::ShowMove(::MovingState value) {
    const bool isDriving = value == ::MovingState::MoveLeft || value == ::MovingState::MoveRight;
    // Of the state being left: moving right is ahead for an unflipped tank (true != false), and
    // backwards for a flipped one (true != true).
    const bool wasAhead = (MovingState() == ::MovingState::MoveRight) != isFlipped;
    AudioManager& audio = *AudioManager::Instance();
    if (isDriving) {
        PlaceDust(value);
        audio.PlaySingleAudioWithKey("TankMove_VARG_DRIVE", &GetTransform());
    } else {
        audio.StopAudioWithKey("TankMove_VARG_DRIVE", &GetTransform());
    }
    // Braking leaves the dust as it is; it stops with the next state that is neither driving nor
    // braking.
    if (value != ::MovingState::Braking && tankDustEffect) {
        for (ParticleSystem* particles : tankDustEffect->GetAllInChildren<ParticleSystem>(true)) {
            isDriving ? particles->Play() : particles->Stop();
        }
    }
    if (::TankSkeletonAnimation* const skeleton = TankSkeletonAnimation()) {
        if (isDriving) {
            // The stop is played on leaving the drive. A tank that comes out of braking has
            // already shown it.
            skeleton->EnableAnimation(true, AnimationType::TankMove);
        } else if (MovingState() != ::MovingState::Braking) {
            skeleton->EnableAnimation(false, wasAhead ? AnimationType::TankStop : AnimationType::TankStopBack);
        }
    }
    if (!IsPlayerTank() && value != ::MovingState::Braking && WaitAnimation()) {
        WaitAnimation()->Owner().SetActive(!isDriving);
    }
}

// At the end that trails behind.
void Tank::PlaceDust(::MovingState direction) {
    if (!tankDustEffect) {
        tankDustEffect = Clone(tankDustEffectTemplate, &GetTransform());
    }
    const bool isRight = direction == ::MovingState::MoveRight;
    // Driving right with IsRightTank set puts the dust at backPoint, turned by 180 degrees;
    // driving left puts it at frontPoint, unturned.
    SceneObject* const anchor = isRight == IsRightTank ? backPoint : frontPoint;
    if (tankDustEffect && anchor) {
        Transform& dust = tankDustEffect->GetTransform();
        dust.SetParent(&anchor->GetTransform(), false);
        dust.SetLocalPosition(Vector3(0.0f));
        dust.SetLocalAngles({0, isRight == IsRightTank ? 180.0f : 0.0f, 0});
    }
}

void Tank::Freeze(FreezeType type) {
    bool& isFrozen = type == FreezeType::CantMove ? isFrozenCantMove : isFrozenDecreaseSpeed;
    // None is refused before the exchange, otherwise it would set the flag for decreased speed,
    // which the line above picks for it. A second freeze of the same kind ends here too, without a
    // sound.
    if (type == FreezeType::None || std::exchange(isFrozen, true)) {
        return;
    }
    Engine()->Freeze(type);
    if (type == FreezeType::CantMove) {
        AudioManager::Instance()->PlaySingleAudioWithKey(IsPlayerTank() ? "tank_cant_move" : "enemy_tank_cant_move");
    }
    ShowFreeze(type, true);
}

void Tank::UnFreeze(FreezeType type) {
    bool& isFrozen = type == FreezeType::CantMove ? isFrozenCantMove : isFrozenDecreaseSpeed;
    if (type == FreezeType::None || !std::exchange(isFrozen, false)) {
        return;
    }
    Engine()->UnFreeze(type);
    ShowFreeze(type, false);
}

void Tank::ShowFreeze(FreezeType type, bool isFrozen) {
    IGameScreen* const screen = IsPlayerTank() ? IGameScreen::Current() : nullptr;
    if (!screen) {
        return;
    }
    screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Ice, isFrozen);
    if (type == FreezeType::CantMove) {
        screen->SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType::Ice, isFrozen);
    }
    // Once the ice is switched off, a tank that still has an effect on it gets the acid picture
    // again.
    if (!isFrozen && effectOnTank) {
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Acid, true);
    }
}
