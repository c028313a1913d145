// Levels and cards of tanks and weapons, and the rule by which they are upgraded.
#include "AnalyticsManager.h"
#include "ContentManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"

using Keys = AnalyticsKeys::ParametersKeys;

namespace {

// What is saved of one weapon or tank: the level reached and the cards not yet spent.
struct LevelRecord {
    int level;
    int cards;
};

// The enum's number is part of the key, so renumbering a type would leave its saved level behind.
// The prefix keeps a weapon and a tank of the same number apart: number 5 gives "weapon_level_5"
// and "tank_level_5".
std::string Key(WeaponType type) { return "weapon_level_" + std::to_string(static_cast<int>(type)); }
std::string Key(TankType type) { return "tank_level_" + std::to_string(static_cast<int>(type)); }
std::string NotificationKey(TankType type) {
    return "upgrade_tank_notification_" + std::to_string(static_cast<int>(type));
}

// Kept as "level;cards".
LevelRecord Read(const std::string& key, int firstLevel) {
    const std::vector<int32_t> record = Saved::ReadList(key);
    // A record of fewer than two numbers counts as the first level without cards.
    return record.size() < 2 ? LevelRecord{firstLevel, 0} : LevelRecord{record[0], record[1]};
}
// Weapons count from level 1 and tanks from 0, the same values that AddNewWeapon and AddNewTank
// store.
LevelRecord Read(WeaponType type) { return Read(Key(type), 1); }
LevelRecord Read(TankType type) { return Read(Key(type), 0); }

// Whether cards and coins reach a level above the one that is there.
template <class Type>
bool CanUpgrade(Type type, const UpgradeItem* item, int coins, bool withoutCoins) {
    const LevelRecord record = Read(type);
    // A null item, for a type that the catalogue doesn't know, can't be upgraded.
    return item && item->Upgrades().GetNewLevelForItem(record.cards, coins, withoutCoins).Level > record.level;
}

std::string Name(const GUIWeapon& weapon) { return weapon.WeaponNameLocalization(); }
std::string Name(const GUITank& tank) { return LocalisationManager::LocalizedStringOrSource(tank.tankName); }

// Takes the cards and coins of the next level, and reaches it.
template <class Type, class Item>
bool Upgrade(ProgressManager& progress, Type type, const Item& item, const std::string& contentClass) {
    const LevelRecord record = Read(type);
    const int newLevel = record.level + 1;
    const WeaponUpgradeInfo step = item.UpgradeInfoByLevel(newLevel);
    // The price is that of exactly one level, even if the cards would reach further. Having just
    // enough passes.
    if (record.cards < step.EnoughCardCount || progress.Coins() < step.EnoughMoney) {
        return false;
    }
    const CustomPrefs::Together together;
    // Cards left over are kept: level 3 with 12 cards and a step of 10 becomes {4, 2}. The record
    // is stored before the coins go, since AddCoins raises CoinsUpdate and its listeners then find
    // the new level.
    Saved::WriteList(Key(type), {newLevel, record.cards - step.EnoughCardCount});
    // The negative amount makes AddCoins book it as spending, and the purchase type, such as
    // "upgrade_tank", makes it send the spending event.
    progress.AddCoins(-step.EnoughMoney, Name(item), "upgrade_" + contentClass);
    AnalyticsManager::SendEvent(AnalyticsKeys::UPGRADE_CONTENT, {{Keys::CONTENT_CLASS, contentClass},
                                                                 {Keys::CONTENT_TYPE, Name(item)},
                                                                 {Keys::MINUTES_GAME, progress.TotalGameMinutes()},
                                                                 {Keys::UPGRADE_VALUE, newLevel},
                                                                 {Keys::MATCHES_COUNT, progress.BattleCount()}});
    return true;
}

}  // namespace

std::map<WeaponType, WeaponBarInfo> ProgressManager::WeaponsLevels() const {
    std::map<WeaponType, WeaponBarInfo> levels;
    for (const WeaponType type : OpenedWeapons()) {
        const LevelRecord record = Read(type);
        WeaponBarInfo& info = levels[type];
        info.type = type;
        info.level = record.level;
        info.cards = record.cards;
    }
    return levels;
}

std::map<TankType, TankUpgradeInfo> ProgressManager::TankLevels() const {
    std::map<TankType, TankUpgradeInfo> levels;
    // With a running subscription this includes the membership's tank, though it isn't among the
    // opened ones.
    for (const TankType type : AvailableTanksForPlay()) {
        const LevelRecord record = Read(type);
        levels[type] = {type, record.level, record.cards};
    }
    return levels;
}

int ProgressManager::GetWeaponLevel(WeaponType type) const { return Read(type).level; }
int ProgressManager::GetWeaponCardsCount(WeaponType type) const { return Read(type).cards; }
int ProgressManager::GetTankLevel(TankType type) const { return Read(type).level; }
int ProgressManager::GetTankCardsCount(TankType type) const { return Read(type).cards; }

// Replaces the whole record without checking the numbers or raising an event; OnWeaponUpgraded
// comes from UpgradeWeapon.
void ProgressManager::SetWeaponInfo(WeaponType type, int newLevel, int cardsCount) {
    Saved::WriteList(Key(type), {newLevel, cardsCount});
}
void ProgressManager::SetTankInfo(TankType type, int newLevel, int cardsCount) {
    Saved::WriteList(Key(type), {newLevel, cardsCount});
}
void ProgressManager::SetWeaponCardsCount(WeaponType type, int newCardsCount) {
    SetWeaponInfo(type, GetWeaponLevel(type), newCardsCount);
}
void ProgressManager::SetTankCardsCount(TankType type, int newCardsCount) {
    SetTankInfo(type, GetTankLevel(type), newCardsCount);
}

bool ProgressManager::GetTankUpgradeNotification(TankType type) const {
    return CustomPrefs::GetBool(NotificationKey(type));
}
void ProgressManager::SetTankUpgradeNotification(bool value, TankType type) {
    CustomPrefs::SetBool(NotificationKey(type), value);
}

bool ProgressManager::IsWeaponUpgradeAvailable(WeaponType type, bool withoutCoins) const {
    // Without the first test, a weapon that the player lacks would be judged by its default
    // record, level 1 without cards.
    return openedWeapons.Contains(type) &&
           CanUpgrade(type, ContentManager::Instance()->GetWeaponByType(type), Coins(), withoutCoins);
}
bool ProgressManager::IsTankUpgradeAvailable(TankType type, bool withoutCoins) const {
    const ContentManager& content = *ContentManager::Instance();
    return content.IsAvailableTankForPlay(type) && CanUpgrade(type, content.GetTankByType(type), Coins(), withoutCoins);
}

bool ProgressManager::IsWeaponUpgradeAvailableAtTank(TankType type, bool withoutCoins) const {
    const ContentManager& content = *ContentManager::Instance();
    const std::vector<WeaponType>& weapons = content.WeaponTypesForTankType(type);
    // A tank that can't be played answers false even if its weapons, perhaps opened through
    // another tank, could be upgraded.
    return content.IsAvailableTankForPlay(type) && (IsTankUpgradeAvailable(type, withoutCoins) ||
                                                    std::any_of(weapons.begin(), weapons.end(), [&](WeaponType weapon) {
                                                        return IsWeaponUpgradeAvailable(weapon, withoutCoins);
                                                    }));
}

bool ProgressManager::UpgradeWeapon(WeaponType type) {
    // The order matters: the check is false for a type missing from the catalogue, so the pointer
    // is dereferenced only when there is an item.
    if (!IsWeaponUpgradeAvailable(type, false) ||
        !Upgrade(*this, type, *ContentManager::Instance()->GetWeaponByType(type), "weapon")) {
        return false;
    }
    // Raised once Upgrade has stored the record, so the level read here is the new one.
    OnWeaponUpgraded(GetWeaponLevel(type));
    return true;
}

bool ProgressManager::UpgradeTank(TankType type) {
    if (!IsTankUpgradeAvailable(type, false) ||
        !Upgrade(*this, type, *ContentManager::Instance()->GetTankByType(type), "tank")) {
        return false;
    }
    OnTankUpgraded(GetTankLevel(type));
    return true;
}

bool ProgressManager::IsAvailableTutorialBuyTank() const {
    // OpenedTanks leaves out the membership's tank, so a member with one opened tank can still get
    // this lesson.
    return OpenedTanks().size() < 2 && ContentManager::Instance()->IsEnoughCoinsForTank(Coins());
}

bool ProgressManager::IsAvailableTutorialUpgradeWeapon() {
    for (const TankType tank : AvailableTanksForPlay()) {
        for (const WeaponType weapon : ContentManager::Instance()->WeaponTypesForTankType(tank)) {
            // Asked without coins, so the lesson can also come to a player who has the cards but
            // not the money. The first match in the order of tanks wins.
            if (IsWeaponUpgradeAvailable(weapon, true)) {
                AvailableTutorialWeaponType = weapon;
                AvailableTutorialTankType = tank;
                return true;
            }
        }
    }
    // The two fields keep what an earlier call found, so they are meaningful only after true.
    return false;
}
