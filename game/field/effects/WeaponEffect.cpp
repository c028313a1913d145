/*
 * Plays a weapon's effects from the pool and keeps hold of the two that last, the idle effect and
 * the trail. A new one replaces the old through LetGo, and ClearEffects drops both. What is let go
 * moves below the terrain's root for effects and is sent back to the pool from there. The flash
 * and smoke of a shot are placed and then left to themselves.
 */
#include "WeaponEffect.h"

#include "AutoReturnToPoolEffect.h"
#include "PoolManager.h"
#include "TerrainManager.h"
#include "TrailRenderer.h"
#include "WeaponSeconds.h"

COMPONENT(WeaponEffect);

void WeaponEffect::Describe(Fields& fields) { FIELDS(weaponEffects, weaponOnTerrainTemplate); }

// Null without a manager, a terrain or a root; the effect is then asked for without a parent.
static Transform* EffectsRoot() {
    const TerrainManager* const manager = TerrainManager::InstanceIfExist();
    const TerrainBase* const terrain = manager ? manager->CurrentTerrain() : nullptr;
    return terrain ? terrain->effectsRoot.Get() : nullptr;
}

static SceneObject* Place(const SceneObject* original, Transform* parent, Vector3 position) {
    SceneObject* const object = ObjectPoolHelper::TakeFromPool(original, parent);
    if (object) {
        object->GetTransform().SetPosition(position);
    }
    return object;
}

SceneObject* WeaponEffect::PlayWeaponEffect(WeaponEffectType type, Transform* parent, Vector3 position) {
    const auto known = weaponEffects.find(type);
    SceneObject* const effect = known == weaponEffects.end() ? nullptr : Place(known->second, parent, position);
    // The old idle effect goes only once the new one exists, so a kind without a template leaves
    // it playing.
    if (effect && type == WeaponEffectType::IdleEffect) {
        LetGo(idleEffect);
        idleEffect = effect;
    }
    return effect;
}

SceneObject* WeaponEffect::PlayOnTerrain(WeaponEffectType type, Vector3 position) {
    return PlayWeaponEffect(type, EffectsRoot(), position);
}

void WeaponEffect::PlayWeaponShot(Transform& parent, Vector3 position, float startAngle, bool isToTheLeft) {
    if (IsActiveAndEnabled()) {
        StartRoutine(EmitOnShootRoutine(&parent, position, startAngle, isToTheLeft));
    }
}

Routine WeaponEffect::EmitOnShootRoutine(Transform* parent, Vector3 position, float startAngle, bool isToTheLeft) {
    // The parent may be gone when the wait below ends, so the smoke reads it from this Ref and not
    // from the raw pointer.
    const Ref<Transform> place = parent;
    if (SceneObject* const flash = PlayWeaponEffect(WeaponEffectType::OnShoot, parent, position)) {
        flash->GetTransform().SetLocalAngle(startAngle);
        const AutoReturnToPoolEffect* const life = flash->Get<AutoReturnToPoolEffect>();
        // The smoke follows when the flash is over: a lifeTime of 0.3 and a delay of 0.2 make it
        // wait 0.5 seconds. Without a flash there is no wait at all.
        co_await WeaponSeconds(life ? life->lifeTime + life->beforeMoveToPoolDelay : 0.0f);
    }
    SceneObject* const smoke = PlayWeaponEffect(WeaponEffectType::AfterShoot, place, position);
    if (smoke && isToTheLeft) {
        Transform& transform = smoke->GetTransform();
        // For a shot to the left the half turns about y and z are added to the angles the smoke
        // already has.
        transform.SetLocalAngles(transform.LocalAngles() + Vector3(0, 180, -180));
    }
}

// Searches depth first, beginning with the weapon's own object, and remembers what it finds. If
// nothing bears the name, the result is null and the next call searches again.
Transform* WeaponEffect::TrailParent() {
    const auto search = [](const auto& self, Transform& object) -> Transform* {
        if (object.Owner().name == TRAIL_ROOT_NAME) {
            return &object;
        }
        for (Transform* child : object.Children()) {
            if (Transform* const found = self(self, *child)) {
                return found;
            }
        }
        return nullptr;
    };
    if (!trailParent) {
        trailParent = search(search, GetTransform());
    }
    return trailParent;
}

void WeaponEffect::StartTrail(const Quaternion& rotation, WeaponEffectType type) {
    Transform* const parent = TrailParent();
    // The old trail goes in any case, so a weapon without a trail root ends up with none.
    LetGo(trail);
    trail = parent ? PlayWeaponEffect(type, parent, parent->Position()) : nullptr;
    if (!trail) {
        return;
    }
    trail->GetTransform().SetRotation(rotation);
    // It may have been used before: no line may lead from there to here.
    for (TrailRenderer* line : trail->GetAllInChildren<TrailRenderer>(true)) {
        line->Clear();
    }
}

void WeaponEffect::ClearEffects() {
    LetGo(trail);
    LetGo(idleEffect);
}

// One that has ended by itself may play for somebody else by now.
void WeaponEffect::LetGo(Ref<SceneObject>& effect) {
    // Being below this weapon shows that the effect is still its own. One found elsewhere is only
    // forgotten, neither moved nor sent back.
    if (effect && effect->GetTransform().IsChildOf(GetTransform())) {
        MoveEffectAndDestroy(effect);
    }
    effect = nullptr;
}

void WeaponEffect::MoveEffectAndDestroy(SceneObject* effect) {
    if (!effect) {
        return;
    }
    // Taken off the weapon first, so that it can end in its place while the weapon moves on or
    // disappears.
    effect->GetTransform().SetParent(EffectsRoot());
    if (AutoReturnToPoolEffect* const life = effect->Get<AutoReturnToPoolEffect>()) {
        life->StartMoveToPool();
    }
}

SceneObject* WeaponEffect::CreateWeaponOnTerrain(Vector3 position) {
    const TerrainManager* const manager = TerrainManager::InstanceIfExist();
    TerrainBase* const terrain = manager ? manager->CurrentTerrain() : nullptr;
    // Placed below the terrain itself, not its root for effects. Callers get null when there is no
    // terrain.
    return terrain ? Place(weaponOnTerrainTemplate, &terrain->GetTransform(), position) : nullptr;
}
