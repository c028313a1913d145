#pragma once

#include "ChestsType.h"
#include "RouletteReward.h"

// A reward on its way to the player. The same record passes from the wheel, or from the shop of cards, to the popup
// that hands it over.
struct RewardRequest : RouletteReward {
    void Describe(Fields& fields) {
        RouletteReward::Describe(fields);
        FIELDS(number, source, chest);
    }

    enum class Source { Roulette = 0, ResultChest = 1, CardShop = 2 };

    int32_t number = 0;  // given by OwedRewards
    Source source = Source::Roulette;
    ChestsType chest = ChestsType::None;  // taken from the player's stock in return

    Vector3 startPosition{0.0f};  // where its card comes from, in the world
};
