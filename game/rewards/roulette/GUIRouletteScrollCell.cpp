/*
 * Fills a cell from a reward. The weapon and tank lookups steer the rest: whichever is found
 * decides the sprite collection, the name and the card colour, with the weapon going first, and a
 * reward with neither is drawn as money.
 */
#include "GUIRouletteScrollCell.h"

#include "ContentManager.h"
#include "RouletteManager.h"

COMPONENT(GUIRouletteScrollCell);

void GUIRouletteScrollCell::Describe(Fields& fields) {
    FIELDS(rewardSprite, rewardLabel, weaponRootObject, weaponName, cardBackground, cardColorWeapon, cardColorTank,
           pictureSize);
}

static const char* MoneySpriteName(RouletteRewardType type) {
    switch (type) {
        case RouletteRewardType::Coins1:
            return "icon_coins_pinch";
        case RouletteRewardType::Coins2:
            return "icon_coins_pocketful";
        case RouletteRewardType::Coins3:
            return "icon_coins_pile";
        case RouletteRewardType::Gems1:
            return "gems_3";
        case RouletteRewardType::Gems2:
            return "gems_5";
        // Every type without a case of its own lands here, so there is always a sprite name to
        // set.
        default:
            return "icon_coins_safe";
    }
}

void GUIRouletteScrollCell::Init(const RouletteReward& reward) {
    const RouletteSpriteCollections& collections = RouletteManager::Instance()->spriteCollections;
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(reward.weapon);
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(reward.tank);
    if (rewardLabel) {
        rewardLabel->text = fmt::format("x {}", reward.count);
    }
    if (weapon) {
        rewardSprite->SetSprite(collections.weapons, weapon->weaponIconName);
    } else if (tank) {
        rewardSprite->SetSprite(collections.tanks, tank->tankSpriteName);
    } else {
        rewardSprite->SetSprite(collections.coins, MoneySpriteName(reward.type));
    }
    // Has to follow SetSprite, because the size is read from the sprite just set. With pictureSize
    // 100, a 200 by 50 picture gets scale 0.5 and shows as 100 by 25.
    if (const SpriteDefinition* const picture = rewardSprite->CurrentSprite()) {
        rewardSprite->scale = Vector3(pictureSize / std::max(picture->size.x, picture->size.y));
    }
    if (cardBackground) {
        cardBackground->SetColor(tank ? cardColorTank : cardColorWeapon);
    }
    if (weaponRootObject) {
        // Money hides the whole group. A cell that has this group needs weaponName too, as it is
        // written without a test.
        weaponRootObject->SetActive(weapon || tank);
        weaponName->text = weapon ? weapon->weaponName : tank ? tank->tankName : "";
    }
}
