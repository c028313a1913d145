/*
 * Keeps the texts for events, parameters and remote settings in one place, so that callers and
 * records agree letter for letter. The outer struct holds event names by theme, ParametersKeys the
 * parameter names and many of their values, Marketing the names meant for advertising services,
 * and RemoteSettingsKeys the settings. Nothing here changes while the game runs: the texts are
 * compile-time constants, and the number lists are built once and shared. A constant and its text
 * may differ in wording, so go by the text when matching records.
 */
#pragma once

#include <vector>

// The names by which the game's makers know what happens in it: events, their parameters, and what those may say.
// Services have kept records under these names, so they stay as they are, misspelt ones too.
struct AnalyticsKeys {
    // Days after the first launch on which a return counts, and the return to count on the first of them.
    static inline const std::vector<int> RETENTION_DAYS_EVENT_NUMBERS = {2, 3};
    // Inline, so that all files which include this header share one list instead of each holding
    // its own.
    static inline const std::vector<int> RETURN_DAYS_EVENT_NUMBERS = {1};
    static inline const std::vector<int> RETURN_COUNT_EVENT_NUMBERS = {5};

    // How often players come.
    static constexpr const char* SESSION_COUNT_3 = "sessions_count_3";
    // The plural sessions_count_ belongs to these fixed names. Marketing::SESSION_COUNT starts
    // with the singular, so adding 10 to it gives session_count_10, which is a different text from
    // sessions_count_10.
    static constexpr const char* SESSION_COUNT_10 = "sessions_count_10";
    static constexpr const char* SESSION_COUNT_15 = "sessions_count_15";
    static constexpr const char* SESSION_COUNT_20 = "sessions_count_20";
    static constexpr const char* SESSION_COUNT_30 = "sessions_count_30";
    static constexpr const char* SESSION_START_INTERNET = "session_start_internet";
    static constexpr const char* SESSION_START_NOINTERNET = "session_start_nointernet";

    // Advertisements.
    static constexpr const char* VIDEO_TIME = "video_time";
    static constexpr const char* VIDEO_REQUEST = "video_request";
    // OnVideoShow sends this to the analytics with the placement and to Tenjin without it,
    // whichever network the video comes from.
    static constexpr const char* VIDEO_SHOW = "video_show";
    static constexpr const char* VIDEO_CLICK = "video_click";
    static constexpr const char* INTERSTITIAL_REQUEST = "interstitial_request";
    static constexpr const char* INTERSTITIAL_TIME = "interstitial_time";
    // OnInterstitialShow sends this to Tenjin, while the analytics get the name that belongs to
    // the network, from the group below.
    static constexpr const char* INTERSTITIAL_SHOW = "interstitial_show";
    static constexpr const char* INTERSTITIAL_CLICK = "interstitial_click";
    static constexpr const char* BANNER_CLICK = "banner_click";
    // The order of the words depends on the network: ironsource_video_show, but
    // video_applovin_show. One pattern of network and kind cannot produce both, so EVENTS in
    // AdvertisingReports.cpp lists the names whole.
    static constexpr const char* VIDEO_IRONSOURCE_SHOW = "ironsource_video_show";
    static constexpr const char* INTERSTITIAL_IRONSOURCE_SHOW = "ironsource_interstitial_show";
    static constexpr const char* VIDEO_APPLOVIN_SHOW = "video_applovin_show";
    static constexpr const char* INTERSTITIAL_APPLOVIN_SHOW = "interstitial_applovin_show";
    // Goes to AppsFlyer with the revenue of a banner load. The two texts that follow look alike
    // but are names of their own: admob_load_ad and banner_load.
    static constexpr const char* AF_ADMOB_LOAD_AD = "af_admob_load";
    static constexpr const char* TJ_ADMOB_LOAD_AD = "admob_load_ad";
    static constexpr const char* BANNER_LOAD = "banner_load";

    // Purchases, memberships and the offer wall.
    static constexpr const char* PURCHASE_FIRST = "purchase_first";
    // Ordinals are words here, whereas Marketing::PURCHASE_COUNT is made for a number: with 2 it
    // gives purchase_count_2, not purchase_second.
    static constexpr const char* PURCHASE_SECOND = "purchase_second";
    static constexpr const char* PURCHASE_THIRD = "purchase_third";
    // The start and vidoror groups have all four endings: show, try, done and skip. The button
    // group has no skip, and restoring has just try and done, so code that goes through the
    // endings cannot treat the groups alike.
    static constexpr const char* SUBSCRIPTION_START_SHOW = "subscription_start_show";
    static constexpr const char* SUBSCRIPTION_START_TRY = "subscription_start_try";
    static constexpr const char* SUBSCRIPTION_START_DONE = "subscription_start_done";
    static constexpr const char* SUBSCRIPTION_START_SKIP = "subscription_start_skip";
    static constexpr const char* SUBSCRIPTION_VIDOROR_TRY = "subscription_vidoror_try";
    static constexpr const char* SUBSCRIPTION_VIDOROR_SHOW = "subscription_vidoror_show";
    static constexpr const char* SUBSCRIPTION_VIDOROR_DONE = "subscription_vidoror_done";
    static constexpr const char* SUBSCRIPTION_VIDOROR_SKIP = "subscription_vidoror_skip";
    static constexpr const char* SUBSCRIPTION_BUTTON_TRY = "subscription_button_try";
    static constexpr const char* SUBSCRIPTION_BUTTON_SHOW = "subscription_button_show";
    static constexpr const char* SUBSCRIPTION_BUTTON_DONE = "subscription_button_done";
    static constexpr const char* SUBSCRIPTION_START_RESTORE_TRY = "subscription_start_restore_try";
    static constexpr const char* SUBSCRIPTION_START_RESTORE_DONE = "subscription_start_restore_done";
    static constexpr const char* OFFERWALL_POPUP_SHOW = "offerwall_popup_show";
    static constexpr const char* OFFERWALL_POPUP_SKIP = "offerwall_popup_skip";
    static constexpr const char* OFFERWALL_POPUP_CLICK = "offerwall_popup_click";
    // A name apart from offerwall_popup_click, so that clicks on the button and on the popup can
    // be counted separately.
    static constexpr const char* OFFERWALL_BUTTON_CLICK = "offerwall_button_click";
    static constexpr const char* OFFERWALL_GET_REWARD = "offerwall_get_reward";
    static constexpr const char* OFFERWALL_ENTER = "offerwall_enter";
    // A value among event names: the ISO 4217 code of the currency.
    static constexpr const char* TRANSACTION_CURRENCY = "USD";
    static constexpr const char* PURCHASE_STARTER_PACK = "purchase_starter_pack";
    static constexpr const char* PURCHASE_UPGRADE_PACK = "purchase_upgrade_pack";
    static constexpr const char* PURCHASE_NO_ADS = "purchase_no_ads";
    static constexpr const char* PURCHASE_COINS = "purchase_coins";
    static constexpr const char* PURCHASE_GEMS = "purchase_gems";
    static constexpr const char* POPUP_UPGRADE_PACK_SHOW = "popup_upgrade_pack_show";
    // Capitals count: AB_group and ab_group are different texts.
    static constexpr const char* AB_GROUP = "AB_group";

    // Battles.
    static constexpr const char* TUTORIAL_1_START = "tutorial_1_start";
    static constexpr const char* TUTORIAL_1_FINISH = "tutorial_1_finish";
    static constexpr const char* TUTORIAL_2_START = "tutorial_2_start";
    static constexpr const char* TUTORIAL_2_FINISH = "tutorial_2_finish";
    static constexpr const char* MATCH_START = "match_start";
    static constexpr const char* MATCH_FINISH = "match_finish";
    // The steps are uneven: 1, 3, 7, 15, 30, 60, 80 and 100. Marketing::MATCHES_COUNT with 7 added
    // gives matches_count_7, the same text as here, so the two have to change together.
    static constexpr const char* MATCHES_COUNT_1 = "matches_count_1";
    static constexpr const char* MATCHES_COUNT_3 = "matches_count_3";
    static constexpr const char* MATCHES_COUNT_7 = "matches_count_7";
    static constexpr const char* MATCHES_COUNT_15 = "matches_count_15";
    static constexpr const char* MATCHES_COUNT_30 = "matches_count_30";
    static constexpr const char* MATCHES_COUNT_60 = "matches_count_60";
    static constexpr const char* MATCHES_COUNT_80 = "matches_count_80";
    static constexpr const char* MATCHES_COUNT_100 = "matches_count_100";
    static constexpr const char* REVIVE_USED = "revive_used";
    static constexpr const char* REVIVE_DECLINE = "revive_decline";
    static constexpr const char* TOURNAMENT_START = "tournament_start";
    static constexpr const char* TOURNAMENT_WIN = "tournament_win";
    static constexpr const char* TOURNAMENT_LOSE = "tournament_lose";
    // Tournaments say accept where the ordinary revive above says used. The declines differ by the
    // tournament_ in front.
    static constexpr const char* TOURNAMENT_REVIVE_ACCEPT = "tournament_revive_accept";
    static constexpr const char* TOURNAMENT_REVIVE_DECLINE = "tournament_revive_decline";
    // The texts do not follow from the constants: 1 is easy, 2 is normal and 3 is legendary, with
    // no mention of a wave. In a record they can be recognised by these words alone.
    static constexpr const char* WAVE_1_CLEAR = "easy";
    static constexpr const char* WAVE_2_CLEAR = "normal";
    static constexpr const char* WAVE_3_CLEAR = "legendary";

    // What players earn, and what they make of it.
    static constexpr const char* UNLOCK_CONTENT = "unlock_content";
    static constexpr const char* UPGRADE_CONTENT = "upgrade_content";
    // The means is part of the event name in this group. UnlockTypes has the bare word as a value
    // instead: coins there, unlock_with_coins here.
    static constexpr const char* UNLOCK_WITH_COINS = "unlock_with_coins";
    static constexpr const char* UNLOCK_WITH_GEMS = "unlock_with_gems";
    static constexpr const char* UNLOCK_WITH_AD = "unlock_with_ad";
    static constexpr const char* UNLOCK_WITH_INVITES = "unlock_with_invites";
    static constexpr const char* UNLOCK_WITH_INSTAGRAM = "unlock_with_instagram";
    static constexpr const char* SPEND_INGAME_CURRENCY = "spend_ingame_currency";
    static constexpr const char* UNLOCK_MODE = "unlock_mode";
    static constexpr const char* DAILY_GIFT_CLAIMED = "daily_gift_claimed";
    // The constant says QEST but the text says mission, so look for daily_mission_complited in the
    // records.
    static constexpr const char* DAILY_QEST_COMPLITED = "daily_mission_complited";
    static constexpr const char* DAILY_QEST_CLAIMED = "daily_mission_claimed";
    // Spelt complited like the missions, while the invite and Instagram names use completed.
    // Changing either spelling would begin a new record beside the old one.
    static constexpr const char* DAILY_CHEST_COMPLITED = "daily_chest_complited";
    static constexpr const char* DAILY_CHEST_CLAIMED = "daily_chest_claimed";
    static constexpr const char* CARDS_MENU = "cards_menu";

    // Friends and social networks.
    static constexpr const char* INVITE_TRY = "invite_try";
    // Invites and Instagram share the endings try, show, skip and completed. Subscriptions end in
    // done where these end in completed.
    static constexpr const char* INVITE_SHOW = "invite_show";
    static constexpr const char* INVITE_SKIP = "invite_skip";
    static constexpr const char* INVITE_COMPLETED = "invite_completed";
    static constexpr const char* INSTAGRAM_TRY = "instagram_try";
    static constexpr const char* INSTAGRAM_SHOW = "instagram_show";
    static constexpr const char* INSTAGRAM_SKIP = "instagram_skip";
    static constexpr const char* INSTAGRAM_COMPLETED = "instagram_completed";

    // Names of parameters and, mixed among them, texts that serve as values, such as FB_VIDEO for
    // FB_AD_TYPE. The types do not tell the two apart, since they are all plain character
    // pointers. Compare them as text, because == between two such pointers compares addresses.
    struct ParametersKeys {
        static constexpr const char* PRODUCT_ID = "product_id";
        static constexpr const char* CURRENCY_TYPE = "currency_type";
        static constexpr const char* CURRENCY_AMOUNT = "currency_amount";
        static constexpr const char* CONTENT_TYPE = "content_type";
        static constexpr const char* CONTENT_CLASS = "content_class";
        static constexpr const char* UNLOCK_TYPE = "unlock_type";
        static constexpr const char* UPGRADE_VALUE = "upgrade_value";
        static constexpr const char* MINUTES_GAME = "minutes_in_game";
        static constexpr const char* PLACEMENT = "placement";
        static constexpr const char* SIZE = "size";
        static constexpr const char* MODE_TYPE = "mode_type";
        static constexpr const char* VALIDATION_STATE = "validation_state";
        static constexpr const char* MATCHES_COUNT = "matches_count";
        static constexpr const char* MATCH_TYPE = "match_type";
        static constexpr const char* RESULT_TYPE = "result_type";
        // WIN is in capitals, and its opposite is lose in small letters, not defeat. A filter by
        // result has to use both as they stand.
        static constexpr const char* WIN = "WIN";
        static constexpr const char* DEFEAT = "lose";
        static constexpr const char* REVIVE_TYPE = "revive_type";
        static constexpr const char* FREE = "free";
        static constexpr const char* NAME = "name";
        static constexpr const char* REVENUE = "revenue";
        static constexpr const char* VIDEO = "video";
        // AnalyticsManager::SendRemoteGetEvent writes the same text as a literal, so a change here
        // does not reach that event.
        static constexpr const char* VALUE = "value";
        static constexpr const char* TOURNAMENT = "tournament";
        // Levels are shortened to lvl here, for waves and for content types, but written out for
        // the tanks, as in tank1_level.
        static constexpr const char* TOURNAMENT_LEVEL = "tournament_lvl";
        static constexpr const char* WAVE_LEVEL = "wave_lvl";
        static constexpr const char* TOURNAMENT_RESET_TYPE = "tournament_reset_type";
        static constexpr const char* ONE = "one";
        static constexpr const char* MANY = "many";
        // The text is revard_count, so a search for reward_count misses it.
        static constexpr const char* REWARD_COUNT = "revard_count";
        // Here it is the constant that lacks a letter. The text has it: invites_count.
        static constexpr const char* IVITES_COUNT = "invites_count";
        static constexpr const char* INSTAGRAM_TYPE = "instagram_type";
        static constexpr const char* PRICE = "price";
        static constexpr const char* TANK_1 = "tank1";
        static constexpr const char* TANK_1_LEVEL = "tank1_level";
        static constexpr const char* TANK_2 = "tank2";
        static constexpr const char* TANK_2_LEVEL = "tank2_level";
        static constexpr const char* CONTENT_TYPE_1 = "content_type_1";
        static constexpr const char* CONTENT_TYPE_2 = "content_type_2";
        // The number follows lvl directly, as in content_type_lvl1, though the type has an
        // underscore, as in content_type_1. Adding an ending to the one does not give the other.
        static constexpr const char* CONTENT_TYPE_LEVEL = "content_type_lvl";
        static constexpr const char* CONTENT_TYPE_LEVEL_1 = "content_type_lvl1";
        static constexpr const char* CONTENT_TYPE_LEVEL_2 = "content_type_lvl2";
        // The text has friend in the singular, and the next one has mulitplayer. Both must be
        // matched exactly so.
        static constexpr const char* VS_FRIENDS_MODE = "vs_friend_mode";
        static constexpr const char* MULTIPLAYER_MODE = "mulitplayer_mode";
        static constexpr const char* TOURNAMENT_MODE = "tournament_mode";
        static constexpr const char* DAY = "day";
        // ReportToFacebook puts the kind of advertisement under this name: banner, interstitial or
        // rewarded_video.
        static constexpr const char* FB_AD_TYPE = "ad_type";
        static constexpr const char* FB_BANNER = "banner";
        static constexpr const char* FB_INTERSTITIAL = "interstitial";
        // Longer than the plain video of VIDEO and Marketing::VIDEO_AD_TYPE, so those cannot stand
        // in for it.
        static constexpr const char* FB_VIDEO = "rewarded_video";
        static constexpr const char* FB_NATIVE = "native";

        // A scope of its own lets short names be used again: ParametersKeys::FREE and
        // UnlockTypes::FREE are two constants with one text.
        struct UnlockTypes {
            static constexpr const char* INGAME_PURCHASE = "ingame_purchase";
            static constexpr const char* INAPP = "inapp";
            static constexpr const char* FREE = "free";
            static constexpr const char* DIAMOND_MEMBERSHIP = "diamond_membership";
            static constexpr const char* COINS = "coins";
            static constexpr const char* GEMS = "gems";
            static constexpr const char* BUCKS = "bucks";
        };

        // Repeats the coins and gems of UnlockTypes, so that a currency and a way of unlocking can
        // be renamed separately.
        struct CurrencyType {
            static constexpr const char* COINS = "coins";
            static constexpr const char* GEMS = "gems";
        };

        // The same texts as PurchaseType::TANK and PurchaseType::WEAPON. A record needs its
        // parameter name to show which list a value came from.
        struct ContentClass {
            static constexpr const char* TANK = "tank";
            static constexpr const char* WEAPON = "weapon";
        };

        struct PurchaseType {
            static constexpr const char* TANK = "tank";
            static constexpr const char* WEAPON = "weapon";
            static constexpr const char* UPGRADE_TANK = "upgrade_tank";
            static constexpr const char* UPGRADE_WEAPON = "upgrade_weapon";
            static constexpr const char* CHEST = "chest";
            static constexpr const char* REVIVE = "revive";
            // The words change places: the text is reset_tournament, the same as that of
            // VideoType::RESET_TOURNAMENT.
            static constexpr const char* TOURNAMENT_RESET = "reset_tournament";
            static constexpr const char* TANK_CARD = "tank_card";
            static constexpr const char* WEAPON_CARD = "weapon_card";
        };

        struct VideoType {
            static constexpr const char* REVIVE = "revive";
            static constexpr const char* REVIVE_TOURNAMENT = "revive_tournament";
            // The constant is singular and the text plural, unlike tank_card and weapon_card in
            // PurchaseType.
            static constexpr const char* CARD = "cards";
            static constexpr const char* RESULT_CHEST = "chest_result";
            static constexpr const char* RESET_TOURNAMENT = "reset_tournament";
            static constexpr const char* PROPOSAL = "proposal";
            // Just chest, the same text as PurchaseType::CHEST. RESULT_CHEST is the one with an
            // ending, chest_result.
            static constexpr const char* FREE_CHEST = "chest";
            static constexpr const char* TEST = "test";
        };
    };

    // Of the services that tell which advertisement has brought a player.
    struct Marketing {
        // SUPERSONIC in a constant and ironsource in a text mean one network here, which EVENTS
        // files under AdType::SuperSonic. The two Tenjin names below differ from this pair in
        // their first letters, tj_ instead of af_.
        static constexpr const char* APPSFLYER_SUPERSONIC_AD_EVENT = "af_ironsource_show";
        static constexpr const char* APPSFLYER_APPLOVIN_AD_EVENT = "af_applovin_show";
        static constexpr const char* TENJIN_SUPERSONIC_AD_EVENT = "tj_ironsource_show";
        static constexpr const char* TENJIN_APPLOVIN_AD_EVENT = "tj_applovin_show";
        static constexpr const char* VIDEO_AD_TYPE = "video";
        static constexpr const char* INTERSTITIAL_AD_TYPE = "interstitial";
        static constexpr const char* APPLOVIN_SHOW_MONETIZED = "applovin_show_monetized";
        // Here the text keeps supersonic, where the others for this network say ironsource.
        static constexpr const char* SUPERSONIC_SHOW_MONETIZED = "supersonic_show_monetized";
        static constexpr const char* AF_PURCHASE = "purchase";
        // The beginning and the numbers agree with BANNER_LOADS in AdvertisingReports.cpp, which
        // has admob_load_ with 20, 35 and 50.
        static constexpr const char* ADMOB_BANNER_LOAD_20_TIMES = "admob_load_20_times";
        static constexpr const char* ADMOB_BANNER_LOAD_35_TIMES = "admob_load_35_times";
        static constexpr const char* ADMOB_BANNER_LOAD_50_TIMES = "admob_load_50_times";
        static constexpr const char* APPLOVIN_SHOW_10_TIMES = "applovin_show_10_times";
        static constexpr const char* APPLOVIN_SHOW_20_TIMES = "applovin_show_20_times";
        static constexpr const char* APPLOVIN_SHOW_30_TIMES = "applovin_show_30_times";
        static constexpr const char* IRONSOURCE_SHOW_10_TIMES = "ironsource_show_10_times";
        static constexpr const char* IRONSOURCE_SHOW_20_TIMES = "ironsource_show_20_times";
        static constexpr const char* IRONSOURCE_SHOW_30_TIMES = "ironsource_show_30_times";
        static constexpr const char* SUBSCRIPTION_FREE = "subscription_free";
        static constexpr const char* SUBSCRIPTION_DIAMONDWEEKLY = "subscription_diamondweekly";
        // This and the next two end in an underscore and are beginnings, not whole names:
        // purchase_count_ with 3 added gives purchase_count_3.
        static constexpr const char* SESSION_COUNT = "session_count_";
        static constexpr const char* PURCHASE_COUNT = "purchase_count_";
        static constexpr const char* MATCHES_COUNT = "matches_count_";
        static constexpr const char* TAPJOY_OFFERWALL_REWARD = "af_tapjoy_offerwall_reward";
        static constexpr const char* IRONSOURCE_OFFERWALL_REWARD = "af_ironsource_offerwall_reward";
        // AdClick and AdImpression are event names that Facebook itself defines, hence the
        // capitals, unlike the game's own names.
        static constexpr const char* FB_AD_CLICK = "AdClick";
        static constexpr const char* FB_AD_IMPRESSION = "AdImpression";
    };

    // Values that a service may set from afar.
    struct RemoteSettingsKeys {
        // AnalyticsManager also uses the key it is asked for as an event name, so renaming a key
        // read through it changes that event too.
        static constexpr const char* REMOTE_KEY_IS_FORCE_OFFERWALL = "ForceOfferwall";
        static constexpr const char* REMOTE_KEY_OFFERWALL_TYPE = "OfferwallType";
        static constexpr const char* REMOTE_KEY_FULL_SCREEN_SUBSCRIPTION_POPUP_BUTTON_LABEL =
            "FullScreenSubscriptionPopupButtonLabel";
        // The constant speaks of a full screen and the text of the first launch. The setting has
        // to be stored under FirstLaunchPopupType.
        static constexpr const char* REMOTE_KEY_FULL_SCREEN_POPUP_TYPE = "FirstLaunchPopupType";
        static constexpr const char* FLY_WEAPON_RS_KEY = "IsEnableFlyWeaponCardsOnStartMatch";
        static constexpr const char* IS_ENABLE_BADGE_ICON_REMOTE_KEY = "IsEnableBadgeIcon";
        // SpendOfferwallCurrencyForType reads this as the dollars for one gem and brings its own
        // default, 0.005.
        static constexpr const char* REMOTE_KEY_OFFERWALL_COEF = "OfferwallCoef";
        static constexpr const char* CROSS_PROMO_WITH_VIDOROR_INTERSTISIAL = "CrossPromoWithVidororisInterstitial";
        static constexpr const char* REMOTE_UPGRADE_PACK = "UpgradePack";
        // A default for UpgradePack and not a key, which is why it is a number among texts.
        static constexpr int REMOTE_UPGRADE_PACK_DEFAULT = -1;
        static constexpr const char* TAPJOY_OFFERWALL_NOMINAL_VALUE = "TapJoyOfferWallNominalValue";
        // Read together with the nominal value when Tapjoy currency is spent. OfferwallRevenue
        // needs both to work out the revenue.
        static constexpr const char* TAPJOY_OFFERWALL_COEFFICIENT = "TapJoyOfferWallCoefficient";
    };
};
