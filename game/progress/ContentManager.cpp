/*
 * Completes the catalogue on waking and answers questions about it. Awake fills in usual names and
 * rarity values, then indexes tanks and weapons by type and sorts the weapons into tiers; lookups
 * by type rely on that. Levels, cards and owned tanks come from ProgressManager, and
 * CharacterManager tells which weapons have a template. PrepareMatch must run before a match,
 * since crates take their special weapons from what it drew.
 */
#include "ContentManager.h"

#include "ArrayExtention.h"
#include "CharacterManager.h"
#include "ProgressManager.h"
#include "TankType.h"
#include "WeaponType.h"

COMPONENT(ContentManager);

static constexpr size_t SPECIAL_WEAPONS_OF_A_MATCH = 2;

void TankWeaponsInfo::Describe(Fields& fields) { FIELDS(TankType, weaponTypes); }

void ContentManager::Describe(Fields& fields) {
    FIELDS(allTanks, weaponRarities, allWeapons, allChestsInfo, tankWeaponsInfos, typeOnlyInGame, allTanksLevels,
           allTournmaentIcons, weaponCountWhenBoxFall);
}

// A value equal to the default of its type counts as absent, so an entry can't ask for an empty
// text on purpose.
template <class T>
static void SetIfAbsent(T& value, const T& usual) {
    if (value == T()) {
        value = usual;
    }
}

// The dictionaries point into allTanks and allWeapons. Once this has run, those lists must not
// grow, shrink or be reordered, or the pointers would lead to wrong or freed entries.
void ContentManager::Awake() {
    SingletonComponent::Awake();
    for (GUITank& tank : allTanks) {
        const std::string name(EnumToText(tank.type));
        SetIfAbsent(tank.tankName, "tank." + name);
        SetIfAbsent(tank.tankSpriteName, name);
        SetIfAbsent(tank.tankBackgroundSpriteName, name);
        SetIfAbsent(tank.tankBigIconSpriteName, name);
        // If a type is listed twice, the first entry stays the one that is found.
        allTanksDictionary.emplace(tank.type, &tank);
    }
    for (GUIWeapon& weapon : allWeapons) {
        const std::string name(EnumToText(weapon.type));
        SetIfAbsent(weapon.weaponName, "weapon." + name);
        SetIfAbsent(weapon.weaponIconName, name);
        // A rarity that isn't described gets an empty entry here, and the weapon then keeps its
        // own values.
        const WeaponRarityInfo& rarity = weaponRarities[weapon.priority];
        SetIfAbsent(weapon.enoughCardsForLevel, rarity.enoughCardsForLevel);
        SetIfAbsent(weapon.labelColor, rarity.labelColor);
        allTankWeaponsDictionary.emplace(weapon.type, &weapon);
        // Weapons from crates stay out of the tiers but can still be looked up by type.
        if (!Contains(typeOnlyInGame, weapon.type)) {
            std::vector<WeaponType>* const tiers[] = {&typeOne, &typeTwo, &typeThree};
            // The priority serves as the index, so its value must be 0, 1 or 2.
            tiers[static_cast<size_t>(weapon.priority)]->push_back(weapon.type);
        }
    }
}

const GUITank* ContentManager::GetTankByType(TankType type) const {
    const auto known = allTanksDictionary.find(type);
    return known == allTanksDictionary.end() ? nullptr : known->second;
}

const GUIWeapon* ContentManager::GetWeaponByType(WeaponType type) const {
    const auto known = allTankWeaponsDictionary.find(type);
    return known == allTankWeaponsDictionary.end() ? nullptr : known->second;
}

const ChestInfo* ContentManager::GetChestByType(ChestsType type) const {
    const auto chest = std::find_if(allChestsInfo.begin(), allChestsInfo.end(),
                                    [type](const ChestInfo& info) { return info.type == type; });
    return chest == allChestsInfo.end() ? nullptr : &*chest;
}

const std::vector<WeaponType>& ContentManager::WeaponTypesForTankType(TankType type) const {
    // Static, because a reference to it is returned and must outlive the call.
    static const std::vector<WeaponType> NONE;
    const auto info = std::find_if(tankWeaponsInfos.begin(), tankWeaponsInfos.end(),
                                   [type](const TankWeaponsInfo& one) { return one.TankType == type; });
    return info == tankWeaponsInfos.end() ? NONE : info->weaponTypes;
}

// If several tanks list the weapon, the first of them is taken.
TankType ContentManager::GetTankTypeByWeaponType(WeaponType type) const {
    const auto info = std::find_if(tankWeaponsInfos.begin(), tankWeaponsInfos.end(),
                                   [type](const TankWeaponsInfo& one) { return Contains(one.weaponTypes, type); });
    return info == tankWeaponsInfos.end() ? TankType::None : info->TankType;
}

int ContentManager::AverageWeaponLevelForTank(TankType type) const {
    const std::vector<WeaponType>& weapons = WeaponTypesForTankType(type);
    int sum = 0;
    for (const WeaponType weapon : weapons) {
        sum += ProgressManager::Instance()->GetWeaponLevel(weapon);
    }
    // Levels 3, 4 and 4 add up to 11, and 3.67 is rounded to 4. A tank without weapons gives 0 and
    // no division takes place.
    return weapons.empty() ? 0 : RoundToInt(static_cast<float>(sum) / static_cast<float>(weapons.size()));
}

bool ContentManager::IsAvailableTankForPlay(TankType type) const {
    return Contains(ProgressManager::Instance()->AvailableTanksForPlay(), type);
}

bool ContentManager::IsEnoughCoinsForTank(int32_t coins) const {
    return std::any_of(allTanks.begin(), allTanks.end(), [coins](const GUITank& tank) {
        return tank.CanBuyForCoins() && tank.priceCoins <= coins && !tank.Bought();
    });
}

// With 500 coins and unowned tanks at 300, 500 and 800, the one at 500 wins. Among equal prices
// the first in the catalogue stays, and a price of 0 is never chosen because the search starts
// there. None means that nothing fits.
TankType ContentManager::GetExpensiveTank(int32_t coins) const {
    TankType dearest = TankType::None;
    int32_t price = 0;
    for (const GUITank& tank : allTanks) {
        if (tank.CanBuyForCoins() && tank.priceCoins > price && tank.priceCoins <= coins && !tank.Bought()) {
            dearest = tank.type;
            price = tank.priceCoins;
        }
    }
    return dearest;
}

void ContentManager::FillUsedInTournamentTanks(const std::vector<int>& tournamentNumbers) {
    const ProgressManager& progress = *ProgressManager::Instance();
    // The list is built anew, so tanks of tournaments that are available again drop out, but only
    // when this is called. A tank may be in it twice, which doesn't matter to the lookup.
    usedTanks.clear();
    for (const int number : tournamentNumbers) {
        if (!progress.IsAvailableTournament(number)) {
            const std::vector<TankType> tanks = progress.GetUsedTank(number);
            usedTanks.insert(usedTanks.end(), tanks.begin(), tanks.end());
        }
    }
}

bool ContentManager::IsUsedInTournamentTank(TankType type) const { return Contains(usedTanks, type); }

// Each call makes new objects, so a change to one bar's weapons doesn't show on another bar.
WeaponBar ContentManager::WeaponTypesFromWeaponBarInfos(const std::vector<WeaponType>& types, bool isRare) {
    const ProgressManager& progress = *ProgressManager::Instance();
    WeaponBar bar;
    for (const WeaponType type : types) {
        auto weapon = std::make_shared<WeaponBarInfo>();
        weapon->type = type;
        weapon->isRare = isRare;
        weapon->level = progress.GetWeaponLevel(type);
        weapon->cards = progress.GetWeaponCardsCount(type);
        bar.push_back(std::move(weapon));
    }
    return bar;
}

// Takes the list by value: the weapons are erased from a copy and the catalogue keeps them.
static std::vector<WeaponType> WithTemplate(std::vector<WeaponType> weapons) {
    std::erase_if(weapons, [](WeaponType type) { return !CharacterManager::Instance()->HasWeapon(type); });
    return weapons;
}

// The first tank lends its weapons for those that have no template yet.
WeaponBar ContentManager::GetStartWeaponForTank(TankType type) const {
    const std::vector<WeaponType>& own = WeaponTypesForTankType(type);
    // This also protects front() below: if the tank has weapons, there is at least one entry in
    // tankWeaponsInfos.
    if (own.empty()) {
        return {};
    }
    std::vector<WeaponType> weapons;
    for (const std::vector<WeaponType>* const types : {&own, &tankWeaponsInfos.front().weaponTypes}) {
        for (const WeaponType weapon : *types) {
            // The bar gets no longer than the tank's own list. If two of five own weapons lack a
            // template, the three others come first and then up to two from the first tank that
            // aren't on the bar yet. It stays shorter when the first tank can't fill it, or is the
            // tank itself.
            if (weapons.size() < own.size() && !Contains(weapons, weapon) &&
                CharacterManager::Instance()->HasWeapon(weapon)) {
                weapons.push_back(weapon);
            }
        }
    }
    return WeaponTypesFromWeaponBarInfos(weapons, true);
}

// Starts from the same bar as the tank does, so borrowed weapons can come in a crate too. The
// result is empty when the tank has them all.
WeaponBar ContentManager::GetRegularWeaponForTank(TankType type, const WeaponBar& availableWeapons) const {
    WeaponBar bar = GetStartWeaponForTank(type);
    std::erase_if(bar, [&](const auto& own) { return FindOnBar(availableWeapons, own->type) != nullptr; });
    return bar;
}

WeaponBar ContentManager::GetNonRegularWeaponForTank(RandomGenerator& chances) const {
    const std::shared_ptr<WeaponBarInfo> drawn = RandomObject(typeOnlyInGameForThisGame, chances);
    // Nothing is drawn if PrepareMatch hasn't run or found no weapon with a template.
    if (!drawn) {
        return {};
    }
    // Each tank counts its own shots.
    const auto weapon = std::make_shared<WeaponBarInfo>(*drawn);
    // Set on the copy, so the weapons drawn for the match stay as they were; the player's own
    // level plays no part.
    weapon->level = SPECIAL_WEAPON_LEVEL;
    return {weapon};
}

void ContentManager::PrepareMatch(RandomGenerator& chances) {
    // Without this the weapons of the last match would remain in the draw.
    typeOnlyInGameForThisGame.clear();
    std::vector<WeaponType> left = WithTemplate(typeOnlyInGame);
    // Borrowing starts only when no special weapon has a template. A single one that has is enough
    // to prevent it, and the match then makes do with that one.
    if (left.empty() && !tankWeaponsInfos.empty()) {
        left = WithTemplate(tankWeaponsInfos.front().weaponTypes);  // lent here as well
    }
    for (const WeaponType type : GetUniqueWeaponTypes(left, SPECIAL_WEAPONS_OF_A_MATCH, chances)) {
        typeOnlyInGameForThisGame.push_back(std::make_shared<WeaponBarInfo>(type));
    }
}
