#pragma once

#include "ChestsType.h"
#include "StoreItem.h"

enum class TankType;
enum class WeaponType;

struct WeaponOfferInfo {
    void Describe(Fields& fields);

    WeaponType weaponType{};
    int32_t weaponCardsCount = 0;
};

struct ChestOfferInfo {
    void Describe(Fields& fields) { FIELDS(chestType, chestCount); }

    ChestsType chestType = ChestsType::None;
    int32_t chestCount = 0;
};

// A bundle for one tank, once: cards for it and for some of its weapons, chests, coins and gems.
class TankOfferStoreItem : public StoreItem {
public:
    void Describe(Fields& fields);

    TankType tankType{};
    int32_t tankCardsCount = 0;
    std::vector<WeaponOfferInfo> weaponsCardsInfos;
    std::vector<ChestOfferInfo> chestsInfos;
    int32_t coinsCount = 0;
    int32_t gemsCount = 0;
    bool isSalesItem = false;  // never sold: the price that the offer is compared with

    // Only weapons of this tank, and chests that there are.
    std::vector<WeaponOfferInfo> WeaponOfferInfos() const;
    std::vector<ChestOfferInfo> ChestOfferInfos() const;

    void PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) override;
};
