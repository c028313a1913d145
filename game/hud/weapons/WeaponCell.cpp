/*
 * Shows a weapon's name and icon in a row and, when its button is clicked, hands the row itself to
 * the callback, if one is set.
 */
#include "WeaponCell.h"

#include "WeaponGeneral.h"

COMPONENT(WeaponCell);

void WeaponCell::Describe(Fields& fields) { FIELDS(weaponName, chooseButton, iconSprite); }

void WeaponCell::OnEnable() { Listen(chooseButton->OnClick, &WeaponCell::ChooseButton_OnClick); }

void WeaponCell::Init(WeaponGeneral& weapon) {
    currentWeapon = &weapon;
    weaponName->text = weapon.WeaponName();
    iconSprite->SetSprite(weapon.IconSpriteName());
}

void WeaponCell::ChooseButton_OnClick() {
    if (ClickCallback) {
        ClickCallback(*this);
    }
}
