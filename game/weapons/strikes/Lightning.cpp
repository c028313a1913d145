/*
 * Strikes the ground around a settled marker with bolts, one at a time, from a routine that also
 * ends the marker. A bolt deals its damage when its physics step comes and then stands for its
 * duration. The damage also plays an effect on each living tank within its radius.
 */
#include "Lightning.h"

#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponSeconds.h"

COMPONENT(Lightning);
COMPONENT(LightningRay);
COMPONENT(LightningDamage);

void Lightning::Describe(Fields& fields) {
    Mark::Describe(fields);
    FIELDS(spawnPointcountForRandom, delayBetweenDivide, idleEffectRoot);
}

void Lightning::AirStrikeActivity() {
    // The surface index is taken once here, so all bolts scatter around the same point.
    StartRoutine(CreateWeaponRoutine(TerrainManager::Instance()->CurrentTerrain()->GetRoutIndex(Position())));
    IsDisablePhysic = true;
    PlayIdleEffect(idleEffectRoot);
}

Routine Lightning::CreateWeaponRoutine(int startRoutIndex) {
    constexpr float END_SCALE = 0.5f;
    co_await Seconds(markActionDelay);
    for (int number = 1; number <= fallItemCount; ++number) {
        // Drawn for those beyond the ground as well: all phones of a match go on alike.
        Strike(startRoutIndex + Level().MatchRandom().Range(-spawnPointcountForRandom, spawnPointcountForRandom),
               number);
        co_await WeaponSeconds(delayBetweenDivide);
    }
    // The wait follows the last bolt too: five bolts at 0.8 use up 4 weapon seconds, and half of
    // markDestroyDelay counts from there.
    EndAfter(markDestroyDelay * END_SCALE);
}

void Lightning::Strike(int point, int number) {
    const TerrainBase& terrain = *TerrainManager::Instance()->CurrentTerrain();
    // A point beyond the ends uses up its turn: no other bolt replaces it, and the delay still
    // runs.
    if (point <= 1 || point >= terrain.GetGround().SurfaceCount()) {
        return;
    }
    const Vector2 place = terrain.SurfacePoint(point) + Vector2(0, spawnOffsetY);
    if (WeaponGeneral* const bolt = CreateChild(fallWeaponTemplate, WithZ(place, Position().z), number)) {
        bolt->SetWeaponLevel(fallWeaponTemplate->WeaponLevel());
        bolt->ParentWeapon = nullptr;
        bolt->ChangeMoveParametrs(velocityAngleForEmitedObject, 0, velocityRatioForEmitedObject, 0);
    }
}

void LightningRay::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(duration);
}

void LightningRay::PhysicActivity() {
    WeaponGeneral::PhysicActivity();
    if (WeaponDamage()) {
        WeaponDamage()->Explode(true, true);
    }
    TerrainManager::Instance()->AddDecalWithType(Position(), decalType, decalScale);
    EndAfter(duration);
}

void LightningDamage::Explode(bool isWithShake, bool /*isWithTaptic*/) {
    WeaponDamage::Explode(isWithShake, true);
    ::WeaponEffect* const effect = isExplosion ? Get<::WeaponEffect>() : nullptr;
    if (!effect) {
        return;
    }
    for (Tank* tank : IBattle::Current()->Tanks()) {
        // A tank exactly at the radius gets no effect.
        if (tank->IsAlive() && Length(tank->Position() - damageInfo.position) < damageInfo.radius) {
            effect->PlayOnTerrain(WeaponEffectType::OnExplosion, tank->Position());
        }
    }
}
