#pragma once

#include "GUIScreen.h"
#include "MatrixWeapon.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "WeaponCard.h"

// All weapons with their levels, and how much of the collection the player has.
class ArsenalScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    static constexpr int MAX_WEAPON_LEVEL = 3;  // that counts for the collection

    Ref<MatrixWeapon> weaponMatrix;
    Ref<WeaponCard> weaponCard;  // of the one that was touched last
    Ref<SpriteUIItem> backButton;
    Ref<SpriteTextMesh> labelProgress;

protected:
    void OnEnable() override;
    void Start() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void ShowProgress() const;
    void MatrixWeaponCell_OnClick(SpriteUIItem* item);
    void BackButton_OnClick();
};
