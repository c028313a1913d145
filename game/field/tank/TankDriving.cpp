/*
 * Turns a wish to move into engine state, sound, dust and animation, and shows on the screen that
 * a tank is frozen. SetMovingState decides whether a wish is granted, and calls ShowMove before it
 * passes the state to the engine. The engine in turn calls UpdateMovingPosition to shift the
 * drawing on slopes. Freeze and UnFreeze change the engine first, and ShowFreeze then reads the
 * result back from it.
 */
#include "AudioManager.h"
#include "IBattle.h"
#include "IGameScreen.h"
#include "PositiveFeedback.h"
#include "SceneObjectExtension.h"
#include "Tank.h"
#include "TankPointer.h"
#include "TankSkeletonAnimation.h"
#include "TweenPosition.h"
#include "VibrationManager.h"

::MovingState Tank::MovingState() const { return Engine() ? Engine()->State() : ::MovingState::None; }

// A frozen or empty tank can still be stopped.
void Tank::SetMovingState(::MovingState value) {
    TankEngine* const engine = Engine();
    const bool isEmpty = engine && engine->IsOutOfFuel();
    // While IsMoveDisable is set, not even a stop gets through. The warning about fuel below is
    // still given.
    if (engine && !IsMoveDisable) {
        const bool isRefused = IsDriving(value) && (engine->IsEngineFrozen() || isEmpty);
        // A stop passes even if the tank already stands, because the engine then clears its speed
        // and settles on the ground anew. Any other state has to be a change.
        if (value == ::MovingState::None || (!isRefused && value != MovingState())) {
            // Must come before the engine's update: ShowMove reads the engine's state as the
            // former one.
            ShowMove(value);
            engine->UpdateMovingState(value);
        }
        if (IsDriving(value)) {
            VibrationManager::PlayVibration(VibrationType::Selection);
        }
    }
    // Asking for the same state again gives no second warning. The exchange comes last, so
    // `lastWarnedState` changes only for a player's tank without fuel.
    if (isEmpty && IsPlayerTank() && std::exchange(lastWarnedState, value) != value) {
        AudioManager::Instance()->PlaySingleAudioWithKey("fuel_ran_out");
        if (PositiveFeedback* const banner = IBattle::Current()->CurrentPositiveFeedback()) {
            banner->StartFeedback(PositiveFeedbackType::NoFuel, 0);
        }
    }
}

// Dust, sound and the movements of the drawing.
void Tank::ShowMove(::MovingState value) {
    const ::MovingState former = MovingState();
    AudioManager& audio = *AudioManager::Instance();
    if (IsDriving(value)) {
        PlaceDust(value);
        audio.PlaySingleAudioWithKey("TankMove_VARG_DRIVE", &GetTransform());
    } else {
        audio.StopAudioWithKey("TankMove_VARG_DRIVE", &GetTransform());
    }
    // Braking leaves the dust as it is, though the sound of driving has already ended.
    if (value != ::MovingState::Braking && tankDustEffect) {
        IsDriving(value) ? PlayFX(*tankDustEffect) : StopFX(*tankDustEffect, false);
    }
    if (::TankSkeletonAnimation* const skeleton = TankSkeletonAnimation()) {
        if (IsDriving(value)) {
            skeleton->EnableAnimation(true, AnimationType::TankMove);
        } else if (IsDriving(former)) {
            // Right is ahead for a tank that isn't flipped, and left for one that is. Only leaving
            // a driving state gets here, so going from right to braking to none plays the stop
            // once.
            const bool wasAhead = (former == ::MovingState::MoveRight) != isFlipped;
            skeleton->EnableAnimation(false, wasAhead ? AnimationType::TankStop : AnimationType::TankStopBack);
        }
    }
    // The waiting sign of other tanks goes while they drive and returns when they stand. Braking
    // is passed over, so it comes back only at the full stop.
    if (!IsPlayerTank() && value != ::MovingState::Braking && former != value && WaitAnimation()) {
        WaitAnimation()->Owner().SetActive(!IsDriving(value));
    }
}

// At the end that trails behind; the points don't turn with the tank's face.
void Tank::PlaceDust(::MovingState direction) {
    // Cloned once and then moved from one end to the other.
    if (!tankDustEffect) {
        tankDustEffect = Clone(tankDustEffectTemplate, &GetTransform());
    }
    const bool isRight = direction == ::MovingState::MoveRight;
    SceneObject* const anchor = isRight ? frontPoint : backPoint;
    if (tankDustEffect && anchor) {
        Transform& dust = tankDustEffect->GetTransform();
        dust.SetParent(&anchor->GetTransform(), false);
        // The anchor changes with the direction, so the place and the turn on it are set anew each
        // time.
        dust.SetLocalPosition(Vector3(0.0f));
        dust.SetLocalAngles({0, isRight ? 0.0f : 180.0f, 0});
    }
}

void Tank::UpdateMovingPosition(float bodyAngle, float step) {
    if (!isNeedUpdateTankPoint || !tankOffsetPoint || !maxLeftOffsetPoint || !maxRightOffsetPoint ||
        !offsetTweenPosition) {
        return;
    }
    constexpr float LEVEL = 5;
    // At 225 degrees the slope is 45 / 90 = 0.5, and the drawing goes half of the way to its
    // limit. Less than 5 degrees counts as level, and so does an angle of exactly 0, which would
    // otherwise give 2.
    const float slope = std::abs(bodyAngle - 180) < LEVEL || bodyAngle == 0 ? 0 : std::abs(bodyAngle - 180) / 90;
    const Vector3 from = tankOffsetPoint->LocalPosition();
    Vector3 to = from;
    // Level ground brings the drawing back to the middle. On a slope, a tank that brakes or stands
    // keeps its offset, and no tween starts.
    if (slope == 0) {
        to.x = 0;
    } else if (MovingState() == ::MovingState::MoveRight) {
        to.x = slope * maxLeftOffsetPoint->LocalPosition().x;
    } else if (MovingState() == ::MovingState::MoveLeft) {
        to.x = slope * maxRightOffsetPoint->LocalPosition().x;
    }
    if (to != from) {
        offsetTweenPosition->beginPosition = from;
        offsetTweenPosition->endPosition = to;
        // Grows with the distance: 20 units at a step of 0.02 take 0.04 seconds.
        offsetTweenPosition->duration = Length(to - from) * step * 0.1f;
        offsetTweenPosition->ResetTween();
        offsetTweenPosition->Play(true);
    }
}

void Tank::Freeze(FreezeType type) {
    // Types are held apart, so a tank can be slowed and held at once, but the same type doesn't
    // count twice.
    if (type == FreezeType::None || Engine()->IsFrozen(type)) {
        return;
    }
    Engine()->Freeze(type);
    if (type == FreezeType::CantMove) {
        AudioManager::Instance()->PlaySingleAudioWithKey(IsPlayerTank() ? "tank_cant_move" : "enemy_tank_cant_move");
    }
    ShowFreeze();
}

void Tank::UnFreeze(FreezeType type) {
    if (type == FreezeType::None || !Engine()->IsFrozen(type)) {
        return;
    }
    Engine()->UnFreeze(type);
    ShowFreeze();
    // Has to follow ShowFreeze, which sets the ice on the same screen.
    if (IGameScreen* const screen = IsPlayerTank() && IsUnderEffect() ? IGameScreen::Current() : nullptr) {
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Acid, true);  // the ice hid it
    }
}

void Tank::ShowFreeze() const {
    if (IGameScreen* const screen = IsPlayerTank() ? IGameScreen::Current() : nullptr) {
        const bool isHeld = IsFrozenCantMove();
        const bool isSlowed = Engine()->IsFrozen(FreezeType::DecreaseSpeed);
        // Either kind of freezing shows the ice, but only a tank that can't move gets it over its
        // controls too.
        screen->SetActiveHudEffectWithType(WeaponOnTerrainType::Ice, isHeld || isSlowed);
        screen->SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType::Ice, isHeld);
    }
}
