/*
 * Splits a weapon into mirrored pairs of children whose paths form nested hearts. LoveStory
 * launches the pairs from a routine and counts the LoveStoryEmpty halves among them; each half
 * bends back to the middle, aims at the place its parent had, and reports to the parent before it
 * is destroyed. The parent plays its final effect when the launches are over and the count is
 * zero, so every counted half has to report exactly once. HeartPart chooses that effect by level
 * for parent and halves alike.
 */
#include "LoveStory.h"

#include "Scheduler.h"

COMPONENT(LoveStory);
COMPONENT(LoveStoryEmpty);

void HeartPart::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(firstExplosionEffect, secondExplosionEffect, thirdExplosionEffect);
}

void HeartPart::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    onExplosionEffect = WeaponLevel() <= 2   ? firstExplosionEffect
                        : WeaponLevel() <= 4 ? secondExplosionEffect
                                             : thirdExplosionEffect;
}

void LoveStory::Describe(Fields& fields) {
    HeartPart::Describe(fields);
    FIELDS(delayDivide, newVelocity, velocityDelta, spawnAngle, spawnAngleDelta);
}

void LoveStory::PhysicActivity() {
    HeartPart::PhysicActivity();
    StartRoutine(Divide());
}

Routine LoveStory::Divide() {
    // A copy of the list, because the routine is suspended between pairs and must not depend on
    // the list staying unchanged.
    const std::vector<Ref<WeaponGeneral>> originals = EmittedObjects();
    // One entry serves as the model for both halves of a pair, so six entries give three pairs
    // made from the first three; an odd one is dropped.
    const int pairs = static_cast<int>(originals.size()) / 2;
    for (int pair = 0; pair < pairs; ++pair) {
        const WeaponGeneral* const original = originals[static_cast<size_t>(pair)];
        const float fromVertical = spawnAngle + spawnAngleDelta * static_cast<float>(pair);
        // Both angles lean equally from the vertical: with spawnAngle 35 the first pair starts at
        // 125 and 55 degrees.
        CreateWeapon(original, 90 + fromVertical, pair, pair == pairs - 1);
        CreateWeapon(original, 90 - fromVertical, pair, pair == pairs - 1);
        co_await Seconds(delayDivide);
    }
    AfterDivideAction();
    // Until this is set, a count that falls to zero between two pairs does not end the parent. The
    // check follows at once, since the halves may all be gone by now and no later report would
    // come.
    hasDivided = true;
    EndAfterLast();
}

void LoveStory::CreateWeapon(const WeaponGeneral* original, float angle, int pair, bool isLast) {
    WeaponGeneral* const child = CreateChild(original, Position(), pair);
    if (!child) {
        return;
    }
    child->ParentWeaponCachedPosition = Position();
    child->SetStartMoveParametrs(angle, 0, 0, newVelocity + velocityDelta * static_cast<float>(pair));
    // Other kinds of children are not counted, because they never call RemoveEmittedWeapon and the
    // count would stay above zero.
    if (LoveStoryEmpty* const half = dynamic_cast<LoveStoryEmpty*>(child)) {
        half->IsLast = isLast;
        ++emittedWeapons;
    }
}

void LoveStory::RemoveEmittedWeapon() {
    --emittedWeapons;
    EndAfterLast();
}

void LoveStory::EndAfterLast() {
    if (hasDivided && emittedWeapons == 0) {
        PlayEffectHere(onExplosionEffect);
        SetIsNeedDestroy(true);
    }
}

void LoveStoryEmpty::Describe(Fields& fields) {
    HeartPart::Describe(fields);
    FIELDS(stepAngleChange, stepAngleSubtraction, aimingParentVelocity, velocityDecreasingCoeff, doNotDestroyTankDelay,
           terrainDestroyRadiusFirstDivide, terrainDestroyRadiusSecondDivide, terrainDestroyRadiusThirdDivide);
}

void LoveStoryEmpty::StartMovingAction() {
    HeartPart::StartMovingAction();
    const float radii[] = {terrainDestroyRadiusFirstDivide, terrainDestroyRadiusSecondDivide,
                           terrainDestroyRadiusThirdDivide};
    // A pair beyond the third keeps the radius it already has.
    if (const size_t pair = static_cast<size_t>(DivideNumber); pair < std::size(radii)) {
        terrainDestroyRadius = radii[pair];
    }
    Scheduler::CallMethodWithDelay(
        this, [this] { isDamagingTank = true; }, doNotDestroyTankDelay);
}

void LoveStoryEmpty::PhysicActivity() {
    isDrawingCurve = true;
    // The side is fixed here from the launch direction and kept for the whole curl, during which
    // the velocity itself turns round.
    directionSign = DirectionOf(VelocityAngle()).x < 0 ? -1.0f : 1.0f;
}

void LoveStoryEmpty::UpdateWeapon(float deltaTime) {
    constexpr float LOST = 800;
    HeartPart::UpdateWeapon(deltaTime);
    if (isDrawingCurve && !IsNeedDestroy()) {
        DrawCurve(deltaTime);
    }
    // A half that misses everything ends 800 units below its start, so that its parent is not left
    // waiting for it.
    if (Position().y < ParentWeaponCachedPosition.y - LOST) {
        SetIsNeedDestroy(true);
    }
}

// A curve that is too narrow to come back ends as well, once it is slow.
void LoveStoryEmpty::DrawCurve(float deltaTime) {
    constexpr float SLOW = 300;
    // Outer and inner hearts differ by this rate: with 9 and 2, DivideNumber 0 turns by 9, 1 by 7
    // and 2 by 5.
    const float turn = stepAngleChange - stepAngleSubtraction * static_cast<float>(DivideNumber);
    Bend(directionSign * turn, deltaTime, velocityDecreasingCoeff);
    // The product is negative once the half has crossed the parent's vertical. On the left side,
    // 50 units out gives -50 * -1 = 50 and the curl goes on; 5 units past the middle gives -5 and
    // ends it.
    if ((Position().x - ParentWeaponCachedPosition.x) * directionSign < 0 || Velocity() < SLOW) {
        isDrawingCurve = false;
        AimToParent();
    }
}

void LoveStoryEmpty::AimToParent() {
    // Two equal points give no direction to aim in, so the flight then stays as it is.
    if (XY(ParentWeaponCachedPosition) != XY(Position())) {
        TurnTo(AngleTo(ParentWeaponCachedPosition), 0, aimingParentVelocity);
    }
}

// It draws through hills, and through the tank that it began on.
void LoveStoryEmpty::StartCollision(const CollisionInfo& collision) {
    // Tanks count after doNotDestroyTankDelay; anything else counts at or below the height of the
    // start.
    const bool isMet = collision.Tank ? isDamagingTank : Position().y <= ParentWeaponCachedPosition.y;
    if (isMet) {
        HeartPart::StartCollision(collision);
    }
}

void LoveStoryEmpty::CollisionActivity(const CollisionInfo& collision) {
    if (collision.Tank) {
        PlayEffectAt(onExplosionEffect, CollidePosition);
        PlayAudio(WeaponSoundType::OnCollissionForTank);
    } else if (!IsLast) {
        PlayEffectAt(WeaponEffectType::FourthAdditionalEffect, CollidePosition);
    }
    Activate(WeaponActivationType::Collision, &collision);
    PlayAudio(WeaponSoundType::OnCollision);
    Burst(collision);
    SetIsNeedDestroy(true);
}

void LoveStoryEmpty::BeforeDestroyActions() {
    // The cast gives null for a parent of another type, and then there is no count to lower.
    if (LoveStory* const parent = dynamic_cast<LoveStory*>(ParentWeapon.Get())) {
        parent->RemoveEmittedWeapon();
    }
}
