#pragma once

#include "EffectTables.h"
#include "LevelState.h"
#include "SingletonComponent.h"

class Mine;
class Tank;
class TankShieldBarrier;
class TerrainBase;

// Knows what lies on the ground between the shots, and lets it act: lingering effects on the tanks that stand in them,
// explosions on mines, shield barriers on the blows that they take.
class EffectsOnTerrainManager : public SingletonComponent<EffectsOnTerrainManager> {
public:
    void Describe(Fields& fields);

    int routDistanceForCheck = 3;  // so many points of the ground to each side are below a tank
    std::vector<WeaponOnTerrainType> WeaponOnTerrainTypes;  // these replace one another

    // Both may hold what is gone already.
    std::vector<Ref<Mine>> minesOnTerrain;
    std::vector<Ref<TankShieldBarrier>> tankShieldBarriers;

    void AddWeapon(Vector3 position, const EffectTables::Effect& info);
    void End(const EffectTables::Effect& info) { Tables().End(info); }
    // Each of them once.
    std::vector<EffectTables::Effect> Effects();
    // Effects of that kind act on all tanks, and the player is shown what he stands in. Once for `InEndRound` when a
    // turn begins, in each step of it for `DuringRound`.
    void UpdateWeaponsOnTerrain(RoundActivationType activation);
    // Sets off mines that a tank has come near to. Nothing calls it yet: mines lie still when tanks pass.
    void UpdateMines();
    // The barrier that takes the blows for a tank: its own, else the last one that covers it, else none.
    TankShieldBarrier* IsTankUnderShieldBarier(const Tank& tank) const;

protected:
    void OnEnable() override;

private:
    // What a tank stands in, by the kinds that the player is shown.
    class Surroundings;

    void Level_OnLevelStateChanged(LevelState newState, LevelState oldState);
    void Level_OnRoundChanged(int round);
    void Level_OnExplode(const DamageInfo& explosion);

    EffectTables& Tables();
    void UpdateTank(Tank& tank, RoundActivationType activation);
    Surroundings ActOn(Tank& tank, RoundActivationType activation);
    static void Show(const Surroundings& around, bool isCovered, bool isUnderAcid);
    template <class IsReached>
    void SetOffMines(IsReached isReached);
    void RemoveExplodedMine();

    Ref<TerrainBase> terrain;  // that the tables belong to
    EffectTables tables;
};
