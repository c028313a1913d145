/*
 * Plays the end of a tank, from the shake beforehand to the tombstone. PlayDeathEffect is a
 * routine in three stages, split by waits of 0.3 and 0.7 seconds, so the grave starts about one
 * second after the displays are hidden. Whatever must stay visible without the tank is hung under
 * its parent or under the current terrain.
 */
#include "AimCircle.h"
#include "AudioManager.h"
#include "Body.h"
#include "Collider.h"
#include "EffectManager.h"
#include "Grave.h"
#include "IBattle.h"
#include "IBattleCamera.h"
#include "Random.h"
#include "Tank.h"
#include "TankInfo.h"
#include "TankSkeletonAnimation.h"
#include "TargetInfo.h"
#include "TerrainManager.h"
#include "TrajectoryDrawer.h"
#include "TweenPosition.h"
#include "VibrationManager.h"

// A tank that still falls shakes once it is down.
void Tank::StartShake() {
    TweenPosition* const tween = Owner().GetOrAdd<TweenPosition>();
    // Every setting is made in here and not at once, because the same tween may still be carrying
    // the tank down and would be changed in mid-fall.
    const auto shake = [this, tween] {
        constexpr float WIDTH = 66;
        tween->beginPosition = GetTransform().LocalPosition();
        tween->endPosition = tween->beginPosition + Vector3(WIDTH, 0, 0);
        tween->duration = 0.1f;
        tween->animationCurve = beforeDeathTankShakeCurve;
        tween->useCurve = true;
        tween->style = Tweener::Style::Loop;
        tween->SetBeginStateImmediately();
        tween->Play(true);
    };
    // The shake begins from the tank's local position. Started during the fall, it would swing
    // around a point in the air.
    if (tween->IsRun()) {
        tween->SetOnFinishedDelegate(shake);
    } else {
        shake();
    }
}

// Runs on the match: it goes on whatever becomes of the tank.
Routine Tank::PlayDeathEffect() {
    ChangeTankLayer(Layers::Index("Tank"));
    HideDisplays();
    CachedCollider()->SetEnabled(false);
    if (TankSkeletonAnimation()) {
        TankSkeletonAnimation()->EnableAnimation(true, AnimationType::PreDeath);
    }
    co_await Seconds(0.3f);

    PlayAtTank(EffectType::TankDieExplosion);
    // Only the drawing is switched off. The tank itself is still needed for positions below and
    // for StartGrave after the wait.
    for (SceneObject* part :
         {TankSkeletonAnimation() ? &TankSkeletonAnimation()->Owner() : nullptr, backgroundSprite.Get()}) {
        if (part) {
            part->SetActive(false);
        }
    }
    TerrainManager& terrain = *TerrainManager::Instance();
    // One copy serves the grave, the camera, the sound and the crater, as the body is released
    // further down and may move from then on.
    const Vector3 place = Position();
    grave = Clone(graveTemplate.Get(), &terrain.CurrentTerrain()->GetTransform(), &place);
    IBattleCamera* const camera = IBattleCamera::Current();
    if (camera) {
        const LevelCameraSettings& settings = camera->LevelSettings();
        // The scale is halfway between the closest and the normal view: with maxScale 4 and
        // startScale 8 it is 6.
        camera->SetPositionScale(CameraInfo::SetCamera(0.9f, place, (settings.maxScale + settings.startScale) / 2, 0,
                                                       {}, CameraTweenType::Default, CameraTweenType::Default,
                                                       CameraState::ViewTankDeath, 0, true));
        camera->ApplyShakeWithDuration(0.5f, 5, false, CameraShakeType::TankDeathShake, true);
    }
    PlayAtTank(EffectType::TankDieSmoke);
    PlayAtTank(EffectType::TankDieBurning);
    VibrationManager::PlayVibration(VibrationType::NotificationError);
    AudioManager::Instance()->PlayAudioWithKey("EXPLOSION_TANK", place);
    ThrowTower();
    StopDamageEffects();
    terrain.DecreaseTerrain(place, 2.5f, DecalType::Explosion_1, 6, BezierPlatformType::MediumExplodeCrater, 0, false);
    if (Body* const body = CachedRigidbody()) {
        body->isPositionFrozen = body->isRotationFrozen = false;
        body->drag = 1;
    }
    co_await Seconds(0.7f);
    // Asked again, since the grave made before the wait may be gone by now.
    if (grave) {
        grave->StartGrave(*this);
    }
}

void Tank::HideDisplays() {
    for (Component* display :
         {static_cast<Component*>(aimCircle.Get()), static_cast<Component*>(targetInfo.Get()),
          static_cast<Component*>(tankInfo.Get()), static_cast<Component*>(trajectoryDrawer.Get())}) {
        if (display) {
            display->Owner().SetActive(false);
        }
    }
}

void Tank::PlayAtTank(EffectType type) {
    constexpr float LIFE_TIME = 3;
    if (SceneObject* const effect =
            EffectManager::Instance()->PlayEffectWith(type, GetTransform().Parent(), LIFE_TIME, true)) {
        // The effect is a sibling of the tank, not a child, so it has to be brought to the tank's
        // position.
        effect->GetTransform().SetPosition(Position());
    }
}

void Tank::ThrowTower() {
    if (tankBody) {
        tankBody->SetActive(true);
    }
    if (!tankTower) {
        return;
    }
    tankTower->SetActive(true);
    // Under the terrain, the tower flies on its own and no longer follows the tank.
    tankTower->GetTransform().SetParent(&TerrainManager::Instance()->CurrentTerrain()->GetTransform());
    if (Body* const body = tankTower->Get<Body>()) {
        const float side = Random::Range(0, 2) == 1 ? 1.0f : -1.0f;
        // The direction (1, 10) or (-1, 10) is steep, about 84 degrees from the ground. One random
        // factor scales both parts, so it changes the strength but not the angle.
        body->AddForce(Vector2(side, 10) * Random::Range(forceRandomMin, forceRandomMax));
        body->AddTorque(Random::Range(torqueRandomMin, torqueRandomMax));
    }
}
