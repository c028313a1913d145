#pragma once

#include "ChestsType.h"
#include "GameState.h"
#include "Saved.h"
#include "SingletonComponent.h"

enum class FerrowNotificationType { Debug = 0, Daily = 1, DailyGift = 2 };

// Reminds players who stay away: of the game in the early afternoon, and of gifts at the hour of the last one. Each day
// has the next text of its list.
class NotificationManager : public SingletonComponent<NotificationManager> {
public:
    static constexpr const char* DEBUG_NOTIFICATION_KEY = "Debug notification...";
    static constexpr const char* DAILY_NOTIFICATION_KEY = "Daily notification";
    static constexpr const char* DAILY_GIFT_NOTIFICATION_KEY = "Daily gift ready";
    static constexpr int HOURS = 13, MINUTIES = 45;
    static constexpr int MIN_NOTIFICATION_HOUR = 10;  // nobody is woken
    static constexpr int DAYS = 14;

    void Describe(Fields& fields);

    std::vector<std::string> dailyTexts, dailyGiftTexts;

    bool IsNotificationsEnabled() const { return CustomPrefs::GetBool("Notification", true); }
    void SetIsNotificationsEnabled(bool value);
    void EnableNotifications() { SetIsNotificationsEnabled(true); }
    void DisableNotifications() { SetIsNotificationsEnabled(false); }
    // The next gift has another time.
    void UpdateNotifications();
    // The phone forgets all of that kind, or of that name.
    static void ClearAllNotification(FerrowNotificationType type);
    static void UnregisterLocalNotification(const std::string& key);

protected:
    void OnEnable() override;
    void Start() override { RecalculateNotifications(); }

private:
    SAVED(int32_t, DailyTextNumber, "notify_daily_text_number", 0)
    SAVED(int32_t, DailyGiftTextNumber, "notify_daily_gift_text_number", 0)
    SAVED(DateTime, LastUpdateDate, "notify_show_count", DateTime::Min())

    void RecalculateNotifications();
    void GameManager_OnGameFocus(bool hasFocus);
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void ChestAnimation_OnChestEnd(ChestsType type);
    void RouletteManager_OnMultipleChestsOpened();
    void AskForReminders();
};
