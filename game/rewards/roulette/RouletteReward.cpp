#include "RouletteReward.h"

using enum RouletteRewardType;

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
        default:
            return RewardItem::Coins;
    }
}
