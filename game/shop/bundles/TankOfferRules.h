#pragma once

#include <functional>

#include "DateTime.h"
#include "Fields.h"

enum class TankType;

// What the player did and saw, as far as offers of tanks go by it.
struct TankOfferHistory {
    int32_t battles = 0;
    std::vector<TankType> playedTanks;  // in this run
    std::vector<TankType> showedTanks;  // whose offer he ever saw
    TankType lastTank{};                // the last one on offer...
    bool isLastAvailable = false;       // ... which he can still take
    bool wasAnyShowedInSession = false;
};

// When which tank is on offer.
struct TankOfferRules {
    void Describe(Fields& fields) { FIELDS(noTankOfferTankTypes, minutesFotTankOffer); }

    std::vector<TankType> noTankOfferTankTypes;  // never
    int32_t minutesFotTankOffer = 30;

    TimeSpan TimeLeft(const DateTime& start, const DateTime& now) const;
    // The tank whose offer opens when the player comes back to the menu: the one that is on offer, else the first that
    // he fought with and that is for sale. Each opens once, and one a run is enough. None when there is nothing new.
    TankType TankToShow(const TankOfferHistory& history, const std::function<bool(TankType)>& isForSale) const;
};
