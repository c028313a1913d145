#pragma once

#include <functional>

#include "KxSocialRecords.h"

// Where achievements and scores are shown to friends, on a phone. An answer without a phone never comes.
class KxSocialGPGS {
public:
    using Answer = std::function<void(bool isSuccessful)>;
    template <class Record>
    using ListAnswer = std::function<void(const std::vector<Record>& records)>;  // empty when there is nothing

    static void Activate();

    // Only complete ones: 100.
    static void ReportProgress(const std::string& achievementId, double progress, const Answer& callback);
    static void LoadAchievements(const ListAnswer<KxNativeAchievement>& callback);

    static void ReportScore(int64_t score, const std::string& leaderboardId, const Answer& callback);
    static void LoadScores(const std::string& leaderboardId, KxLeaderboardType type, KxTimeScope timeScope,
                           int32_t rowCount, const ListAnswer<KxNativeScore>& callback);
    static void ShowLeaderboardUI();

    // Of other players. A platform that knows them hands its function over before the game starts.
    static inline std::function<void(const std::string& id, const std::function<void(const std::string&)>& callback)>
        loadUserName = [](const std::string&, const auto& callback) { callback(""); };
};
