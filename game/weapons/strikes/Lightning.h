#pragma once

#include "Mark.h"
#include "WeaponDamage.h"

// Bolts strike the ground near it by chance, one after the other. Each keeps the level of its template: a higher level
// has other bolts.
class Lightning : public Mark {
public:
    void Describe(Fields& fields);

    int spawnPointcountForRandom = 20;  // points of the ground to either side
    float delayBetweenDivide = 0.8f;    // weapon seconds
    Ref<Transform> idleEffectRoot;

protected:
    void AirStrikeActivity() override;

private:
    Routine CreateWeaponRoutine(int startRoutIndex);
    void Strike(int point, int number);
};

// A bolt: it explodes where it is without a crater, and stands for a while.
class LightningRay : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float duration = 1;

protected:
    void PhysicActivity() override;
};

// Shows on each tank that an explosion reached it.
class LightningDamage : public WeaponDamage {
public:
    void Explode(bool isWithShake, bool isWithTaptic) override;
};
