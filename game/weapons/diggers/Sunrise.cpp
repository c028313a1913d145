/*
 * Splits a shot into a crater weapon and the slices that follow it, and lets the crater grow as
 * the slices end. The parent links them while emitting, so the crater has to come before the
 * slices: one emitted earlier would get no link. The crater passes its landing place to the
 * slices, and each slice reports back before it is destroyed. Once the crater has landed and the
 * reports reach GeneralSliceCount, it plays its ending and goes after a delay.
 */
#include "Sunrise.h"

#include "Emission.h"
#include "Scheduler.h"

COMPONENT(Sunrise);
COMPONENT(SunriseCrater);
COMPONENT(SunriseSlice);

// Only once: while its rays leave one after another, another trigger may come true.
void Sunrise::DivideExplosionActivity() {
    actionType = WeaponActionType::None;
    WeaponGeneral::DivideExplosionActivity();
}

// The sun comes first.
void Sunrise::ChildEmitAction(WeaponGeneral& child) {
    if (SunriseCrater* const crater = dynamic_cast<SunriseCrater*>(&child)) {
        // One of the emitted objects is the crater itself: four objects mean three slices to wait
        // for.
        crater->GeneralSliceCount = static_cast<int>(Emission()->EmittedObjects.size()) - 1;
        sunriseCrater = crater;
    } else if (SunriseSlice* const slice = dynamic_cast<SunriseSlice*>(&child); slice && sunriseCrater) {
        slice->sunriseCrater = sunriseCrater;
        sunriseCrater->AddSunriseSliceWeapon(*slice);
    }
}

void SunriseCrater::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(defaultWeaponEffectSize, craterWeaponEffectFirsttSize, craterWeaponEffectSecondSize,
           craterWeaponEffectThirdhSize, destroyDelay, additionalTerrainDestroyRadius, additionalEffectCount,
           distanceeBetweenAdditionalEffect);
}

void SunriseCrater::AddSunriseSliceWeapon(SunriseSlice& slice) {
    sunriseSlices.emplace_back(&slice);
    // Landing and emission may overlap: a slice that joins after the landing learns the place
    // here, the earlier ones learn it in CollisionActivity.
    if (sliceCraterWeaponActivatePosition) {
        slice.SetActivationPosition(*sliceCraterWeaponActivatePosition);
    }
}

void SunriseCrater::CollisionActivity(const CollisionInfo& collision) {
    WeaponGeneral::CollisionActivity(collision);
    IsDisablePhysic = true;
    if (WeaponEffect()) {
        WeaponEffect()->ClearEffects();
    }
    sliceCraterWeaponActivatePosition = CollidePosition;
    for (SunriseSlice* slice : sunriseSlices) {
        slice->SetActivationPosition(CollidePosition);
    }
    ShowEffect(defaultWeaponEffectSize);
    // Needed here too, since all slices may have reported before the landing, and then no later
    // report would start the ending.
    WaitForSlices();
}

void SunriseCrater::OnSunriseSliceActivate(const SunriseSlice& slice) {
    // Taken off the list, so that a later landing doesn't address a slice that is gone.
    std::erase(sunriseSlices, &slice);
    ++increaseEffectCount;
    // Before the landing a report is only counted. If one slice is lost in the air, the next to
    // arrive makes the count 2 and shows the second size at once.
    if (sliceCraterWeaponActivatePosition) {
        InscreaseEffect(increaseEffectCount);
        WaitForSlices();
    }
}

void SunriseCrater::InscreaseEffect(int count) {
    // The radius adds up: three slices at 0.5 each make it 1.5 larger.
    terrainDestroyRadius += additionalTerrainDestroyRadius;
    ShowEffect(count == 1   ? craterWeaponEffectFirsttSize
               : count == 2 ? craterWeaponEffectSecondSize
               : count == 3 ? craterWeaponEffectThirdhSize
                            : WeaponEffectType::None);
    ExplosionActions();
}

void SunriseCrater::ShowEffect(WeaponEffectType size) {
    if (::WeaponEffect* const effect = WeaponEffect()) {
        // The previous size is let go first, so the crater shows one size at a time. None leaves
        // it without a successor.
        effect->LetGo(currentCraterEffect);
        currentCraterEffect = effect->PlayWeaponEffect(size, &GetTransform(), Position());
    }
}

void SunriseCrater::WaitForSlices() {
    if (increaseEffectCount < GeneralSliceCount) {
        PlayAudio(WeaponSoundType::SecondAdditionalSound);
    } else {
        PlayAudio(WeaponSoundType::AdditionalSound);
        OnSliceWeaponsEnd();
    }
}

void SunriseCrater::OnSliceWeaponsEnd() {
    ShowEffect(WeaponEffectType::None);
    // The callback uses the crater's own fields, so the crater marks itself for destruction only
    // as the last step in there.
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            IncreaseDecreaseTerrain();
            PlayEffectHere(WeaponEffectType::IdleEffect);
            LayRow(CollidePosition, additionalEffectCount, distanceeBetweenAdditionalEffect);
            SetIsNeedDestroy(true);
        },
        destroyDelay);
}

void SunriseSlice::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(velocityRatioMultiplyerOnStart);
}

void SunriseSlice::SetActivationPosition(Vector3 position) {
    activatePosition = position;
    ExpectAt(position);
}

void SunriseSlice::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    // The place may have been set before the movement starts, so it is handed on again. NOWHERE
    // serves until the crater has landed.
    ExpectAt(activatePosition.value_or(NOWHERE));
    if (MovementsPhysics()) {
        // At 0.9 a slice starts a tenth slower, and so falls behind the crater.
        MovementsPhysics()->SetVelocity(Velocity() * velocityRatioMultiplyerOnStart);
    }
}

void SunriseSlice::UpdateWeapon(float deltaTime) {
    constexpr float TOO_DEEP = 200;
    WeaponGeneral::UpdateWeapon(deltaTime);
    // Catches a slice that missed: with a landing height of 1000 it ends below 800. One whose
    // crater is gone ends at the next update.
    const bool hasPassed = activatePosition && Position().y < activatePosition->y - TOO_DEEP;
    if (hasPassed || !sunriseCrater) {
        PhysicActivity();
    }
}

void SunriseSlice::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    SetIsNeedDestroy(true);
}

void SunriseSlice::BeforeDestroyActions() {
    // Reporting here covers arrival and loss alike. Without it the crater would wait for this
    // slice forever.
    if (sunriseCrater) {
        sunriseCrater->OnSunriseSliceActivate(*this);
    }
}
