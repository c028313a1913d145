#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// Where achievements and scores are shown to friends. A desktop has no such place; a platform that has one hands its
// functions over once the player is signed in.
struct SocialPlatform {
    using Answer = std::function<void(bool isAccepted)>;

    static inline bool isAuthenticated = false;
    static inline std::string userId;
    static inline std::vector<std::string> friendIds;
    static inline std::function<void(const std::string& achievement, double percent, const Answer&)> reportProgress;
    static inline std::function<void(int64_t score, const std::string& leaderboard, const Answer&)> reportScore;
};
