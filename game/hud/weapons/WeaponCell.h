/*
 * Declares a list row that refers to its weapon and reports clicks through a callback set by its
 * list.
 */
#pragma once

#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

class WeaponGeneral;

// A row of a WeaponScroll.
class WeaponCell : public Component {
public:
    using Callback = std::function<void(WeaponCell&)>;

    void Describe(Fields& fields);

    Ref<SpriteTextMesh> weaponName;
    Ref<SpriteUIItem> chooseButton;
    Ref<Sprite> iconSprite;

    Callback ClickCallback;
    // Counted from 0 at the top; WeaponScroll renumbers it whenever rows are added or removed.
    int ListIndex = 0;

    void Init(WeaponGeneral& weapon);
    WeaponGeneral* CurrentWeapon() const { return currentWeapon; }

protected:
    void OnEnable() override;

private:
    void ChooseButton_OnClick();

    Ref<WeaponGeneral> currentWeapon;
};
