#pragma once

#include "AchivementInfo.h"
#include "Saved.h"

// Something that players get better at over all their battles: so many steps make it complete. The social platform is
// told of each one, as long as it hasn't confirmed the last.
class AchievementBase {
public:
    AchievementBase(AchivementType type, std::string achievementID, int stepsCount)
        : currentType(type), achievementID(std::move(achievementID)), stepsCount(stepsCount) {}

    AchivementType CurrentType() const { return currentType; }
    const std::string& AchievementID() const { return achievementID; }
    float Progress() const { return CustomPrefs::GetFloat(achievementID + "_Progress"); }
    bool IsReached() const { return CustomPrefs::GetBool(achievementID + "_Completed"); }
    bool IsShown() const { return CustomPrefs::GetBool(achievementID + "_Shown"); }

    // Never goes down.
    void ChangeProgress(float value);
    // The platform knows that it is reached: its own message comes once on each device.
    void ForceShow();

private:
    void SetIsReached() { CustomPrefs::SetBool(achievementID + "_Completed", true); }
    void SetIsShown() { CustomPrefs::SetBool(achievementID + "_Shown", true); }

    AchivementType currentType;
    std::string achievementID;
    int stepsCount;
};
