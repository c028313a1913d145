#include "DayFixture.h"
#include "GiftManager.h"

namespace {

const DateTime NOON{2024, 5, 1, 12, 0, 0, DateTime::Kind::Utc};

// A calendar of coins, gems and a chest.
class GiftsTest : public DayFixture {
protected:
    void Run() {
        StartWorld();
        gifts = SceneObject::Create("Gifts")->Add<GiftManager>();
        SequenceFields& calendar = gifts->giftSequence.emplace_back();
        for (const GiftType type : {GiftType::Coins, GiftType::Gems, GiftType::Chest}) {
            calendar.info.emplace_back().giftType = type;
            calendar.info.back().rewardValue = 100;
        }
        Frame();
    }

    GiftManager* gifts = nullptr;
};

TEST_F(GiftsTest, OneComesADayAndTheFirstAfterSixHours) {
    const struct {
        double hour;
        bool isThere;
        int coins, gems, next;
    } CASES[] = {
        {5.9, false, 0, 0, 0},      {6, true, 100, 0, 1},        {6, false, 100, 0, 1},
        {29.9, false, 100, 0, 1},   {31, true, 100, 100, 2},     {7, false, 100, 100, 2},  // the clock was put back
        {54.9, false, 100, 100, 2}, {60, true, 200, 100, 0},      // no weapon could use what the chest holds
        {500, true, 300, 100, 1},   {500.1, false, 300, 100, 1},  // it waited for the player, alone
        {100, false, 300, 100, 1},  {124, true, 300, 200, 2},     // the clock had been wrong by many days
    };
    Clock::Set(NOON);
    Run();
    for (const auto& one : CASES) {
        SCOPED_TRACE(one.hour);
        Clock::Set(NOON + TimeSpan::FromHours(one.hour));
        Run();
        EXPECT_EQ(gifts->IsGiftAvailable(), one.isThere);
        EXPECT_EQ(gifts->ClaimGift(), one.isThere);
        EXPECT_EQ(progress->Coins(), one.coins);
        EXPECT_EQ(progress->Gems(), one.gems);
        EXPECT_EQ(gifts->CurrentGiftNumber(), one.next);
    }
}

}  // namespace
