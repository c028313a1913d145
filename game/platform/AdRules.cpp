/*
 * Pure calculations and parsing for advertisements, with no state of their own: the caller
 * supplies even the random draw.
 */
#include "AdRules.h"

#include <numeric>
#include <sstream>

#include "ArrayExtention.h"
#include "CSVReader.h"

std::vector<AdType> OrderOfNetworks(std::vector<int32_t> weights, float draw) {
    constexpr size_t NETWORKS = 2;
    weights.resize(std::min(weights.size(), NETWORKS));
    const int64_t sum = std::accumulate(weights.begin(), weights.end(), int64_t{0});
    // Also catches an empty list, so weights[0] below exists.
    if (sum < 1) {
        return {};
    }
    size_t first = 0;
    // Weights 1 and 3 with draw 0.5: 2 is more than 1, so the second network comes first. With
    // draw 0.25 the first one stays.
    for (int64_t reached = weights[0]; first + 1 < weights.size() && draw * static_cast<double>(sum) > reached;) {
        reached += weights[++first];
    }
    std::vector<AdType> order{static_cast<AdType>(first)};
    for (size_t i = 0; i < weights.size(); ++i) {
        if (i != first) {
            order.push_back(static_cast<AdType>(i));
        }
    }
    return order;
}

std::optional<std::vector<int32_t>> ReadAdWeights(const std::string& text) {
    std::vector<int32_t> weights;
    for (const std::string& row : CSVReader::SplitCsvGridByRows(text)) {
        std::istringstream line(row);
        // Blanks after the number pass, but "3x" rejects the whole text.
        if (!(line >> weights.emplace_back()) || !(line >> std::ws).eof()) {
            return std::nullopt;
        }
    }
    return weights;
}

std::string AdCounter::EventAt(int32_t count) const {
    return Contains(milestones, count) ? event + std::to_string(count) : "";
}

float OfferwallRevenue(int gems, float keptShare, float gemsForDollar) {
    // 100 gems, a share of 50 percent and 100 gems for a dollar give 0.5.
    return gemsForDollar == 0 ? 0 : static_cast<float>(gems) * (1 - keptShare / 100) / gemsForDollar;
}
