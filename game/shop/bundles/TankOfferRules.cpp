/*
 * Holds the decisions about tank offers apart from the game's state. TimeLeft turns a start into a
 * time between zero and the full length, and TankToShow picks a tank from a history that the
 * caller has gathered.
 */
#include "TankOfferRules.h"

#include "ArrayExtention.h"
#include "TankType.h"

static constexpr int32_t MIN_BATTLES = 3;

// A clock that was set back doesn't make an offer longer.
TimeSpan TankOfferRules::TimeLeft(const DateTime& start, const DateTime& now) const {
    const TimeSpan length = TimeSpan::FromMinutes(minutesFotTankOffer);
    const TimeSpan left = length - (now - start);
    // With a length of 30 minutes, 10 minutes after the start leave 20, and 40 minutes after it
    // leave zero. A clock 5 minutes before the start would leave 35, more than the length, so the
    // offer is over.
    return left > length ? TimeSpan() : std::max(left, TimeSpan());
}

TankType TankOfferRules::TankToShow(const TankOfferHistory& history,
                                    const std::function<bool(TankType)>& isForSale) const {
    const auto isNew = [&](TankType tank) { return !Contains(history.showedTanks, tank); };
    if (history.battles < MIN_BATTLES) {
        return TankType::None;
    }
    // A running offer blocks the search for another tank: either its own popup is still new, or
    // nothing opens.
    if (history.isLastAvailable) {
        return isNew(history.lastTank) ? history.lastTank : TankType::None;
    }
    const auto next = std::ranges::find_if(history.playedTanks, [&](TankType tank) {
        return isNew(tank) && !Contains(noTankOfferTankTypes, tank) && isForSale(tank);
    });
    return history.wasAnyShowedInSession || next == history.playedTanks.end() ? TankType::None : *next;
}
