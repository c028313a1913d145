#pragma once

#include <map>
#include <unordered_map>

#include "ChestInfo.h"
#include "GUITank.h"
#include "GUIWeapon.h"
#include "Random.h"
#include "SingletonComponent.h"
#include "WeaponTiers.h"

// The weapons that belong to one tank, in the order in which screens list them.
struct TankWeaponsInfo {
    void Describe(Fields& fields);

    ::TankType TankType{};
    std::vector<WeaponType> weaponTypes;
};

// The catalogue: what tanks, weapons and chests there are, what they cost, and what belongs to what.
class ContentManager : public SingletonComponent<ContentManager>, public WeaponTiers {
public:
    static constexpr int SPECIAL_WEAPON_LEVEL = 6;  // of those that are only found in crates

    void Describe(Fields& fields);

    std::vector<GUITank> allTanks;                              // as screens show them
    std::map<WeaponPriority, WeaponRarityInfo> weaponRarities;  // for weapons that don't say otherwise
    std::vector<GUIWeapon> allWeapons;
    std::vector<ChestInfo> allChestsInfo;
    std::vector<TankWeaponsInfo> tankWeaponsInfos;
    std::vector<WeaponType> typeOnlyInGame;       // only found in crates
    std::vector<std::string> allTanksLevels;      // a sprite for each tank level from 0
    std::vector<std::string> allTournmaentIcons;  // sprites
    int32_t weaponCountWhenBoxFall = 0;           // a crate comes for a tank that has no more weapons than this

    // None for what isn't there.
    const GUITank* GetTankByType(TankType type) const;
    const GUIWeapon* GetWeaponByType(WeaponType type) const;
    const ChestInfo* GetChestByType(ChestsType type) const;
    const std::vector<WeaponType>& WeaponTypesForTankType(TankType type) const;
    TankType GetTankTypeByWeaponType(WeaponType type) const;
    int AverageWeaponLevelForTank(TankType type) const;

    bool IsAvailableTankForPlay(TankType type) const;
    bool IsEnoughCoinsForTank(int32_t coins) const;
    // The dearest tank that so many coins buy.
    TankType GetExpensiveTank(int32_t coins) const;

    // Tanks that fought in a tournament rest until it can be played again.
    void FillUsedInTournamentTanks(const std::vector<int>& tournamentNumbers);
    bool IsUsedInTournamentTank(TankType type) const;

    // At the levels of the player.
    static WeaponBar WeaponTypesFromWeaponBarInfos(const std::vector<WeaponType>& types, bool isRare);
    WeaponBar GetStartWeaponForTank(TankType type) const;
    // For crates: the tank's own weapons that it lacks, or one of the two special ones of this match.
    WeaponBar GetRegularWeaponForTank(TankType type, const WeaponBar& availableWeapons) const;
    WeaponBar GetNonRegularWeaponForTank(RandomGenerator& chances) const;
    // Draws those two.
    void PrepareMatch(RandomGenerator& chances);

protected:
    void Awake() override;

private:
    std::unordered_map<TankType, const GUITank*> allTanksDictionary;
    std::unordered_map<WeaponType, const GUIWeapon*> allTankWeaponsDictionary;
    std::vector<TankType> usedTanks;
    WeaponBar typeOnlyInGameForThisGame;
};
