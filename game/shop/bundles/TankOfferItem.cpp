/*
 * Fills one card of a tank's bundle. Each kind goes through Init, which shows the layouter of its
 * type and writes the counter; tanks, weapons and chests then add their picture.
 */
#include "TankOfferItem.h"

#include "ChestAnimation.h"
#include "SceneObjectExtension.h"

COMPONENT(TankOfferItem);

void TankOfferItem::Describe(Fields& fields) { FIELDS(layouters, tankSprite, weaponSprite, chestRoot, counterLabel); }

void TankOfferItem::Init(TankOfferItemType type, const std::string& counter) {
    ShowOnly(type, layouters);
    counterLabel->text = counter;
}

void TankOfferItem::InitTankLayouter(const GUITank& tank, int cards) {
    // Cards and chests are counted as "x5", whereas coins and gems show the bare number.
    Init(TankOfferItemType::Tank, fmt::format("x{}", cards));
    tankSprite->SetSprite(tank.tankBigIconSpriteName);
}

void TankOfferItem::InitWeaponLayouter(const GUIWeapon& weapon, int cards) {
    Init(TankOfferItemType::Weapon, fmt::format("x{}", cards));
    weaponSprite->SetSprite(weapon.weaponIconName);
}

void TankOfferItem::InitChestLayouter(ChestsType chest, int count) {
    Init(TankOfferItemType::Chest, fmt::format("x{}", count));
    ChestAnimation::Create(chest, chestRoot);
}
