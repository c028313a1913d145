#pragma once

#include <map>

#include "AchievementBase.h"

// All achievements, as the designers' table lists them.
class Achievements {
public:
    // From rows of a kind's number, a remark, the steps, and the name at the social platform. Others are skipped.
    void Read(const std::string& table);
    // Those that the player has reached elsewhere.
    void Synchronize(const std::vector<std::string>& reachedIds);

    // Does nothing, and says so, for what the table lacks.
    void Change(AchivementType type, float value);
    void Add(AchivementType type, float value);

    const AchievementBase* Find(AchivementType type) const;

private:
    std::map<AchivementType, AchievementBase> all;
};
