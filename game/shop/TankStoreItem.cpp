/*
 * Ties a shop item to its tank in the catalogue, which holds the name, the prices and whether it
 * is owned.
 */
#include "TankStoreItem.h"

#include "ContentManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "TankType.h"

using Keys = AnalyticsKeys::ParametersKeys;

COMPONENT(TankStoreItem);

void TankStoreItem::Describe(Fields& fields) {
    StoreItem::Describe(fields);
    FIELDS(tankType);
}

const GUITank& TankStoreItem::Tank() const {
    static const GUITank UNKNOWN;
    // A type missing from the catalogue yields a default tank. It is static, so the returned
    // reference stays valid.
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(tankType);
    return tank ? *tank : UNKNOWN;
}

void TankStoreItem::SetBought(bool value) {
    // The tank is added only on the change from not owned to owned.
    if (value && !Bought()) {
        ProgressManager::Instance()->AddNewTank(tankType,
                                                CanBuyForCoins() ? Keys::UnlockTypes::COINS : Keys::UnlockTypes::BUCKS);
    }
    StoreItem::SetBought(value);
}

std::string TankStoreItem::GetContentTypeForAnalytics() const {
    return LocalisationManager::LocalizedStringOrSource(Tank().tankName);
}
