/*
 * Keeps each tournament's entry date, chest, win and tanks under keys that end in its number, and
 * one reset date with two offer triggers for all of them. Elapsed time is taken from the clock in
 * ProgressServices, so the stored dates have to come from that clock too.
 */
#include "TournamentRecords.h"

static const char* const RESET_TRIGGER_KEY = "tournament_reset_trigger";
static const char* const RESET_FOR_DIAMONDS_TRIGGER_KEY = "tournament_reset_for_diamond_trigger";

static std::string Key(const char* name, int number) { return name + std::to_string(number); }

static TimeSpan TimeSince(const DateTime& date) { return ProgressServices::dateTimeNowWithOffSet() - date; }

DateTime TournamentRecords::GetLastDateTournament(int number) const {
    return PastDate::Read(Key("tournament_", number));
}
void TournamentRecords::SetLastDateTournament(const DateTime& date, int number) {
    Saved::Write(Key("tournament_", number), date);
}
bool TournamentRecords::IsAvailableTournament(int number) const {
    return TimeSince(GetLastDateTournament(number)) >= TimeSpan::FromDays(1);
}

bool TournamentRecords::GetClaimTournament(int number) const { return Saved::Read(Key("claim_", number), false); }
void TournamentRecords::SetClaimTournament(bool isClaimed, int number) {
    Saved::Write(Key("claim_", number), isClaimed);
}

bool TournamentRecords::IsTournamentChestWaiting(int number) const {
    // DateTime::Min() counts as never entered; without this test the unset claim, which reads as
    // false, would announce a chest.
    return GetLastDateTournament(number) != DateTime::Min() && !GetClaimTournament(number);
}

bool TournamentRecords::GetWinTournament(int number) const {
    return Saved::Read(Key("win_tournament_", number), false);
}
void TournamentRecords::SetWinTournament(bool isWon, int number) {
    Saved::Write(Key("win_tournament_", number), isWon);
}

std::vector<TankType> TournamentRecords::GetUsedTank(int number) const {
    return Saved::ReadTypes<TankType>(Key("used_tank_", number));
}
void TournamentRecords::SetUsedTank(const std::vector<TankType>& tankTypes, int number) {
    Saved::WriteTypes(Key("used_tank_", number), tankTypes);
}
void TournamentRecords::ClearUsedTank(int number) { SetUsedTank({}, number); }

bool TournamentRecords::IsTournamentResetAvailable() const {
    return TimeSince(LastTournamentReset()) >= TimeSpan::FromHours(22);
}

TimeSpan TournamentRecords::ResetTournamentTimeNeed() const {
    // Counts to 24 hours though the reset opens at 22: after 23 hours it still says one hour. Past
    // 24 it stays at zero.
    return std::max(TimeSpan::FromDays(1) - TimeSince(LastTournamentReset()), TimeSpan());
}

bool TournamentRecords::ReadTrigger(const std::string& key) const {
    // Reading can write: once 22 hours have passed, the trigger is set back to true. A false
    // stored 5 hours after a reset holds until the first read at 22 hours or later. A player with
    // nothing stored gets true.
    if (IsTournamentResetAvailable()) {
        Saved::Write(key, true);
    }
    return Saved::Read(key, true);
}

bool TournamentRecords::IsTournamentResetTriggerFree() const { return ReadTrigger(RESET_TRIGGER_KEY); }
void TournamentRecords::SetIsTournamentResetTriggerFree(bool value) { Saved::Write(RESET_TRIGGER_KEY, value); }
bool TournamentRecords::IsTournamentResetForDiamondsTriggerFree() const {
    return ReadTrigger(RESET_FOR_DIAMONDS_TRIGGER_KEY);
}
void TournamentRecords::SetIsTournamentResetForDiamondsTriggerFree(bool value) {
    Saved::Write(RESET_FOR_DIAMONDS_TRIGGER_KEY, value);
}
