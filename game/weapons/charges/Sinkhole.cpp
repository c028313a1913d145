/*
 * Turns one landing into a row of charges that spreads outwards from the middle. The landing
 * starts a coroutine, which hides the weapon, works out all places at once and then creates the
 * charges in pairs with a pause after each. The coroutine reads the weapon's fields throughout, so
 * the weapon is marked for destruction only at its end.
 */
#include "Sinkhole.h"

#include "TerrainManager.h"
#include "WeaponSeconds.h"

COMPONENT(Sinkhole);

void Sinkhole::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(delayDivide, distanceBetweenEmittedWeapons);
}

void Sinkhole::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    Spin(VelocityAngle());
}

void Sinkhole::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    StartRoutine(Divide(WeaponLevel() > 1));
}

WeaponGeneral* Sinkhole::CreateWeapon(const WeaponGeneral* original, Vector3 position, float angle) {
    WeaponGeneral* const child = CreateChild(original, position);
    // CreateChild may give nothing; the row then goes on without this charge.
    if (child) {
        child->SetStartMoveParametrs(angle, 0, 0, 0);
    }
    return child;
}

// As deep as the middle, but never in the air.
static Vector3 Buried(Vector3 place) {
    place.y = std::min(place.y, TerrainManager::Instance()->CurrentTerrain()->SurfaceAt(place.x).y);
    return place;
}

Routine Sinkhole::Divide(bool isComingBack) {
    Vanish();
    const std::vector<Ref<WeaponGeneral>> charges = EmittedObjects();
    std::vector<Vector3> left, right;  // before there are any craters to fall into
    for (size_t steps = 0; steps < charges.size(); ++steps) {
        const Vector3 aside(static_cast<float>(steps) * distanceBetweenEmittedWeapons, 0, 0);
        left.push_back(Buried(Position() - aside));
        right.push_back(Buried(Position() + aside));
    }
    // Dividing by 4 before doubling keeps the number of pairs even for the way back. Eight charges
    // give four pairs either way: at steps 0, 1, 2, 1 when coming back, otherwise at 0, 1, 2, 3.
    // The two charges of step 0 share the middle and differ only in their angle.
    const size_t pairs = isComingBack ? charges.size() / 4 * 2 : charges.size() / 2;
    for (size_t pair = 0; pair < pairs; ++pair) {
        const size_t steps = isComingBack ? std::min(pair, pairs - pair) : pair;
        CreateWeapon(charges[steps], left[steps], 180);
        CreateWeapon(charges[steps], right[steps], 0);
        co_await WeaponSeconds(delayDivide);
    }
    SetIsNeedDestroy(true);
}
