#pragma once

#include "WeaponGeneral.h"

// A ray of the irradiation: stands upright, sweeps down to its side, and makes the ground glow that it has passed.
// Tanks that glow already feel nothing of it.
class IrradiationEmpty : public WeaponGeneral {
public:
    struct LevelSettings {
        void Describe(Fields& fields);

        int level = 0;  // for the reader: the first entry is level 1
        float angle = 180;
        float speedPerAngle = 0;  // seconds for each degree
        float rayLength = 0;
        WeaponEffectType laserEffect = WeaponEffectType::None;
    };

    void Describe(Fields& fields);

    std::vector<LevelSettings> levelSettings;
    float startRotationDelay = 0;
    float destroyDelay = 0;       // seconds after its sweep
    Ref<Transform> rayDirection;  // its end

    std::vector<Ref<Tank>> TanksWithPeriodicDamage;

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void WeaponLevelActivity() override;
    void BeforeDestroyActions() override;

private:
    bool IsTurningLeft() const { return DivideNumber % 2 == 0; }
    void ShowRay();
    void GetAffectedPoints();
    void PlaceWeaponOnTerrain();
    void RayHit();
    void StartRotation();
    void OnDeadZoneEnd();

    LevelSettings settings;
    std::vector<Vector2> points;  // of the ground, still to be passed
    Ref<SceneObject> glow;
};
