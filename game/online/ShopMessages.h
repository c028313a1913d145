/*
 * Plain records for the chests, tanks and weapons on sale; each Describe names the fields that are
 * matched with the server's lists.
 */
#pragma once

#include "Json.h"
#include "TankType.h"
#include "WeaponType.h"

// What the game server sells, as its lists tell it.

struct ChestInfoMessage {
    void Describe(Fields& fields) { FIELDS(id, name, openTime, adReductionTime, costReduction, cards); }

    // Whole seconds only, the rest is dropped: 90,500 milliseconds give 90.
    int32_t OpenTimeInSeconds() const { return openTime / 1000; }
    int32_t AdReductionTimeInSeconds() const { return adReductionTime / 1000; }

    int32_t id = 0;
    std::string name;
    // As a 32-bit number this holds at most about 24.8 days.
    int32_t openTime = 0;         // milliseconds
    int32_t adReductionTime = 0;  // milliseconds
    int32_t costReduction = 0;
    std::vector<Value> cards;
};

struct TankCostMessage {
    void Describe(Fields& fields) { FIELDS(gems, coins); }

    int32_t gems = 0;
    int32_t coins = 0;
};

struct TankInfoMessage {
    void Describe(Fields& fields) { FIELDS(name, cost); }

    TankType name = TankType::None;
    TankCostMessage cost;
};

struct WeaponCostMessage {
    void Describe(Fields& fields) { FIELDS(gold, card); }

    int32_t gold = 0;
    int32_t card = 0;
};

struct WeaponLevelMessage {
    void Describe(Fields& fields) { FIELDS(cost); }

    WeaponCostMessage cost;
};

struct WeaponInfoMessage {
    void Describe(Fields& fields) { FIELDS(type, name, owner, level); }

    std::string type;
    // The enum value is in name here, while type is free text.
    WeaponType name = WeaponType::None;
    TankType owner = TankType::None;
    // The keys are texts, so "10" sorts before "2". Look a level up by its key and don't rely on
    // the order.
    std::map<std::string, WeaponLevelMessage> level;  // by its number
};
