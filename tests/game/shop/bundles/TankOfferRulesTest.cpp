/*
 * Asks TankOfferRules which tank to offer for a given history and how long an offer still runs.
 * The history, the times and what the shop has are passed in, so no world or storage is needed.
 */
#include "TankOfferRules.h"
#include "TankType.h"

#include <gtest/gtest.h>

static constexpr TankType A = TankType::Abrams, B = TankType::German, C = TankType::T34;

TEST(TankOfferRulesTest, TheFirstNewTankOfARunIsOfferedAndNoneTwice) {
    TankOfferRules rules;
    rules.noTankOfferTankTypes = {A};
    // Fields that a row leaves out keep their defaults, so a row shows just what decides it: 3
    // battles are enough and 2 are not, for example.
    const struct {
        const char* name;
        TankOfferHistory player;
        TankType tank;
    } cases[] = {
        {"the first one that may be offered", {.battles = 3, .playedTanks = {A, B, C}}, B},
        {"a newcomer", {.battles = 2, .playedTanks = {B}}, TankType::None},
        {"seen before", {.battles = 9, .playedTanks = {B, C}, .showedTanks = {B}}, C},
        {"one a run", {.battles = 9, .playedTanks = {B}, .wasAnyShowedInSession = true}, TankType::None},
        {"still to be seen",
         {.battles = 9, .playedTanks = {B}, .lastTank = C, .isLastAvailable = true, .wasAnyShowedInSession = true},
         C},
        {"no other one before the last is over",
         {.battles = 9, .playedTanks = {B}, .showedTanks = {C}, .lastTank = C, .isLastAvailable = true},
         TankType::None},
        {"nothing played", {.battles = 9}, TankType::None},
    };
    // In "still to be seen" the last offer is available and not among the shown ones, so it comes
    // although this run has had its offer.
    for (const auto& [name, player, tank] : cases) {
        EXPECT_EQ(rules.TankToShow(player, [](TankType) { return true; }), tank) << name;
    }
    EXPECT_EQ(rules.TankToShow({.battles = 3, .playedTanks = {B, C}}, [](TankType tank) { return tank == C; }), C)
        << "the shop has no bundle for the first one";
}

TEST(TankOfferRulesTest, NoClockMakesAnOfferLonger) {
    const TankOfferRules rules;
    const DateTime start(2026, 1, 1, 12);
    const auto minutesLeftAfter = [&](int minutes) {
        return rules.TimeLeft(start, start + TimeSpan::FromMinutes(minutes)).TotalMinutes();
    };
    // An offer lasts 30 minutes: 30 - 29 = 1, and after the end 0, not -1. A clock set back by an
    // hour also gives 0 rather than 90.
    EXPECT_EQ(minutesLeftAfter(0), 30);
    EXPECT_EQ(minutesLeftAfter(29), 1);
    EXPECT_EQ(minutesLeftAfter(31), 0);
    EXPECT_EQ(minutesLeftAfter(-60), 0);
}
