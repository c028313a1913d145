/*
 * Holds the records that KxSocialGPGS fills from JSON, and the enums that go with them. Describe
 * gives the fields of a record to the reader, and an achievement works out its progress from what
 * was read.
 */
#pragma once

#include "DateTime.h"
#include "Fields.h"

// What the phone's social platform tells of a player, as its JSON has it.

enum class KxAchievementState { Unlocked = 0, Revealed = 1, Hidden = 2 };
enum class KxAchievementType { Standart = 0, Incremental = 1 };

struct KxNativeAchievement {
    void Describe(Fields& fields) {
        FIELDS(id, name, description, xpValue, state, type, lastUpdatedTimestamp, currentSteps, totalSteps);
    }

    std::string id;
    std::string name;
    std::string description;
    int64_t xpValue = 0;
    KxAchievementState state = KxAchievementState::Unlocked;
    KxAchievementType type = KxAchievementType::Standart;
    int64_t lastUpdatedTimestamp = 0;  // milliseconds since 1970, of UTC
    int32_t currentSteps = 0;
    int32_t totalSteps = 0;

    bool IsCompleted() const { return state == KxAchievementState::Unlocked; }
    // An incremental achievement goes by its steps: 3 of 12 give 25, and a total of 0 gives 0
    // instead of a division by zero. The 100.0 comes first to keep the division from dropping the
    // fraction. Other kinds know only 0 and 100.
    double PercentCompleted() const {
        if (type == KxAchievementType::Incremental) {
            return totalSteps > 0 ? 100.0 * currentSteps / totalSteps : 0;
        }
        return IsCompleted() ? 100 : 0;
    }
};

// A place on a leaderboard.
struct KxNativeScore {
    void Describe(Fields& fields) { FIELDS(score, timestampMillis, displayScore, playerId, rank); }

    int64_t score = 0;
    int64_t timestampMillis = 0;
    std::string displayScore;
    std::string playerId;
    int64_t rank = 0;
};

struct KxUserProfileGPGS {
    std::string id;
    std::string userName;
};

// The numbers of these two enums are sent to the phone's library by LoadScores, so they can't be
// reordered freely.
enum class KxLeaderboardType { CurrentPlayer = 0, Centered = 1, Top = 2 };
enum class KxTimeScope { Today = 0, Week = 1, AllTime = 2 };
