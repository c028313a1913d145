/*
 * Runs the life of one crate: it falls to the ground, waits to be touched, then hands out its gift
 * or is blown up. FallDown starts a tween to the surface below and Land finishes it; each change
 * of the terrain starts this again from where the crate is. A touch goes through OnContactBegin to
 * GiveBonus, but only where the battle is decided. The flag isUsed makes sure that one crate gives
 * one gift.
 */
#include "BonusBox.h"

#include "AudioManager.h"
#include "BonusManager.h"
#include "Collider.h"
#include "Contact.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "LevelManager.h"
#include "PoolManager.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "TweenPosition.h"

COMPONENT(BonusBox);

void BonusBox::Describe(Fields& fields) {
    FIELDS(fallingSpeed, spriteParachute, getUpEffectTemplate, destructibleEffectTemplate, explosionRadius);
}

// Elsewhere it gets the number that it has here.
void BonusBox::Awake() {
    if (IBattle::IsDecidedHere()) {
        ID = BonusManager::Instance()->CounterID++;
    }
}

void BonusBox::OnEnable() {
    isUsed = false;
    Listen(TerrainManager::OnTerrainChanged, &BonusBox::TerrainManager_OnTerrainChanged);
}

void BonusBox::Start() {
    isFirstFall = true;
    FallDown();
    AudioManager::Instance()->PlayAudioWithKey("WeaponAdditionalSound_BOX_DROP", Position());
}

// Takes the crate off the manager's list, which is why a loop that destroys crates must go over a
// copy. InstanceIfExist keeps this from making a new manager while things are being torn down.
void BonusBox::OnDisable() {
    if (BonusManager* const manager = BonusManager::InstanceIfExist()) {
        std::erase(manager->bonusBoxes, this);
    }
}

void BonusBox::TerrainManager_OnTerrainChanged(Vector3, float) { FallDown(); }

// Also up, when the ground was raised.
void BonusBox::FallDown() {
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    TweenPosition* const tween = Get<TweenPosition>();
    if (!terrain || !tween) {
        return;
    }
    const Vector3 from = GetTransform().LocalPosition();
    // Only height follows the ground; the depth stays as it was, so the crate keeps its layer in
    // the scene.
    const Vector3 to = WithZ(terrain->GetGround().SurfacePoint(terrain->SurfaceIndex(Position().x)), from.z);
    tween->beginPosition = from;
    tween->endPosition = to;
    // Constant speed, not constant time: at 1500 units a second, a fall of 6000 takes 4 seconds
    // and a small drop after an explosion a fraction of one.
    tween->duration = Length(to - from) / fallingSpeed;
    tween->SetEnabled(true);
    tween->SetBeginStateImmediately();
    tween->SetEndState(0, [this, to] { Land(to); });
}

void BonusBox::Land(Vector3 place) {
    GetTransform().SetLocalPosition(place);
    if (spriteParachute) {
        spriteParachute->SetActive(false);
    }
    // True for the first landing only, so later falls don't start the idle effect a second time.
    if (std::exchange(isFirstFall, false)) {
        EffectManager::Instance()->PlayEffectWith(EffectType::BonusBoxIdle, &GetTransform(), false);
    }
}

void BonusBox::OnContactBegin(const Contact& contact) {
    Tank* const tank = contact.other->GetInParents<Tank>();
    if (!tank || !tank->IsAlive() || isUsed || !IBattle::IsDecidedHere()) {
        return;
    }
    // A regular crate goes to the tank it was dropped for, even if another one touches it; other
    // crates go to whoever touches them.
    const std::string driverID = bonusType == BonusType::WeaponRegular ? OwnerID : tank->DriverID;
    GiveBonus(driverID);
    OnTaken(*this, driverID);
}

void BonusBox::GiveBonus(const std::string& driverID) {
    const bool isRegular = bonusType == BonusType::WeaponRegular;
    Level* const level = LevelManager::Instance()->CurrentLevel();
    Tank* const tank = level ? level->GetTankByID(driverID) : nullptr;
    // The tank is looked up first, so an unknown driver id doesn't use the crate up. The exchange
    // then turns away a second call.
    if (!tank || std::exchange(isUsed, true)) {
        return;
    }
    const ContentManager& content = *ContentManager::Instance();
    RandomGenerator chances(static_cast<uint32_t>(ID));  // the same gift on all devices of a match
    OnBonusReceived(driverID,
                    isRegular ? content.GetRegularWeaponForTank(tank->tankType, tank->availableWeapons)
                              : content.GetNonRegularWeaponForTank(chances),
                    bonusType);
    if (tank == level->PlayerTank()) {
        AudioManager::Instance()->PlaySingleAudioWithKey(isRegular ? "picked_up_regular_box" : "picked_up_box");
    }
    PlayEffect(getUpEffectTemplate, 1);
    Destroy(&Owner());
}

void BonusBox::ExplodeBonusBox() {
    PlayEffect(destructibleEffectTemplate, 2);
    Destroy(&Owner());
}

void BonusBox::PlayEffect(SceneObject* effectTemplate, float scale) {
    constexpr float LIFE_TIME = 1.5f;
    if (SceneObject* const effect =
            ObjectPoolHelper::ShowFor(LIFE_TIME, effectTemplate, GetTransform().Parent(), Position())) {
        effect->GetTransform().SetLocalScale(Vector3(scale));
    }
}
