/*
 * Picks the placeholder by a switch; a value that matches no case is logged as its number.
 */
#include "GradleBuldSettings.h"

std::string GradleBuldSettings::GetTagByType(AndroidGradleTagType type) {
    switch (type) {
        case AndroidGradleTagType::Dependencies:
            return "**DEPENDENCIES**";
        case AndroidGradleTagType::Repositories:
            return "**REPOSITORIES**";
    }
    Log::Error("Tag {} not found", static_cast<int>(type));
    return {};
}
