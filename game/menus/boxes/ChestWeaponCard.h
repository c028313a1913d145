#pragma once

#include "GUIControl.h"
#include "GUIWeapon.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// A weapon in a pack that the player tears open.
class ChestWeaponCard : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> cardButton;
    Ref<GUIControl> openControl;  // takes the pack away
    Ref<Sprite> weaponIconSprite;
    Ref<SpriteTextMesh> weaponNameLabel;
    Ref<Sprite> rareSprite;
    Ref<Sprite> topPackSprite;
    Ref<Sprite> shadowPackSprite;
    Ref<Sprite> bottomPackSprite;
    float showDuration = 0.35f;  // of its way out of the box

    // Seconds later it comes from where it is.
    void InitAndShow(const GUIWeapon& weapon, const Vector3& endPosition, float delay, bool isAdditional);
    bool IsOpened() const { return isOpened; }
    void Open();

protected:
    void OnEnable() override;

private:
    void CardButton_OnClick() { Open(); }
    void ComeOut(const Vector3& endPosition);

    bool isOpened = false;
};
