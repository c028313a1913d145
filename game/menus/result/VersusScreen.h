#pragma once

#include "GUIScreen.h"
#include "SkeletonRenderer.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "TankType.h"
#include "UpgradeInfo.h"

// Stands in front of the battle until it begins: who fights whom.
class VersusScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Transform>> fillingParts;  // grow until they fill the window
    std::vector<Ref<Transform>> wholeParts;    // shrink until they are within it
    Ref<SkeletonRenderer> leftTank;
    Ref<SkeletonRenderer> rightTank;
    Ref<SpriteTextMesh> leftName;
    Ref<SpriteTextMesh> rightName;
    Ref<Transform> leftWeapons;  // a row that begins here
    Ref<Transform> rightWeapons;
    Ref<Sprite> weaponCellTemplate;

protected:
    void Start() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void ShowWeapons(const WeaponBar& weapons, Transform& row) const;
};
