/*
 * Keeps the offered tanks as one saved list and stamps a date when it is first read.
 */
#include "OfferRecords.h"

#include "TankType.h"

static const char* const SHOWED_TANKS_KEY = "showed_offer_tanks";

std::vector<TankType> OfferRecords::ShowedOfferTanks() const { return Saved::ReadRecords<TankType>(SHOWED_TANKS_KEY); }

void OfferRecords::SetShowedOfferTanks(const std::vector<TankType>& tanks) {
    Saved::WriteRecords(SHOWED_TANKS_KEY, tanks);
}

DateTime OfferRecords::FirstRead(const std::string& key) {
    if (!CustomPrefs::HasKey(key)) {
        // Later readings find the key and leave the first moment alone.
        Saved::Write(key, Clock::Now());
    }
    return PastDate::Read(key);
}
