/*
 * Holds the achievements by kind, and passes new values on to them. Read has to come first, since
 * the other methods find nothing to work on in an empty map.
 */
#include "Achievements.h"

#include "CSVReader.h"
#include "GameCenterManager.h"
#include "Log.h"
#include "StringExtension.h"

void Achievements::Read(const std::string& table) {
    for (const std::vector<std::string>& row : CSVReader::SplitCsvGrid(table)) {
        // More than three cells are needed because row[3] is read below.
        const std::optional<int> type = row.size() > 3 ? NumberFromText<int>(row[0]) : std::nullopt;
        const std::optional<int> steps = type ? NumberFromText<int>(row[2]) : std::nullopt;
        if (steps) {
            const auto kind = static_cast<AchivementType>(*type);
            // An entry that exists stays as it is, so reading the table again is harmless, and of
            // two rows for one kind the first counts.
            all.emplace(kind, AchievementBase(kind, row[3], *steps));
        }
    }
}

void Achievements::Synchronize(const std::vector<std::string>& reachedIds) {
    for (auto& [type, achievement] : all) {
        if (Contains(reachedIds, achievement.AchievementID())) {
            achievement.ForceShow();
        }
    }
}

const AchievementBase* Achievements::Find(AchivementType type) const {
    const auto found = all.find(type);
    return found == all.end() ? nullptr : &found->second;
}

void Achievements::Add(AchivementType type, float value) {
    const AchievementBase* const achievement = Find(type);
    // For a stored 7, adding 1 passes on 8. A kind without an entry goes on to Change too, which
    // logs it.
    Change(type, (achievement ? achievement->Progress() : 0) + value);
}

void Achievements::Change(AchivementType type, float value) {
    const auto found = all.find(type);
    if (found == all.end()) {
        Log::Warning("Can't find achievement '{}'!", EnumToText(type));
        return;
    }
    // Compared before ChangeProgress, which stores the value and would make the two equal.
    const bool isMore = value > found->second.Progress();
    found->second.ChangeProgress(value);
    if (isMore && type == AchivementType::BattleMaster && GameCenterManager::isAuthenticated) {
        KxSocialGPGS::ReportScore(static_cast<int64_t>(value), GameCenterManager::LEADERBOARD_ID, [](bool) {});
    }
}
