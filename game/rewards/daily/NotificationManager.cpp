/*
 * Plans the phone's reminders and picks the moments to ask the player about them. At the start and
 * on each return to the game, RecalculateNotifications moves on to the next texts if a day has
 * passed, then has UpdateNotifications plan both series anew. Changes that can't wait, such as a
 * claimed gift, call UpdateNotifications directly and keep the texts. Apart from that, leaving the
 * gift screen and opening certain chests lead to AskForReminders.
 */
#include "NotificationManager.h"

#include "ChestAnimation.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "KxNotificationManager.h"
#include "LocalisationManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"
#include "Scheduler.h"

COMPONENT(NotificationManager);

static const char* const TITLE = "Artillery";
static constexpr float QUESTION_DELAY = 0.5f;  // behind the curtain

void NotificationManager::Describe(Fields& fields) { FIELDS(dailyTexts, dailyGiftTexts); }

void NotificationManager::OnEnable() {
    Listen(GameManager::OnGameFocus, &NotificationManager::GameManager_OnGameFocus);
    Listen(GameManager::OnGameStateChanged, &NotificationManager::GameManager_OnGameStateChanged);
    Listen(ChestAnimation::OnChestEnd, &NotificationManager::ChestAnimation_OnChestEnd);
    Listen(RouletteManager::OnMultipleChestsOpened, &NotificationManager::RouletteManager_OnMultipleChestsOpened);
}

void NotificationManager::SetIsNotificationsEnabled(bool value) {
    // Saved first, because UpdateNotifications reads it and would otherwise still see the old
    // choice.
    CustomPrefs::SetBool("Notification", value);
    if (value) {
        UpdateNotifications();
        return;
    }
    SetLastUpdateDate(Clock::Now());
    ClearAllNotification(FerrowNotificationType::Daily);
    ClearAllNotification(FerrowNotificationType::DailyGift);
}

void NotificationManager::ClearAllNotification(FerrowNotificationType type) {
    // The order follows the values of FerrowNotificationType, which serve as the index. A new type
    // needs its key in the same place.
    static constexpr std::array KEYS = {DEBUG_NOTIFICATION_KEY, DAILY_NOTIFICATION_KEY, DAILY_GIFT_NOTIFICATION_KEY};
    UnregisterLocalNotification(KEYS.at(static_cast<size_t>(type)));
}

void NotificationManager::UnregisterLocalNotification(const std::string& key) {
    if (!key.empty()) {
        KxNotificationManager::CancelAllLocalNotification(key);
    }
}

static DateTime OnDay(const DateTime& date, int hour, int minute) {
    return {date.Year(), date.Month(), date.Day(), hour, minute, 0, DateTime::Kind::Local};
}

// On each of the days after the first one.
static void Schedule(const char* key, const std::vector<std::string>& texts, int32_t number, DateTime first) {
    std::vector<DateTime> dates;
    // With a first date on the 1st, this runs from the 2nd to the 15th.
    for (int day = 1; day <= NotificationManager::DAYS; ++day) {
        const DateTime date = first + TimeSpan::FromDays(day);
        // The first date may lie well back when a gift has waited for long, so days already gone
        // are left out.
        if (date > Clock::Now()) {
            dates.push_back(date);
        }
    }
    // Also keeps the modulo below from dividing by zero.
    if (!texts.empty()) {
        // One text serves all the dates of a plan; the next one comes when
        // RecalculateNotifications runs again. The modulo keeps a saved number valid after the
        // list has become shorter.
        const std::string& text = texts[static_cast<size_t>(number) % texts.size()];
        KxNotificationManager::ScheduleLocalNotification(key, TITLE, LocalisationManager::LocalizedStringOrSource(text),
                                                         dates);
    }
}

void NotificationManager::UpdateNotifications() {
    if (!IsNotificationsEnabled()) {
        return;
    }
    const DateTime gift = ProgressManager::Instance()->LastGiftDate() + TimeSpan::FromDays(1);
    // A gift due at 03:20 is announced at 10:00 of the same day, one due at 22:40 at 22:40.
    const bool isNight = gift.Hour() < MIN_NOTIFICATION_HOUR;
    Schedule(DAILY_GIFT_NOTIFICATION_KEY, dailyGiftTexts, DailyGiftTextNumber(),
             isNight ? OnDay(gift, MIN_NOTIFICATION_HOUR, 0) : OnDay(gift, gift.Hour(), gift.Minute()));
    Schedule(DAILY_NOTIFICATION_KEY, dailyTexts, DailyTextNumber(), OnDay(Clock::Now(), HOURS, MINUTIES));
}

// A date that lies ahead comes from a clock that was wrong.
void NotificationManager::RecalculateNotifications() {
    // Before the first update the saved date is DateTime::Min, so the age is huge and the plan is
    // made at once.
    const TimeSpan age = Clock::Now() - LastUpdateDate();
    if (age >= TimeSpan() && age < TimeSpan::FromDays(1)) {
        return;
    }
    const CustomPrefs::Together together;
    SetLastUpdateDate(Clock::Now());
    // Wraps at the end of the list: with three texts, 2 is followed by 0. An empty list stays at 0
    // and isn't divided by.
    const auto next = [](int32_t number, const auto& texts) {
        return texts.empty() ? 0 : (number + 1) % static_cast<int32_t>(texts.size());
    };
    SetDailyTextNumber(next(DailyTextNumber(), dailyTexts));
    SetDailyGiftTextNumber(next(DailyGiftTextNumber(), dailyGiftTexts));
    // Comes last, since it reads the new text numbers. The numbers move on even with reminders
    // switched off, because that check is made in there.
    UpdateNotifications();
}

void NotificationManager::GameManager_OnGameFocus(bool hasFocus) {
    if (hasFocus) {
        RecalculateNotifications();
    }
}

// Somebody who has just got a gift may want to hear of the next one. The question comes until it is answered.
void NotificationManager::AskForReminders() {
    // Stays raised even if the popup below can't be shown, so ProposalManager can still report the
    // question as due.
    ProposalManager::Instance()->IsNotificationPopupNeedShow = true;
    if (!ProgressManager::Instance()->IsNotificationsPurchased()) {
        Scheduler::CallMethodWithDelay(
            this,
            [] {
                // Looked up after the delay and not before it, as another popup may have opened
                // meanwhile; the question then gives way.
                if (!GUIManager::ActivePopup()) {
                    GUIManager::ShowPopup(PopupType::Notifications);
                }
            },
            QUESTION_DELAY);
    }
}

void NotificationManager::GameManager_OnGameStateChanged(GameState previous, GameState state) {
    if (previous == GameState::Gift && state == GameState::Menu) {
        AskForReminders();
    }
}

void NotificationManager::ChestAnimation_OnChestEnd(ChestsType type) {
    if (type == ChestsType::Silver) {  // the free one
        AskForReminders();
    }
}

// The second one after a battle is the first that leads to the menu.
void NotificationManager::RouletteManager_OnMultipleChestsOpened() {
    constexpr int SECOND = 2;
    // Compared for equality, so the third chest and later ones don't ask again.
    if (RouletteManager::Instance()->ChestType() == RouletteChestType::Ad &&
        ProgressManager::Instance()->NumberOfResultChest() == SECOND) {
        AskForReminders();
    }
}
