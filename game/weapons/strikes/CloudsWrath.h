#pragma once

#include "Mark.h"

// Calls clouds, which appear above the marker.
class CloudsWrath : public Mark {
protected:
    void AirStrikeActivity() override;
    void PrepareFallen(WeaponGeneral&) override {}
};

// A cloud: it sinks, stops, and hangs what it carries in a row to both sides.
class CloudsWrathDevide : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float distanceBetweenEmittedWeapons = 500;
    float destroyDelay = 1;  // seconds from its stop

protected:
    void PhysicActivity() override;
    void BeforeDestroyActions() override { PlayEffectHere(WeaponEffectType::AdditionalEffect); }

private:
    void CreateWeapon(const WeaponGeneral* original, float newAngle, Vector3 position);
};
