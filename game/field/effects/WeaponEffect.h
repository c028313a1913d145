#pragma once

#include <map>

#include "SceneObject.h"

// The moments of a weapon's life that can be seen.
enum class WeaponEffectType {
    None = 0,
    OnCollissionForTerrain = 1,
    OnShoot = 2,
    AfterShoot = 3,
    OnActivate = 4,
    OnCollision = 5,
    OnHit = 6,
    OnDivide = 7,
    OnExplosion = 8,
    IdleEffect = 9,
    SecondIdleEffect = 10,
    Trail = 11,
    SecondTrail = 12,
    AdditionalEffect = 13,
    SecondAdditionalEffect = 14,
    ThirdAdditionalEffect = 15,
    FourthAdditionalEffect = 16,
};

// The look of a weapon: a pooled effect for each moment, the trail that it draws, and what it leaves on the ground.
class WeaponEffect : public Component {
public:
    void Describe(Fields& fields);

    // The trail is drawn below the object of this name.
    static constexpr std::string_view TRAIL_ROOT_NAME = "TrailRoot";

    std::map<WeaponEffectType, Ref<SceneObject>> weaponEffects;
    Ref<SceneObject> weaponOnTerrainTemplate;  // a lingering effect or a mine

    // None for a moment without an effect. The idle effect is remembered, and ends with the weapon.
    SceneObject* PlayWeaponEffect(WeaponEffectType type, Transform* parent, Vector3 position);
    // Stays where it is, whatever becomes of the weapon.
    SceneObject* PlayOnTerrain(WeaponEffectType type, Vector3 position);
    // The flash, and what follows it.
    void PlayWeaponShot(Transform& parent, Vector3 position, float startAngle, bool isToTheLeft);
    void StartTrail(const Quaternion& rotation, WeaponEffectType type = WeaponEffectType::Trail);
    Transform* TrailParent();
    // Those that play now, or none.
    SceneObject* Trail() const { return trail; }
    SceneObject* IdleEffect() const { return idleEffect; }

    // Lets the trail and the idle effect end by themselves.
    void ClearEffects();
    // The same for another one that moves with the weapon.
    void LetGo(Ref<SceneObject>& effect);
    static void MoveEffectAndDestroy(SceneObject* effect);

    // What stays on the ground after the weapon; none without a template.
    SceneObject* CreateWeaponOnTerrain(Vector3 position);

private:
    Routine EmitOnShootRoutine(Transform* parent, Vector3 position, float startAngle, bool isToTheLeft);

    Ref<Transform> trailParent;
    Ref<SceneObject> trail;
    Ref<SceneObject> idleEffect;
};
