#pragma once

#include <functional>
#include <optional>

#include "KxSocialRecords.h"

// The player, as the social platform knows him.
struct KxLocalUserGPGS : KxUserProfileGPGS {
    using Answer = std::function<void(bool isSignedIn)>;

    std::vector<std::string> friendIds;
    std::function<void(const Answer&)> Authenticate;

    // None on a desktop: nobody signs in there. A platform that has one sets it before the game starts.
    static std::optional<KxLocalUserGPGS>& Instance() {
        static std::optional<KxLocalUserGPGS> instance;
        return instance;
    }
};
