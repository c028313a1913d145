/*
 * Keeps the player's chests, gifts and timer dates in CustomPrefs, so each getter reads what was
 * stored last. Chest counts have a key for each type, while purchased gold chests are counted
 * apart from the ones owned.
 */
#pragma once

#include "ChestsType.h"
#include "Event.h"
#include "PastDate.h"

// The player's chests and gifts, and the timers of those that cost nothing.
class ChestRecords {
public:
    static inline Event<> OnGoldChestCountChagned;

    int32_t GetChestsCountByType(ChestsType type) const { return CustomPrefs::GetInt(ChestKey(type)); }
    void SetChestsCountByType(ChestsType type, int32_t count) { CustomPrefs::SetInt(ChestKey(type), count); }
    // A negative count takes chests away: 3 and -1 leave 2.
    void AddChestsCountByType(ChestsType type, int32_t count) {
        SetChestsCountByType(type, GetChestsCountByType(type) + count);
    }

    SAVED(bool, IsFreeChestAdded, "free_chest_added", false)
    SAVED(int32_t, LastTimerChestNumber, "last_free_chest_number", 0)
    SAVED_PAST_DATE(LastTimerChestDate, "last_free_chest_date")
    SAVED(int32_t, VideoChestAvailabilityByAds, "is_timer_available_by_ads", 0)
    // Members see no videos.
    bool IsVideoChestThere() const {
        return VideoChestAvailabilityByAds() != 0 && !ProgressServices::isSubscriptionActive();
    }
    SAVED(bool, IsNeedShowVideoChest, "is_need_show_video_chest", false)
    SAVED(int32_t, NumberOfResultChest, "number_of_result_chests_purchased", 0)
    int32_t NumberOfGoldChestsPurchased() const { return CustomPrefs::GetInt(GOLD_CHESTS_KEY); }
    // Stores first, so that listeners read the new number. They are called even if it is the same
    // as before; adding gold chests by type doesn't call them.
    void SetNumberOfGoldChestsPurchased(int32_t value) {
        CustomPrefs::SetInt(GOLD_CHESTS_KEY, value);
        OnGoldChestCountChagned();
    }

    SAVED(bool, IsFirstGiftReceived, "first_gift_received", false)
    SAVED(int32_t, LastGiftStruct, "gift_struct", 0)
    SAVED(int32_t, LastGiftNumber, "last_gift_number", 0)
    SAVED_PAST_DATE(LastGiftDate, "last_gift_date")

private:
    static constexpr const char* GOLD_CHESTS_KEY = "number_of_gold_chests_purchased";

    // Gold becomes "Gold_chest"; reading and writing both build the key here, so they can't drift
    // apart.
    static std::string ChestKey(ChestsType type) { return std::string(EnumToText(type)) + "_chest"; }
};
