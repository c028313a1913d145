#include "AchievementBase.h"

#include "SocialPlatform.h"

void AchievementBase::ChangeProgress(float value) {
    if (value < Progress()) {
        return;
    }
    CustomPrefs::SetFloat(achievementID + "_Progress", value);
    const double percent = value * 100.0 / stepsCount;
    if (IsReached() || !SocialPlatform::isAuthenticated) {
        return;
    }
    SocialPlatform::reportProgress(achievementID, percent, [achievement = *this, percent](bool isAccepted) mutable {
        if (isAccepted && percent > 100) {
            achievement.SetIsReached();
            achievement.SetIsShown();
        }
    });
}

void AchievementBase::ForceShow() {
    SetIsReached();
    if (IsShown()) {
        return;
    }
    SocialPlatform::reportProgress(achievementID, 100, [achievement = *this](bool isAccepted) mutable {
        if (isAccepted) {
            achievement.SetIsShown();
        }
    });
}
