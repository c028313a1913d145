#pragma once

#include "Saved.h"

// What the player has seen and claimed of the day's missions, and when they were drawn.
class MissionRecords {
public:
    SAVED(DateTime, LastMissionGenerateDateTime, "daily_mission_generate", DateTime::Min())
    SAVED(bool, DailyMissionPopupShouldView, "daily_mission_should_view", false)
    SAVED(bool, IsClaimedChest, "daily_mission_chest_claim", false)
    bool IsClaimedMission(int cell) const { return CustomPrefs::GetBool(ClaimKey(cell)); }
    void SetClaimedMission(bool value, int cell) { CustomPrefs::SetBool(ClaimKey(cell), value); }

private:
    static std::string ClaimKey(int cell) { return fmt::format("daily_mission_claim_{}", cell); }
};
