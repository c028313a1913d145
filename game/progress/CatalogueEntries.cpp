/*
 * Joins the entries of the catalogue to the player's progress. The Describe methods list what is
 * read of an entry, while the questions about owning, levels, cards and chests go to
 * ProgressManager at each call. The entries thus store no progress that could become stale, but
 * the manager must exist before they are asked.
 */
#include "ChestInfo.h"
#include "GUITank.h"
#include "GUIWeapon.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "TankType.h"
#include "WeaponType.h"

void GUITank::Describe(Fields& fields) {
    // The fields shared by all items that can be upgraded are described by the base; without this
    // call they would be missing.
    UpgradeItem::Describe(fields);
    FIELDS(type, tankName, tankSpriteName, tankBackgroundSpriteName, tankBigIconSpriteName, buyType, priceCoins);
}

void WeaponRarityInfo::Describe(Fields& fields) { FIELDS(enoughCardsForLevel, labelColor); }

void GUIWeapon::Describe(Fields& fields) {
    UpgradeItem::Describe(fields);
    FIELDS(type, weaponIconName, weaponName, priority, labelColor);
}

void ChestInfo::Describe(Fields& fields) { FIELDS(name, isFree, type, gemPriceForOne, gemPriceForMany, countInPack); }

static const ProgressManager& Progress() { return *ProgressManager::Instance(); }

bool GUITank::Bought() const { return Contains(Progress().OpenedTanks(), type); }
// A stored level above the highest available one counts as the highest too.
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
// Const because the count lives in the progress and the entry itself doesn't change.
void ChestInfo::AddChests(int32_t count) const { ProgressManager::Instance()->AddChestsCountByType(type, count); }

// These words differ from the names of the types: Simple is reported as "heroic" and Gold as
// "epic". Types without a word, such as Silver, give an empty text.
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
