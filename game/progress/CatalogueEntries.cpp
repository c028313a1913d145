#include "ChestInfo.h"
#include "GUITank.h"
#include "GUIWeapon.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"

void GUITank::Describe(Fields<GUITank>& fields) {
    UpgradeItem::Describe(fields);
    fields.Add("type", &GUITank::type);
    fields.Add("tankName", &GUITank::tankName);
    fields.Add("tankSpriteName", &GUITank::tankSpriteName);
    fields.Add("tankBackgroundSpriteName", &GUITank::tankBackgroundSpriteName);
    fields.Add("tankBigIconSpriteName", &GUITank::tankBigIconSpriteName);
    fields.Add("garageTankTemplate", &GUITank::garageTankTemplate);
    fields.Add("buyType", &GUITank::buyType);
    fields.Add("priceCoins", &GUITank::priceCoins);
}

void GUIWeapon::Describe(Fields<GUIWeapon>& fields) {
    UpgradeItem::Describe(fields);
    fields.Add("type", &GUIWeapon::type);
    fields.Add("weaponIconName", &GUIWeapon::weaponIconName);
    fields.Add("weaponName", &GUIWeapon::weaponName);
    fields.Add("priority", &GUIWeapon::priority);
    fields.Add("labelColor", &GUIWeapon::labelColor);
}

void ChestInfo::Describe(Fields<ChestInfo>& fields) {
    fields.Add("name", &ChestInfo::name);
    fields.Add("isFree", &ChestInfo::isFree);
    fields.Add("type", &ChestInfo::type);
    fields.Add("gemPriceForOne", &ChestInfo::gemPriceForOne);
    fields.Add("gemPriceForMany", &ChestInfo::gemPriceForMany);
    fields.Add("countInPack", &ChestInfo::countInPack);
    fields.Add("chestAnimation", &ChestInfo::chestAnimation);
    fields.Add("chestPosition", &ChestInfo::chestPosition);
}

static const ProgressManager& Progress() { return *ProgressManager::Instance(); }

bool GUITank::Bought() const { return Contains(Progress().OpenedTanks(), type); }
bool GUITank::IsMaxLevel() const { return Progress().GetTankLevel(type) >= MaxAvailableLevel(); }
int GUITank::EnoughCardsForRemainingUpgrade() const {
    return CardsStillNeeded(Progress().GetTankLevel(type), Progress().GetTankCardsCount(type));
}

std::string GUIWeapon::WeaponNameLocalization() const {
    return LocalisationManager::LocalizedStringOrSource(weaponName);
}
bool GUIWeapon::IsMaxLevel() const { return Progress().GetWeaponLevel(type) >= MaxAvailableLevel(); }
int GUIWeapon::EnoughCardsForRemainingUpgrade() const {
    return CardsStillNeeded(Progress().GetWeaponLevel(type), Progress().GetWeaponCardsCount(type));
}

int32_t ChestInfo::CountAvailable() const { return Progress().GetChestsCountByType(type); }
void ChestInfo::AddChests(int32_t count) const { ProgressManager::Instance()->AddChestsCountByType(type, count); }

std::string ChestInfo::AnalyticsName() const {
    switch (type) {
        case ChestsType::Free:
            return "free";
        case ChestsType::Simple:
            return "heroic";
        case ChestsType::Gold:
            return "epic";
        case ChestsType::Crystal:
            return "legendary";
        default:
            return "";
    }
}
