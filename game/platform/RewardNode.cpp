/*
 * Passes the publisher's successes on to the callbacks waiting in Constant, while owed goods are
 * just marked in CustomPrefs, "3" as "budan3".
 */
#include "RewardNode.h"

#include "Constant.h"
#include "CustomPrefs.h"

COMPONENT(RewardNode);

void RewardNode::Awake() { Owner().SurviveSceneChange(); }

// One answer for each request.
static void Answer(std::function<void()>& event) {
    // Emptied before the call, so that the callback can make a new request.
    if (const std::function<void()> callback = std::exchange(event, {})) {
        callback();
    }
}

void RewardNode::RewardSuccess() {
    Log::Info("RewardSuccess");
    Answer(Constant::Instance()->rewardEvent);
}

void RewardNode::buySuccess() {
    Log::Info("buySuccess");
    Answer(Constant::Instance()->orderEvent);
}

void RewardNode::budan(const std::string& sNum) {
    Log::Info("budan{}", sNum);
    CustomPrefs::SetInt("budan" + sNum, 1);
}
