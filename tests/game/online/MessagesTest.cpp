/*
 * Checks how answers in JSON become records when fields are missing, null or unknown.
 */
#include <gtest/gtest.h>

#include "FriendMessages.h"
#include "ShopMessages.h"

namespace {

// Unknown fields are skipped, and a null socialInfo leaves an empty record, so nested fields can
// be read without a check.
TEST(MessagesTest, WhatAnAnswerLacksOrAddsDoesNoHarm) {
    const MultiplayerUser user = *Json::Deserialize<MultiplayerUser>(
        R"({"_id":"7","socialInfo":null,"gems_KESTRA":5,"news":[1],"weapons":[{"type":"BigShot","level":3},null],)"
        R"("chests":[{"type":"Wood","kind":"TEMPORARY"}]})");
    EXPECT_EQ(user._id, "7");
    EXPECT_EQ(user.gems_KESTRA, 5);
    EXPECT_EQ(user.socialInfo.KESTRA.facebookId, "");
    EXPECT_EQ(user.weapons.at(0).level, 3);
    EXPECT_EQ(user.chests.at(0).type, "Wood");
}

// An empty state is there but without a match, so it isn't playing; null and a missing state both
// leave the optional empty.
TEST(MessagesTest, FriendsWithoutAStateAreOffline) {
    const auto friends = *Json::Deserialize<std::vector<StatusUserMessage>>(
        R"([{"_id":"1","state":{"match":"9"}},{"_id":"2","state":{}},{"_id":"3","state":null},{"_id":"4"}])");
    EXPECT_TRUE(friends[0].state->IsPlaying());
    EXPECT_FALSE(friends[1].state->IsPlaying());
    EXPECT_FALSE(friends[2].state);
    EXPECT_FALSE(friends[3].state);
}

TEST(MessagesTest, PartsOfASecondDoNotCount) {
    // Times come in milliseconds and are cut, not rounded: 999 gives 0 seconds.
    const ChestInfoMessage chest = *Json::Deserialize<ChestInfoMessage>(R"({"openTime":999,"adReductionTime":60000})");
    EXPECT_EQ(chest.OpenTimeInSeconds(), 0);
    EXPECT_EQ(chest.AdReductionTimeInSeconds(), 60);
}

}  // namespace
