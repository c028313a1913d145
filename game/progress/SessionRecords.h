#pragma once

#include "Saved.h"

// How often and how long the player has played, and what advertisers hear of it.
class SessionRecords {
public:
    SAVED(int32_t, TotalSessionsCount, "total_sessions_count", 0)
    SAVED(DateTime, FirstLaunchTime, "first_launch_time", Clock::Now())
    SAVED(bool, IsNeedSendRetentionEvents, "is_need_send_retention_events", false)
    SAVED(DateTime, LastSession, "last_register_session", DateTime::Min())  // the end of the last match
    void RecordFirstLaunch();

    // Without the time in which the game was paused.
    float TotalGameMinutes() const;
    SAVED(float, SavedGameMinutes, "Spent_Minutes_InGame", 0)

protected:
    void BeginSession();
    void CheckRetentionEvents();

    void StartClock() { startSessionTime = Clock::Now(); }
    void StopClock();

private:
    std::optional<DateTime> startSessionTime;  // none while the game is paused
};
