/*
 * Checks which reminders are handed to the system's timers, and when. The command runner is
 * replaced by one that keeps the last command of each kind as text, so no timer is really started.
 * The tests set the clock, let the manager update directly or through the game's focus, and
 * compare the beginning and the end of the texts.
 */
#include "DayFixture.h"
#include "GameManager.h"
#include "KxNotificationManager.h"
#include "NotificationManager.h"

namespace {

DateTime At(int day, int hour, int minute = 0, int second = 0) {
    return {2024, 5, day, hour, minute, second, DateTime::Kind::Local};
}

class RemindersTest : public DayFixture {
protected:
    void SetUp() override {
        Clock::Set(At(1, 20));
        KxNotificationManager::run = [this](const KxNotificationManager::Words& command) {
            // The first word is the key and the rest is joined by bars. A command of one word, as
            // for stopping, therefore leaves an empty text.
            commands[command.front()] = fmt::format("{}", fmt::join(command.begin() + 1, command.end(), "|"));
        };
        reminders = SceneObject::Create("Reminders")->Add<NotificationManager>();
        reminders->dailyTexts = {"one", "two"};
        reminders->dailyGiftTexts = {"a gift", "b", "c"};
    }
    void TearDown() override {
        // The runner is static and the one from SetUp holds this fixture, so it must not outlive
        // the test.
        KxNotificationManager::run = [](const KxNotificationManager::Words&) {};
    }

    std::map<std::string, std::string> commands;  // the last one for each kind
    // These entries are created here and stay where they are in a map, so the references remain
    // valid as commands change. They have to be declared after it.
    std::string& daily = commands["artillery-Daily-notification"];
    std::string& gifts = commands["artillery-Daily-gift-ready"];
    NotificationManager* reminders = nullptr;
};

TEST_F(RemindersTest, TwoWeeksAreAnnouncedAtDecentHours) {
    const struct {
        DateTime gift;
        const char* first;
    } CASES[] = {
        {At(1, 8, 15), "--on-calendar=2024-05-03 10:00:00|"},
        {At(1, 15, 30, 42), "--on-calendar=2024-05-03 15:30:00|"},
    };
    for (const auto& [gift, first] : CASES) {
        progress->SetLastGiftDate(gift);
        reminders->UpdateNotifications();
        // From the second to the fifteenth of May are fourteen days.
        EXPECT_TRUE(daily.starts_with("--on-calendar=2024-05-02 13:45:00|")) << daily;
        EXPECT_TRUE(daily.ends_with("|--on-calendar=2024-05-15 13:45:00|notify-send|--|Artillery|one")) << daily;
        EXPECT_TRUE(gifts.starts_with(first)) << gifts;
        EXPECT_TRUE(gifts.ends_with("|a gift"));
    }
}

TEST_F(RemindersTest, EachDayHasTheNextText) {
    for (const char* const text : {"|two", "|one", "|two"}) {
        // The second focus on the same day must not move on to the next text.
        for (int i = 0; i < 2; ++i) {
            GameManager::OnGameFocus(true);
            EXPECT_TRUE(daily.ends_with(text)) << daily;
        }
        Clock::Set(Clock::Now() + TimeSpan::FromDays(1.5));
    }
}

// The date saved 3000 days ahead must not keep the reminders away until then.
TEST_F(RemindersTest, AClockThatWasAheadStopsNone) {
    Clock::Set(At(1, 20) + TimeSpan::FromDays(3000));
    GameManager::OnGameFocus(true);
    Clock::Set(At(1, 20));
    GameManager::OnGameFocus(true);
    EXPECT_TRUE(daily.starts_with("--on-calendar=2024-05-02 13:45:00|")) << daily;
}

TEST_F(RemindersTest, WhoeverWantsNoneHasNone) {
    reminders->EnableNotifications();
    EXPECT_NE(daily, "");
    reminders->DisableNotifications();
    // Neither an update nor a focus two days later may bring them back.
    reminders->UpdateNotifications();
    Clock::Set(Clock::Now() + TimeSpan::FromDays(2));
    GameManager::OnGameFocus(true);
    EXPECT_EQ(daily + gifts, "") << "the timers of before are stopped";
}

}  // namespace
