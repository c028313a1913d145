#pragma once

#include <vector>

#include "DamageInfo.h"
#include "Event.h"
#include "LevelState.h"
#include "Object.h"
#include "Random.h"

class Component;
class Grave;
class Mine;
class PositiveFeedback;
class Tank;
class WeaponGeneral;
struct WeaponOnTerrainInfo;
enum class FreezeType;

// The match, as the ground, the tanks and the weapons see it.
class IBattle {
public:
    virtual ~IBattle() = default;

    // None in the menus.
    static IBattle* Current() { return current; }
    // Several devices can show one match. One of them decides what is left to chance, and keeps the score.
    static bool IsDecidedHere() { return !current || current->IsMaster(); }

    // These two are raised before the new value is stored: listeners use the arguments.
    static inline Event<LevelState, LevelState> OnLevelStateChanged;  // new, previous
    static inline Event<int> OnRoundChanged;
    static inline Event<const DamageInfo&> OnExplode;
    static inline Event<Tank*> OnTankIsFlyAfterExplode;  // just before an explosion throws it
    static inline Event<Tank*> OnTankCreate;
    static inline Event<Tank*> OnTankDeathEvent;
    static inline Event<> OnApplyHitBeforeTargeting;
    static inline Event<float> OnTimerChanged;  // seconds of the turn that have passed
    static inline Event<> OnPlayerFire;

    virtual LevelType GetLevelType() const = 0;
    virtual LevelState CurrentLevelState() const = 0;
    virtual int RoundNumber() const = 0;
    virtual LevelState PlayerTargetingState() const = 0;
    virtual LevelState EnemyTargetingState() const = 0;

    // Of two players on one device, that of the one whose turn it is.
    virtual Tank* PlayerTank() = 0;
    // In the order of their creation.
    virtual const std::vector<Tank*>& Tanks() const = 0;
    virtual const std::vector<Tank*>& FirstTeamTanks() const = 0;
    virtual const std::vector<Tank*>& SecondTeamTanks() const = 0;
    virtual const std::vector<Tank*>& PlayerTeam() = 0;
    // Whose turn it is, and the others.
    virtual const std::vector<Tank*>& CurrentTeam() const = 0;
    virtual const std::vector<Tank*>& EnemyTeam() const = 0;
    // One of the others who were alive when the turn began, drawn anew each time; none without any.
    virtual Tank* GetAliveEnemy() = 0;
    virtual std::vector<Ref<Grave>>& Graves() = 0;

    // Everything in flight; an entry reads as none once its weapon went with another one that carried it. What is made
    // during a step waits in the queue until that step ends.
    virtual std::vector<Ref<WeaponGeneral>>& Weapons() = 0;
    virtual std::vector<Ref<WeaponGeneral>>& WeaponsAddQueue() = 0;
    virtual float WindVelocity() const = 0;
    // The match's own chances, equal for all who take part in it.
    virtual RandomGenerator& MatchRandom() = 0;
    virtual void SetCameraFollow(bool follows) = 0;

    // Who dealt the blow is known by at most one of the last three.
    virtual void Explode(const DamageInfo& explosion, WeaponGeneral* weapon, const WeaponOnTerrainInfo* groundEffect,
                         Mine* mine) = 0;
    virtual void ApplyHit(Tank* damagedTank, const DamageInfo& hit, WeaponGeneral* weapon,
                          const WeaponOnTerrainInfo* groundEffect) = 0;
    // The same, once the camera has come to the team whose turn begins.
    virtual void ApplyHitBeforeTargeting(Tank* damagedTank, const DamageInfo& hit, WeaponGeneral* weapon,
                                         const WeaponOnTerrainInfo* groundEffect) = 0;
    virtual void RepairHealth(Tank* tank, const DamageInfo& repair, WeaponGeneral* weapon,
                              const WeaponOnTerrainInfo* groundEffect) = 0;
    // Tanks in the reach of a blow, and those only, are held or released.
    virtual void Freeze(const DamageInfo& blow, FreezeType type) = 0;
    virtual void UnFreeze(const DamageInfo& blow, FreezeType type) = 0;
    virtual void TankDeathFinish(Tank* tank) = 0;
    virtual void PlayBell() = 0;
    // Whether the camera goes to a tank that dies: not for one of many in a wave.
    virtual bool IsDeathInView(Tank* /*tank*/) const { return true; }
    // The words in the middle of the screen; none before there is a screen.
    virtual PositiveFeedback* CurrentPositiveFeedback() = 0;

    // Runs the routines and delayed calls that must outlive a tank or a weapon.
    virtual Component& Host() = 0;

protected:
    virtual bool IsMaster() const { return true; }
    static void SetCurrent(IBattle* battle) { current = battle; }

private:
    static inline IBattle* current = nullptr;
};
