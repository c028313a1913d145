#pragma once

#include "GUIScreen.h"
#include "MatrixWeapon.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

// All weapons with their levels, and how much of the collection the player has.
class ArsenalScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    static constexpr int MAX_WEAPON_LEVEL = 3;  // that counts for the collection

    Ref<MatrixWeapon> weaponMatrix;
    Ref<SpriteUIItem> backButton;
    Ref<SpriteTextMesh> labelProgress;

protected:
    void OnEnable() override;
    void Start() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void BackButton_OnClick();
};
