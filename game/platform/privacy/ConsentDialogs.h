#pragma once

#include <functional>

// What the player is asked and told about personal data, in messages of the system. Views and answers are counted until
// the analytics may hear of them.
class ConsentDialogs {
public:
    static void AskForTerms(std::function<void()> onDetails, const std::function<void()>& onAccepted);
    static void AskForPersonalAds(const std::function<void(bool isAllowed)>& onChosen);
    static void TellOfDeletion();

    static void SendStartPopupsAnalytics();
};
