/*
 * Enters a mine in the list of the EffectsOnTerrainManager and carries out its explosion, set off
 * by an animal here or by the manager. Whoever sets it off marks IsExploded first, so that it
 * doesn't go off twice; ExplodeMine then deals the blow, plays the effect and removes the object
 * after a delay. MineBuffer lowers the ground as well.
 */
#include "Mine.h"

#include "AnimalObject.h"
#include "Collider.h"
#include "Contact.h"
#include "DamageBase.h"
#include "EffectsOnTerrainManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponEffect.h"

COMPONENT(Mine);
COMPONENT(MineBuffer);

void Mine::Describe(Fields& fields) { FIELDS(radius); }

void Mine::Awake() { EffectsOnTerrainManager::Instance()->minesOnTerrain.push_back(this); }

// The only thing that an animal doesn't survive.
void Mine::OnTriggerBegin(const Contact& contact) {
    // A marked mine stays in the scene for a moment; contacts in that time count for nothing.
    AnimalObject* const animal = IsExploded ? nullptr : contact.other->GetInParents<AnimalObject>();
    if (animal) {
        IsExploded = true;
        animal->DestroyObject();
        ExplodeMine();
    }
}

// Always where it lies, whatever became of the weapon that laid it.
void Mine::ExplodeMine() {
    constexpr float UNTIL_GONE = 0.5f;
    if (DamageBase* const damage = Get<DamageBase>()) {
        DamageInfo blow = damage->GetDamageInfo();
        blow.position = Position();
        blow.weaponType = weaponType;
        blow.ownerTank = TankOwner;
        // The info was changed in a copy, so it has to be written back before Deal.
        damage->SetDamageInfo(blow);
        damage->Deal(nullptr, this, true, true);
    }
    if (WeaponEffect* const effect = Get<WeaponEffect>()) {
        effect->PlayOnTerrain(WeaponEffectType::OnExplosion, Position());
    }
    Scheduler::CallMethodWithDelay(
        this, [this] { Destroy(&Owner()); }, UNTIL_GONE);
}

void MineBuffer::Describe(Fields& fields) {
    Mine::Describe(fields);
    FIELDS(terrainDestroyRadius, decalType, decalScale, bezierPlatformType);
}

void MineBuffer::ExplodeMine() {
    // The base only plans the removal of the object, so its position can still be read for the
    // crater.
    Mine::ExplodeMine();
    TerrainManager::Instance()->DecreaseTerrain(Position(), terrainDestroyRadius, decalType, decalScale,
                                                bezierPlatformType, 0, false);
}
