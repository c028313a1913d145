/*
 * Gives names and types to saved values about offers, questions and purchases, which
 * ProgressManager inherits. Dates declared with SAVED_PAST_DATE are read through PastDate, which
 * replaces one lying more than a day ahead by the present moment. Three dates set themselves at
 * their first reading, through FirstRead.
 */
#pragma once

#include "PastDate.h"

// Declared without its values, which is enough for the casts to and from int below.
enum class TankType;

// When the player last saw which offer or question, and what came of it.
class OfferRecords {
public:
    // Membership.
    SAVED_FOR_GOOD(WasSuperVidororPopupClosed, "was_super_vidoror_popup_closed")
    SAVED_FOR_GOOD(WasFirstPurchaseDiamondMembershipSubscribtion, "was_first_purchase_subscribtion")
    SAVED(bool, IsAnyPurchaseAccomplish, "is_any_purchase_accomplish", false)
    SAVED(bool, IsNotificationsPurchased, "notify_purchased", false)

    // Rating, following and inviting.
    SAVED_FOR_GOOD(IsRateUsWasOpened, "rate_us_was_opened")
    SAVED(bool, WasPlayerRate, "was_player_rate_us", false)
    SAVED_PAST_DATE(LastPopupRateUsDate, "last_popup_rate_us_date")
    SAVED_PAST_DATE(LastInstagramDate, "last_instagram_date")
    SAVED_PAST_DATE(LastSecondInstagramDate, "last_second_instagram_date")
    SAVED(bool, IsSubscribedFirstInstagram, "first_instagram_subscribed", false)
    SAVED(bool, IsSubscribedSecondInstagram, "second_instagram_subscribed", false)
    SAVED_PAST_DATE(LastInviteDate, "last_invite_date")
    SAVED(int32_t, InvitesCount, "invites_count", 0)

    // Packs and the offer wall.
    SAVED(bool, IsShowFirstPopupStarterPack, "is_show_first_popup_starter_pack", false)
    SAVED_PAST_DATE(LastPopupStarterPackDate, "last_popup_starter_pack_date")
    SAVED_PAST_DATE(PopupStarterPackTimerEnd, "popup_starter_pack_timer_end")
    SAVED_PAST_DATE(LastPopupNoAdsDate, "last_popup_noads_date")
    SAVED(DateTime, LastOfferwallEnter, "last_offerwall_enter", Clock::Now() - TimeSpan::FromDays(2))
    SAVED_PAST_DATE(LastOfferWallProposalDate, "last_popup_offerwall_proposal_date")
    // The moment of their first reading holds from then on.
    DateTime UpgradeButtonDate() const { return FirstRead("last_upgrade_button_date"); }
    DateTime DiamondMembershipDate() const { return FirstRead("last_diamond_button_date"); }
    // Its key is not that of LastOfferWallProposalDate: this one holds the first moment, the other
    // is set anew by its setter.
    DateTime OfferWallFirstDate() const { return FirstRead("last_offerwall_proposal"); }

    // Offered tanks.
    TankType LastTankOfferType() const { return static_cast<TankType>(CustomPrefs::GetInt("last_tank_offer_type")); }
    // Stored as the enum's number, so renumbering TankType would change which tank a saved offer
    // means.
    void SetLastTankOfferType(TankType type) { Saved::Write("last_tank_offer_type", static_cast<int32_t>(type)); }
    SAVED(DateTime, LastTankOfferTime, "last_tank_offer_time", Clock::Now())
    std::vector<TankType> ShowedOfferTanks() const;
    // Takes the whole list: to add a tank, read the list, append to it and hand it back.
    void SetShowedOfferTanks(const std::vector<TankType>& tanks);

    // How often some screens were opened.
    SAVED(int32_t, SettinsViewCount, "Settings_view_count", 0)
    SAVED(int32_t, ArsenalViewCount, "Arsenal_view_count", 0)

private:
    // Writes when the key is missing, so even the const getters above can change the preferences.
    static DateTime FirstRead(const std::string& key);
};
