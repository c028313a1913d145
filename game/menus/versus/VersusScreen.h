#pragma once

#include "GUIScreen.h"
#include "SkeletonRenderer.h"
#include "WeaponRow.h"

// Stands in front of the battle until it begins: who fights whom, and with what.
class VersusScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SkeletonRenderer> leftTank;
    Ref<SkeletonRenderer> rightTank;
    Ref<SpriteTextMesh> leftName;
    Ref<SpriteTextMesh> rightName;
    Ref<WeaponRow> leftWeapons;
    Ref<WeaponRow> rightWeapons;
    std::vector<Ref<Tweener>> doors;       // give way to the battlefield while weapons are loaded
    float delayBeforeFinishMoving = 0.5f;  // after the last weapon has arrived
    float delayForNextMove = 0.2f;

protected:
    void OnEnable() override;
    void Start() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void Level_OnRightShow();
    void Level_OnLeftShow();
    Routine GenerateWeaponsForPlayer();
    Routine EndWeaponsTransform(bool isRight);

    bool isTwoRows = false;
};
