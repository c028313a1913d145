/*
 * Checks videos, payments and questions to the publisher, in test mode and with a recorded
 * activity. Requests go out through Constant::activity, which notes the method and returns the
 * prepared answer. Rewards come back separately, through the methods of RewardNode.
 */
#include <gtest/gtest.h>

#include "Constant.h"
#include "GameManager.h"
#include "RewardNode.h"
#include "SceneObject.h"

class PublisherTest : public testing::Test {
protected:
    void SetUp() override {
        Constant::activity = [this](const std::string& method, const std::vector<NativeValue>&) {
            asked.push_back(method);
            return answer;
        };
    }
    // The function holds a pointer to the fixture, so it must not outlive the test.
    void TearDown() override { Constant::activity = nullptr; }

    World world;
    RewardNode& node = *SceneObject::Create("RewardNode")->Add<RewardNode>();
    std::vector<std::string> asked;
    NativeValue answer;
};

TEST_F(PublisherTest, InTestModeNobodyIsAsked) {
    int rewards = 0;
    Constant::openVideo([&] { ++rewards; });
    Constant::pay(3, [&] { ++rewards; });
    EXPECT_EQ(rewards, 2);
    EXPECT_EQ(Constant::getChannel(), "none");
    EXPECT_EQ(Constant::getAge(), 18);
    bool hasLeft = false;
    GameManager::services.leave = [&] { hasLeft = true; };
    Constant::exit();
    // Replaced before the test ends, because the lambda refers to the local hasLeft.
    GameManager::services.leave = [] {};
    EXPECT_TRUE(hasLeft);
    EXPECT_TRUE(asked.empty());
}

TEST_F(PublisherTest, OnlyTheLatestVideoIsRewardedAndOnce) {
    Constant::Instance()->isTest = false;
    std::string rewards;
    // Nobody has asked for a video yet, so this success rewards nothing.
    node.RewardSuccess();
    Constant::openVideo([&] { rewards += "first "; });
    Constant::pay(1, [&] { rewards += "goods "; });
    // Takes the place of the first video's callback. The payment in between is kept apart and
    // still waits for buySuccess.
    Constant::openVideo([&] { rewards += "second "; });
    EXPECT_EQ(rewards, "");
    node.RewardSuccess();
    node.RewardSuccess();
    EXPECT_EQ(rewards, "second ");
    node.buySuccess();
    EXPECT_EQ(rewards, "second goods ");
    EXPECT_EQ(asked, (std::vector<std::string>{"openVideo", "pay", "openVideo"}));
}

TEST_F(PublisherTest, TheLastAnswerHoldsWhereNobodyAnswers) {
    Constant::Instance()->isTest = false;
    answer = std::string("oppo");
    EXPECT_EQ(Constant::getChannel(), "oppo");
    EXPECT_EQ(Constant::getAge(), 8) << "a text is no age";
    Constant::activity = nullptr;
    // With nobody to ask, the channel received earlier is given again.
    EXPECT_EQ(Constant::getChannel(), "oppo");
}
