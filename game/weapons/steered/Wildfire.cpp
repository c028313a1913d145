/*
 * Runs a carrier that hovers while it divides, and the homing rockets that seek a random enemy
 * near their own start. The carrier switches physics off, turns upright, and starts both hover and
 * division when that turn has finished. After the division it is either left to the emission to
 * destroy or, from level 4 on, turned and sent into a dive. These stages are chained by callbacks
 * on the rotation tween, so a stage waits until the turn before it is complete.
 */
#include "Wildfire.h"

#include "Emission.h"
#include "Tank.h"
#include "TweenPosition.h"
#include "TweenRotation.h"

COMPONENT(Wildfire);
COMPONENT(WildfireBase);

namespace {

// Any of those who live there; the last one only when it is alone.
const Tank* EnemyNear(IBattle& battle, float x, float radius) {
    // Candidates are gathered first and one is drawn afterwards; with nobody in range no random
    // number is drawn. Distance is measured along x, so height does not matter.
    std::vector<const Tank*> near;
    for (Tank* enemy : battle.EnemyTeam()) {
        if (enemy && enemy->IsAlive() && std::abs(enemy->Position().x - x) <= radius) {
            near.push_back(enemy);
        }
    }
    const int last = static_cast<int>(near.size()) - 1;
    return near.empty() ? nullptr : near[static_cast<size_t>(battle.MatchRandom().Range(0, last))];
}

}  // namespace

void Wildfire::Describe(Fields& fields) {
    Homing::Describe(fields);
    FIELDS(radius);
}

void Wildfire::PhysicActivity() {
    // The search is centred on the launch point, not on where the rocket is by now.
    if (const Tank* const enemy = EnemyNear(Level(), StartPosition().x, radius)) {
        TurnTowards(enemy->Position(), Velocity(), 0);
    }
}

void WildfireBase::Describe(Fields& fields) {
    WeaponGeneralCollision::Describe(fields);
    FIELDS(radius, rotationSpeed, idleEffectRoot, screwIdleLocalPosition);
}

void WildfireBase::StartMovingAction() {
    if (::WeaponEffect* const effect = idleEffectRoot ? WeaponEffect() : nullptr) {
        screw = effect->PlayWeaponEffect(WeaponEffectType::AdditionalEffect, idleEffectRoot, Position());
    }
    if (screw) {
        // The effect was placed by world position; its place and angle are now set relative to its
        // parent.
        screw->GetTransform().SetLocalPosition(screwIdleLocalPosition);
        screw->GetTransform().SetLocalAngle(0);
    }
    WeaponGeneralCollision::StartMovingAction();
}

void WildfireBase::DivideExplosionActivity() {
    // Physics stays off through the turn and the hover, and comes back in Dive. The base division
    // is not called here but at the end of the turn.
    IsDisablePhysic = true;
    ShowTrail(false);
    RotateToHorizont();
}

// Its head points up when it hovers.
void WildfireBase::RotateToHorizont() {
    constexpr float UPRIGHT = 90;
    const float begin = Tilt();
    // The time follows from the angle: from 30 to 90 degrees at 50 degrees a second takes 1.2
    // seconds. A rotationSpeed of zero would leave no valid duration.
    Rotate(begin, UPRIGHT, std::abs(UPRIGHT - begin) / rotationSpeed, [this] {
        StartFlyUpDown();
        WeaponGeneralCollision::DivideExplosionActivity();
        GetTransform().SetLocalScale(Vector3(1.0f));  // dividing hides it, and it is still needed
    });
}

void WildfireBase::StartFlyUpDown() {
    constexpr Vector3 UP(0, 50, 0);
    PlayAudio(WeaponSoundType::IdleSound, GetTransform());
    hover = Get<TweenPosition>();
    if (hover) {
        // Taken when the turn is over, so the hover starts from where the carrier is then and
        // rises 50 units.
        hover->beginPosition = GetTransform().LocalPosition();
        hover->endPosition = hover->beginPosition + UP;
        hover->Play(true);
    }
}

void WildfireBase::AfterDivideAction() {
    StopAudio(WeaponSoundType::IdleSound, GetTransform());
    const bool isLast = WeaponLevel() < 4;
    // Below level 4 the emission removes the carrier; from level 4 on it has to outlive its
    // division to dive.
    Emission()->mustDestroyParentAfterDivide = isLast;
    if (!isLast) {
        MaxLevelAction();
    }
}

void WildfireBase::MaxLevelAction() {
    // The hover tween moves the same transform as the dive, so it has to stop first.
    if (hover) {
        hover->SetEnabled(false);
    }
    const Tank* const enemy = EnemyNear(Level(), Position().x, radius);
    if (enemy && MovementsPhysics()) {
        MovementsPhysics()->weaponFlyType = WeaponFlyType::Direct;
    }
    // Without an enemy in range it dives at random within 30 degrees of straight down, which is
    // -90.
    Dive(enemy ? AngleTo(enemy->Position()) : Level().MatchRandom().Range(-120.0f, -60.0f));
}

void WildfireBase::Dive(float angle) {
    constexpr float AIMING = 1;
    // The angle is captured when the turn begins, so a tank that moves during that second is not
    // followed. Physics returns before TurnTo sets the course.
    Rotate(Tilt(), angle, AIMING, [this, angle] {
        IsDisablePhysic = false;
        TurnTo(angle, 0, 0.5f);
        ShowTrail(true);
    });
}

void WildfireBase::Rotate(float begin, float end, float duration, const std::function<void()>& next) {
    TweenRotation* const turn = TweenRotation::SetRatation(Owner(), {0, 0, end}, duration);
    // The start angle is set before ResetTween, so that the turn begins at the given angle.
    turn->beginRotation = {0, 0, begin};
    turn->ignoreTimeScale = false;
    turn->ResetTween();
    turn->SetOnFinishedDelegate(next);
}

float WildfireBase::Tilt() const { return AngleOf(XY(GetTransform().Right())); }

void WildfireBase::ShowTrail(bool isShown) {
    if (SceneObject* const trail = WeaponEffect() ? WeaponEffect()->Trail() : nullptr) {
        trail->SetActive(isShown);
    }
}

void WildfireBase::BeforeDestroyActions() {
    ShowTrail(true);  // the next weapon will need it
    StopAudio(WeaponSoundType::IdleSound, GetTransform());
    if (WeaponEffect()) {
        WeaponEffect()->LetGo(screw);
    }
    PlayEffectHere(WeaponEffectType::OnExplosion);
}
