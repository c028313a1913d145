/*
 * Gives code under test a match whose state is plain public fields. A test sets the fields, the
 * code reads them through the IBattle interface, and what it asks the match to do is recorded or
 * ignored, never carried out. The object becomes the current battle when it wakes and gives up
 * that place when it is destroyed, so it has to be added to an active object before anything looks
 * for a battle.
 */
#pragma once

#include "Component.h"
#include "IBattle.h"

// A match without rules, for tests that play its part.
class QuietBattle : public Component, public IBattle {
public:
    LevelType type = LevelType::OneVsOneLevel;
    LevelState state = LevelState::FirstTeamTargeting;
    int round = 1;
    bool isMaster = true;
    Tank* player = nullptr;
    // The tanks are not owned, and nothing keeps the three lists in step: a test that needs a tank
    // in a team and among all tanks adds it to both.
    std::vector<Tank*> tanks, first, second;
    std::vector<Ref<Grave>> graves;
    std::vector<Ref<WeaponGeneral>> weapons, newWeapons;
    RandomGenerator random;
    // Records in the order of the calls. A tank that is hit twice is listed twice.
    std::vector<Tank*> hits, deaths;
    std::vector<DamageInfo> explosions;
    float groundDamage = 0;  // when a turn begins
    int repairs = 0;

    LevelType GetLevelType() const override { return type; }
    LevelState CurrentLevelState() const override { return state; }
    int RoundNumber() const override { return round; }
    LevelState PlayerTargetingState() const override { return LevelState::FirstTeamTargeting; }
    LevelState EnemyTargetingState() const override { return LevelState::SecondTeamTargeting; }
    Tank* PlayerTank() override { return player; }
    const std::vector<Tank*>& Tanks() const override { return tanks; }
    const std::vector<Tank*>& FirstTeamTanks() const override { return first; }
    const std::vector<Tank*>& SecondTeamTanks() const override { return second; }
    const std::vector<Tank*>& PlayerTeam() override { return first; }
    // Stays the first team whatever the state says, so a test of the second team's turn has to
    // fill the lists accordingly.
    const std::vector<Tank*>& CurrentTeam() const override { return first; }
    const std::vector<Tank*>& EnemyTeam() const override { return second; }
    // Takes the front of the second team without looking at its health, or null when the team is
    // empty.
    Tank* GetAliveEnemy() override { return second.empty() ? nullptr : second.front(); }
    std::vector<Ref<Grave>>& Graves() override { return graves; }
    std::vector<Ref<WeaponGeneral>>& Weapons() override { return weapons; }
    // Weapons put here stay here; nothing moves them over to the other list, so a test looks for
    // new ones in this queue.
    std::vector<Ref<WeaponGeneral>>& WeaponsAddQueue() override { return newWeapons; }
    float WindVelocity() const override { return 0; }
    RandomGenerator& MatchRandom() override { return random; }
    void SetCameraFollow(bool) override {}
    void Explode(const DamageInfo& explosion, WeaponGeneral*, const WeaponOnTerrainInfo*, Mine*) override {
        // Recorded before the event is raised, so a listener already finds the explosion in the
        // list. No tank is hurt by it here.
        explosions.push_back(explosion);
        OnExplode(explosion);
    }
    void ApplyHit(Tank* tank, const DamageInfo&, WeaponGeneral*, const WeaponOnTerrainInfo*) override {
        hits.push_back(tank);
    }
    void ApplyHitBeforeTargeting(Tank*, const DamageInfo& hit, WeaponGeneral*, const WeaponOnTerrainInfo*) override {
        // Sums up the damage over all tanks and calls, without noting whom it struck.
        groundDamage += hit.hitDamage;
    }
    void RepairHealth(Tank*, const DamageInfo&, WeaponGeneral*, const WeaponOnTerrainInfo*) override { ++repairs; }
    void Freeze(const DamageInfo&, FreezeType) override {}
    void UnFreeze(const DamageInfo&, FreezeType) override {}
    void TankDeathFinish(Tank* tank) override { deaths.push_back(tank); }
    void PlayBell() override {}
    PositiveFeedback* CurrentPositiveFeedback() override { return nullptr; }
    Component& Host() override { return *this; }

protected:
    bool IsMaster() const override { return isMaster; }
    void Awake() override { SetCurrent(this); }
    // Takes the battle back, so that later callers do not reach a destroyed component.
    void OnDestroy() override { SetCurrent(nullptr); }
};
