/*
 * Grants a bundle for one tank when the store reports it as bought. Weapon and chest entries are
 * filtered against ContentManager first, so the bundle shown and the bundle granted can come from
 * the same lists.
 */
#include "TankOfferStoreItem.h"

#include "AnalyticsManager.h"
#include "ContentManager.h"
#include "ProgressManager.h"
#include "TankType.h"
#include "WeaponType.h"

using Keys = AnalyticsKeys::ParametersKeys;

COMPONENT(TankOfferStoreItem);

void WeaponOfferInfo::Describe(Fields& fields) { FIELDS(weaponType, weaponCardsCount); }

void TankOfferStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(tankType, tankCardsCount, weaponsCardsInfos, chestsInfos, coinsCount, gemsCount, isSalesItem);
}

std::vector<WeaponOfferInfo> TankOfferStoreItem::WeaponOfferInfos() const {
    const std::vector<WeaponType>& ofTank = ContentManager::Instance()->WeaponTypesForTankType(tankType);
    // Works on a copy, so the configured list stays whole. An entry for a weapon of another tank
    // is dropped along with its cards.
    std::vector<WeaponOfferInfo> weapons = weaponsCardsInfos;
    std::erase_if(weapons, [&](const WeaponOfferInfo& info) { return !Contains(ofTank, info.weaponType); });
    return weapons;
}

std::vector<ChestOfferInfo> TankOfferStoreItem::ChestOfferInfos() const {
    std::vector<ChestOfferInfo> chests = chestsInfos;
    // A chest type that ContentManager can't find is left out instead of being added to the
    // player's chests.
    std::erase_if(
        chests, [](const ChestOfferInfo& info) { return !ContentManager::Instance()->GetChestByType(info.chestType); });
    return chests;
}

void TankOfferStoreItem::PurchaseComplete(KxTransactionState state, KxPurchaseValidationState validation) {
    // A second report for a bought bundle adds nothing. The base call at the end sets that mark,
    // so it must stay behind the grants.
    if (!Bought()) {
        ProgressManager& progress = *ProgressManager::Instance();
        // The setter takes a total, so the present count is added: 10 cards held and 20 in the
        // bundle make 30.
        progress.SetTankCardsCount(tankType, progress.GetTankCardsCount(tankType) + tankCardsCount);
        for (const auto& [weapon, count] : WeaponOfferInfos()) {
            progress.SetWeaponCardsCount(weapon, progress.GetWeaponCardsCount(weapon) + count);
        }
        progress.SetTankUpgradeNotification(true, tankType);
        for (const auto& [chest, count] : ChestOfferInfos()) {
            progress.AddChestsCountByType(chest, count);
        }
        progress.AddCoins(coinsCount);
        progress.AddGems(gemsCount);
        if (state == KxTransactionState::Purchased) {
            AnalyticsManager::SendEvent(
                AnalyticsKeys::PURCHASE_UPGRADE_PACK,
                {{Keys::MINUTES_GAME, progress.TotalGameMinutes()}, {Keys::VALIDATION_STATE, ValidationName()}});
        }
    }
    StoreItem::PurchaseComplete(state, validation);
}
