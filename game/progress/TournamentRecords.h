#pragma once

#include "PastDate.h"

enum class TankType;

// What the player did in the tournaments, by their numbers, and when they may be played again.
class TournamentRecords {
public:
    DateTime GetLastDateTournament(int number) const;
    void SetLastDateTournament(const DateTime& date, int number);
    // A day after it was entered.
    bool IsAvailableTournament(int number) const;
    bool GetClaimTournament(int number) const;
    void SetClaimTournament(bool isClaimed, int number);
    // It was won, and the player hasn't opened its chest yet.
    bool IsTournamentChestWaiting(int number) const;
    bool GetWinTournament(int number) const;
    void SetWinTournament(bool isWon, int number);
    // The two tanks that the player took into it; empty when there are none.
    std::vector<TankType> GetUsedTank(int number) const;
    void SetUsedTank(const std::vector<TankType>& tankTypes, int number);
    void ClearUsedTank(int number);

    // The player may start them all anew once in 22 hours; the count-down shows 24.
    SAVED_PAST_DATE(LastTournamentReset, "tournament_reset")
    bool IsTournamentResetAvailable() const;
    TimeSpan ResetTournamentTimeNeed() const;
    // Whether that may be offered: from a reset's end on, until the offer was taken.
    bool IsTournamentResetTriggerFree() const;
    void SetIsTournamentResetTriggerFree(bool value);
    bool IsTournamentResetForDiamondsTriggerFree() const;
    void SetIsTournamentResetForDiamondsTriggerFree(bool value);

    // What the menu still has to point out.
    SAVED(bool, ShouldViewResetTournamentNotification, "tournament_reset_notification_view", false)
    SAVED(bool, ShouldViewPlayTournamentNotification, "NOTIFICATION_MODE_TOURNAMENT", true)
    SAVED(bool, ShouldViewPlayOnlineNotification, "NOTIFICATION_MODE_ONLINE", true)
    SAVED(bool, ShouldViewPlayVSFriendNotification, "NOTIFICATION_MODE_VS_FRIEND", true)

private:
    bool ReadTrigger(const std::string& key) const;
};
