/*
 * Counts sessions and played minutes in saved values and reports milestones. RecordFirstLaunch has
 * to run before the first BeginSession, since it reads the session count that BeginSession raises.
 * BeginSession then checks the day's returns.
 */
#include "SessionRecords.h"

#include "AnalyticsManager.h"
#include "KxAppsflyerManager.h"
#include "UserPropertyKeys.h"

void SessionRecords::RecordFirstLaunch() {
    if (!CustomPrefs::HasKey("first_launch_time")) {
        SetFirstLaunchTime(Clock::Now());
    }
    // Decided once: only a player with no session counted yet gets retention events. Asked again
    // after the first session, the count would say no.
    if (!CustomPrefs::HasKey("is_need_send_retention_events")) {
        SetIsNeedSendRetentionEvents(TotalSessionsCount() <= 0);
    }
}

void SessionRecords::BeginSession() {
    SetTotalSessionsCount(TotalSessionsCount() + 1);
    AnalyticsManager::SetUserProperty(UserPropertyKeys::SESSIONS_COUNT, TotalSessionsCount());
    if (Contains({3, 10, 15, 20, 30}, TotalSessionsCount())) {
        KxAppsflyerManager::LogEvent("sessions_count_" + std::to_string(TotalSessionsCount()));
    }
    CheckRetentionEvents();
}

// Tells on which days after the first one a player comes back, and how often on the first.
void SessionRecords::CheckRetentionEvents() {
    static const char* const DAY_KEY = "day_for_current_day_return_count";
    static const char* const COUNT_KEY = "current_day_return_count";
    if (!IsNeedSendRetentionEvents()) {
        return;
    }
    // Full 24-hour spans since the first launch, not calendar days: 30 hours later is day 1.
    const int32_t today = std::max(static_cast<int32_t>((Clock::Now() - FirstLaunchTime()).TotalDays()), 0);
    // The day only moves forward. With day 5 stored and the clock back at day 3, returns go on
    // counting under day 5.
    if (CustomPrefs::GetInt(DAY_KEY) < today) {
        CustomPrefs::SetInt(DAY_KEY, today);
        CustomPrefs::SetInt(COUNT_KEY, 0);
    }
    const int32_t day = CustomPrefs::GetInt(DAY_KEY);
    const int32_t returns = CustomPrefs::GetInt(COUNT_KEY) + 1;
    CustomPrefs::SetInt(COUNT_KEY, returns);
    if (returns == 1 && Contains(AnalyticsKeys::RETENTION_DAYS_EVENT_NUMBERS, day)) {
        KxAppsflyerManager::LogEvent("retention_" + std::to_string(day));
    }
    if (Contains(AnalyticsKeys::RETURN_DAYS_EVENT_NUMBERS, day) &&
        Contains(AnalyticsKeys::RETURN_COUNT_EVENT_NUMBERS, returns)) {
        KxAppsflyerManager::LogEvent(fmt::format("return_{}_{}", day, returns));
    }
}

float SessionRecords::TotalGameMinutes() const {
    const TimeSpan stretch = startSessionTime ? Clock::Now() - *startSessionTime : TimeSpan();
    return SavedGameMinutes() + static_cast<float>(stretch.TotalMinutes());
}

void SessionRecords::StopClock() {
    // Saved before the start is cleared, because the total still needs it.
    SetSavedGameMinutes(TotalGameMinutes());
    startSessionTime.reset();
}
