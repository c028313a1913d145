/*
 * Keeps the progress of one achievement in CustomPrefs and reports it to the social platform.
 */
#include "AchievementBase.h"

#include "GameCenterManager.h"

void AchievementBase::ChangeProgress(float value) {
    if (value < Progress()) {
        return;
    }
    CustomPrefs::SetFloat(achievementID + "_Progress", value);
    // With 200 steps, a value of 30 gives 15 percent.
    const double percent = value * 100.0 / stepsCount;
    if (IsReached() || !GameCenterManager::isAuthenticated) {
        return;
    }
    // The answer may come later, so it works on a copy, which writes to the same keys because they
    // derive from the ID.
    const auto confirm = [achievement = *this, percent](bool isAccepted) mutable {
        if (isAccepted && percent > 100) {
            achievement.SetIsReached();
            achievement.SetIsShown();
        }
    };
    KxSocialGPGS::ReportProgress(achievementID, std::min(percent, 100.0), confirm);
}

void AchievementBase::ForceShow() {
    SetIsReached();
    if (IsShown()) {
        return;
    }
    KxSocialGPGS::ReportProgress(achievementID, 100, [achievement = *this](bool isAccepted) mutable {
        if (isAccepted) {
            achievement.SetIsShown();
        }
    });
}
