/*
 * Plants a tornado beside the place where the shell comes down, and runs it. The shell creates the
 * child on the surface and removes itself. The tornado rolls like other rollers, while each frame
 * draws nearby tanks in and records the caught ones in affectedTanks; two routines use the time in
 * between for damage and for what it leaves on the ground. Both routines and the pull obey isDead,
 * which is set before destruction.
 */
#include "Tornado.h"

#include "ArrayExtention.h"
#include "AudioManager.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WeaponDamage.h"

COMPONENT(Tornado);
COMPONENT(TornadoEmpty);

static constexpr const char* LOOP = "WeaponAdditionalSound_TORNADO_LOOP";

void Tornado::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(tornadoTemplate, startSpawnOffset);
}

void Tornado::PhysicActivity() {
    constexpr Vector3 ABOVE_GROUND(0, 50, 0);
    WeaponGeneral::PhysicActivity();
    const bool isLeftOfOwner = TankOwner && Position().x < TankOwner->Position().x;
    // Left of the owner the offset is negative, so the tornado starts further away from him;
    // without an owner it goes to the right.
    const int point = SurfacePointBeside(isLeftOfOwner ? -startSpawnOffset : startSpawnOffset);
    const Vector3 place = WithZ(TerrainManager::Instance()->CurrentTerrain()->SurfacePoint(point), Position().z);
    if (WeaponGeneral* const tornado = CreateChild(tornadoTemplate, place + ABOVE_GROUND)) {
        tornado->SetStartMoveParametrs(0, 0, 0, 0);
    }
    SetIsNeedDestroy(true);
}

void TornadoEmpty::Describe(Fields& fields) {
    HeavyRoller::Describe(fields);
    FIELDS(thirdLevelMovingDistance, tankAffectDistance, damageApplyDelay, placeRadiationTimeDelay, yRayOffset);
}

void TornadoEmpty::WeaponLevelActivity() {
    constexpr int FIRST_FAR_LEVEL = 4;
    HeavyRoller::WeaponLevelActivity();
    // Follows the base call, whose value stays for levels below 4: the first distance at level 1,
    // the second at 2 and 3.
    movingDistance = WeaponLevel() >= FIRST_FAR_LEVEL ? thirdLevelMovingDistance : movingDistance;
}

void TornadoEmpty::StartMovingAction() {
    HeavyRoller::StartMovingAction();
    StartRoutine(HurtCaughtTanks());
    StartRoutine(LeaveRadiation());
    AudioManager::Instance()->PlayAudioWithKey(LOOP, Position());
}

void TornadoEmpty::UpdateWeapon(float deltaTime) {
    HeavyRoller::UpdateWeapon(deltaTime);
    for (Tank* tank : Level().Tanks()) {
        // Without the isDead check, a late update could switch the fuel use off again after
        // BeforeDestroyActions had restored it.
        if (!isDead && tank->IsAlive() && std::abs(tank->Position().x - Position().x) < tankAffectDistance) {
            DrawIn(*tank);
        }
    }
}

void TornadoEmpty::DrawIn(Tank& tank) {
    constexpr float BELOW = 100;
    tank.Engine()->isNeedReduceFuel = false;
    tank.SetMovingState(tank.Position().x < Position().x ? MovingState::MoveRight : MovingState::MoveLeft);
    const float height = tank.Position().y - Position().y;
    const BoxCollider* const hull = tank.CachedCollider();
    // The tested point combines the tornado's x with a height just above the tank's position, so
    // it asks whether the tornado's axis crosses the hull. With yRayOffset 300, heights between
    // -100 and 300 count, both limits excluded.
    const bool isCaught = hull && hull->ContainsPoint({Position().x, tank.Position().y + BELOW}) && height > -BELOW &&
                          height < yRayOffset;
    // A second entry for the same tank would double its damage on each round.
    if (isCaught && !Contains(affectedTanks, &tank)) {
        affectedTanks.emplace_back(&tank);
    }
}

Routine TornadoEmpty::HurtCaughtTanks() {
    while (!isDead) {
        // Walks a copy, so a change of the list during a hit can't invalidate the loop.
        for (Tank* tank : std::vector(affectedTanks)) {
            if (tank && WeaponDamage()) {
                WeaponDamage()->Hit(tank);
            }
        }
        co_await Seconds(damageApplyDelay);
    }
}

Routine TornadoEmpty::LeaveRadiation() {
    while (!isDead) {
        CreateWeaponOnTerrain(Position());
        co_await Seconds(placeRadiationTimeDelay);
    }
}

void TornadoEmpty::BeforeDestroyActions() {
    HeavyRoller::BeforeDestroyActions();
    isDead = true;
    for (Tank* tank : Level().Tanks()) {
        // Ends the movement that DrawIn forced on tanks, for the whole level and not just the
        // caught ones.
        tank->ForceStop();
        tank->Engine()->isNeedReduceFuel = true;
    }
}

// Also when the battle is left.
void TornadoEmpty::OnDisable() {
    HeavyRoller::OnDisable();
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->StopAudioWithKey(LOOP);
    }
}
