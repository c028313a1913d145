/*
 * Takes a tank from its last hit to a wreck. StartShake shakes it, or only notes that a shake is
 * due while it is thrown. PlayDeathEffect hides the displays, waits for the tank to come down,
 * places the grave and calls Explode, and starts the grave a little later. Explode shows the
 * blast, has BecomeWreck swap the drawing for hull and tower, digs the crater and then lets the
 * body move.
 */
#include "AudioManager.h"
#include "Body.h"
#include "Collider.h"
#include "EffectManager.h"
#include "Grave.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "Random.h"
#include "Tank.h"
#include "TankSkeletonAnimation.h"
#include "TerrainManager.h"
#include "Time.h"
#include "TweenPosition.h"
#include "VibrationManager.h"

// A tank that still falls shakes once it is down. One that was thrown into the air comes down first.
void Tank::StartShake() {
    isShakeDue = isFlyAfterExplode;
    if (isShakeDue) {
        return;
    }
    // The tank's falls run on this same component, so a shake must not overwrite one that still
    // runs.
    TweenPosition* const tween = Owner().GetOrAdd<TweenPosition>();
    const auto shake = [this, tween] {
        constexpr float WIDTH = 66;
        // Read when the shake begins, not when it is asked for: after a fall, that is the place
        // where the tank landed.
        tween->beginPosition = GetTransform().LocalPosition();
        tween->endPosition = tween->beginPosition + Vector3(WIDTH, 0, 0);
        tween->duration = 0.1f;
        tween->animationCurve = beforeDeathTankShakeCurve;
        tween->useCurve = true;
        tween->style = Tweener::Style::Loop;
        tween->SetBeginStateImmediately();
        tween->Play(true);
    };
    if (tween->IsRun()) {
        // The fall ends first, and its end starts the shake.
        tween->SetOnFinishedDelegate(shake);
    } else {
        shake();
    }
}

// Runs on the match, and ends early when the tank is taken out of it. One that was thrown far comes down first.
Routine Tank::PlayDeathEffect() {
    constexpr float LONGEST_FALL = 1;
    // The tank may be destroyed during a wait, so `self` is tested after each one before a member
    // is touched.
    const Ref<Tank> self(this);
    ChangeTankLayer(Layers::Index("Tank"));
    HideDisplays();
    CachedCollider()->SetEnabled(false);
    if (TankSkeletonAnimation()) {
        TankSkeletonAnimation()->EnableAnimation(true, AnimationType::PreDeath);
    }
    co_await Seconds(0.3f);
    // Waits for the landing, but for one second at most, so a tank that doesn't come to rest still
    // explodes.
    for (float time = 0; self && time < LONGEST_FALL && (isFlyAfterExplode || Engine()->IsAboveGround());
         time += Time::Delta()) {
        co_await NextFrame();
    }
    if (!self) {
        co_return;
    }

    // Taken after the wait, so that the grave stands where the tank came down.
    const Vector3 place = Position();
    grave = Clone(graveTemplate.Get(), &TerrainManager::Instance()->CurrentTerrain()->GetTransform(), &place);
    Explode();
    co_await Seconds(0.7f);
    if (self && grave) {
        grave->StartGrave(IsPlayerTank(), this);
    }
}

void Tank::Explode() {
    constexpr float SMOKES_FOR = 6;
    const Vector3 place = Position();
    // Stays null when this death isn't in view. Then the camera neither moves nor shakes, while
    // all the rest still happens.
    IBattleCamera* const camera = IBattle::Current()->IsDeathInView(this) ? IBattleCamera::Current() : nullptr;
    if (camera) {
        const LevelCameraSettings& settings = camera->LevelSettings();
        camera->SetPositionScale({.Duration = 0.9f,
                                  .Position = place,
                                  .NewScale = (settings.maxScale + settings.startScale) / 2,
                                  .InputCameraState = CameraState::ViewTankDeath});
        camera->ApplyShakeWithDuration(0.5f, 5, false, CameraShakeType::TankDeathShake);
    }
    PlayAtTank(EffectType::TankDieExplosion, SMOKES_FOR);
    PlayAtTank(EffectType::TankDieSmoke, SMOKES_FOR);
    PlayAtTank(EffectType::TankDieBurning, SMOKES_FOR);
    VibrationManager::PlayVibration(VibrationType::NotificationError);
    AudioManager::Instance()->PlayAudioWithKey("EXPLOSION_TANK", place);
    BecomeWreck();
    damageEffects.Stop();
    TerrainManager::Instance()->DecreaseTerrain(place, 2.5f, DecalType::Explosion_1, 6,
                                                BezierPlatformType::MediumExplodeCrater, 0, false);
    // The hull is let go once the ground below it has been lowered, so that it can sink and turn
    // with the crater.
    if (Body* const body = CachedRigidbody()) {
        body->isPositionFrozen = body->isRotationFrozen = false;
        body->drag = 1;
    }
}

SceneObject* Tank::PlayAtTank(EffectType type, float lifeTime) {
    // Hangs on the tank's parent, so the effect neither moves nor tilts with the tank. That is why
    // it has to be put at the tank's position afterwards.
    SceneObject* const effect =
        EffectManager::Instance()->PlayEffectWith(type, GetTransform().Parent(), lifeTime, true);
    if (effect) {
        effect->GetTransform().SetPosition(Position());
    }
    return effect;
}

// The hull stays, and the tower flies off.
void Tank::BecomeWreck() {
    isWreck = true;
    SetIsFlyAfterExplode(false);
    // The shake loops and would go on without end under the wreck.
    if (TweenPosition* const shake = Get<TweenPosition>()) {
        shake->SetEnabled(false);
    }
    const auto show = [](SceneObject* part, bool isShown) {
        if (part) {
            part->SetActive(isShown);
        }
    };
    show(TankSkeletonAnimation() ? &TankSkeletonAnimation()->Owner() : nullptr, false);
    show(backgroundSprite, false);
    show(tankBody, true);
    show(tankTower, true);
    if (tankTower) {
        // Off the hull, so that the tower flies on its own and doesn't follow the hull's
        // movements.
        tankTower->GetTransform().SetParent(&TerrainManager::Instance()->CurrentTerrain()->GetTransform());
    }
    if (Body* const tower = tankTower ? tankTower->Get<Body>() : nullptr) {
        const float side = Random::Range(0, 2) == 1 ? 1.0f : -1.0f;
        // One random strength scales both parts, so the push is ten times as strong upwards as
        // sideways whatever the strength.
        tower->AddForce(Vector2(side, 10) * Random::Range(forceRandomMin, forceRandomMax));
        tower->AddTorque(Random::Range(torqueRandomMin, torqueRandomMax));
    }
}
