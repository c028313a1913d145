#include "OfferRecords.h"

#include "Json.h"

static const char* const SHOWED_TANKS_KEY = "showed_offer_tanks";

std::vector<TankType> OfferRecords::ShowedOfferTanks() const {
    return Json::Deserialize<std::vector<TankType>>(CustomPrefs::GetString(SHOWED_TANKS_KEY))
        .value_or(std::vector<TankType>());
}

void OfferRecords::SetShowedOfferTanks(const std::vector<TankType>& tanks) {
    CustomPrefs::SetString(SHOWED_TANKS_KEY, Json::Serialize(tanks));
}

DateTime OfferRecords::FirstRead(const std::string& key) {
    if (!CustomPrefs::HasKey(key)) {
        Saved::Write(key, Clock::Now());
    }
    return Saved::Read(key, DateTime::Min());
}
