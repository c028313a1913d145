/*
 * Reduces the twelve reward types to four kinds of item, by which the wheel picks its wedges and
 * IsCards tells cards from money.
 */
#include "RouletteReward.h"

#include "TankType.h"
#include "WeaponType.h"

using enum RouletteRewardType;

void RouletteReward::Describe(Fields& fields) { FIELDS(type, weapon, tank, count); }

RewardItem RouletteReward::Item() const {
    switch (type) {
        case Weapon5:
        case Weapon10:
        case WeaponBigShot5:
        case WeaponBigShot10:
            return RewardItem::WeaponCards;
        case TankUpgrade1:
        case TankUpgrade2:
            return RewardItem::TankCards;
        case Gems1:
        case Gems2:
            return RewardItem::Gems;
        // Coins1 to Coins4 land here, as would any number without a case.
        default:
            return RewardItem::Coins;
    }
}
