/*
 * Fixes the names at compile time, so that each text is spelled in one place. A constant and its
 * text don't always match, so search for both when tracing a property.
 */
#pragma once

// What the game's makers know of a player, by name.
struct UserPropertyKeys {
    // The text speaks of impressions, the constant of watching.
    static constexpr const char* VIDEO_WATCH_COUNT = "video_impressions_count";
    static constexpr const char* INTERSTITIAL_WATCH_COUNT = "interstitial_watch_count";
    static constexpr const char* TOTAL_SPEND_BUCKS = "total_spend_bucks";
    static constexpr const char* TOTAL_SPEND_GEMS = "total_spend_gems";
    static constexpr const char* TOTAL_SPEND_COINS = "total_spend_coins";
    static constexpr const char* TOTAL_MINUTES_IN_GAME = "total_minutes_in_game";
    static constexpr const char* SESSIONS_COUNT = "sessions_count";
    static constexpr const char* MATCHES_COUNT = "matches_count";
    static constexpr const char* CHEATERS = "cheaters";
    static constexpr const char* TOTAL_PURCHASES_COUNT = "total_purchases_count";
    static constexpr const char* DIAMOND_MEMBERSHIP_TYPE = "diamond_membership_type";
    // The text is just the one word, without the rest of the constant's name.
    static constexpr const char* PURCHASE_PREDICT_VALUE = "purchase";
};
