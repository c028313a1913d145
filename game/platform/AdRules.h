#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// The networks that show advertisements.
enum class AdType { SuperSonic = 0, AppLovin = 1 };
// Those of them that have an offer wall.
enum class OfferwallType { Tapjoy = 0, Ironsource = 1 };

// The order in which the networks are asked. Each has the weight at its own place; the draw, from 0 to 1, chooses the
// first one. Empty when the weights add up to nothing.
std::vector<AdType> OrderOfNetworks(std::vector<int32_t> weights, float draw);

// One weight a line; none at all when any line isn't a number.
std::optional<std::vector<int32_t>> ReadAdWeights(const std::string& text);

// A count of advertisements, and the numbers at which the makers hear of it.
struct AdCounter {
    const char* key;
    const char* event;
    std::vector<int32_t> milestones;

    // Empty for all other numbers.
    std::string EventAt(int32_t count) const;
};

// In dollars: what the offer wall pays for gems, less the share that it keeps (in percent). 0 while the number of gems
// that a dollar buys is unknown.
float OfferwallRevenue(int gems, float keptShare, float gemsForDollar);
