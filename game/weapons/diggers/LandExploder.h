#pragma once

#include "WeaponPost.h"

// One end of the row.
class LandExploderBorder : public WeaponPost {};

// Buries a row of charges around itself. They go off in pairs, from both ends to the middle, where it ends with them.
class LandExploder : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    Ref<LandExploderBorder> exploderBorderTemplate;
    // Surface points to each end.
    int borderOffsetFirstLevel = 30;
    int borderOffsetSecondLevel = 40;
    int borderOffsetThirdLevel = 50;
    int borderOffsetFourthLevel = 60;
    int borderOffsetFifthLevel = 70;
    int borderOffsetSixthLevel = 80;

    void UpdateWeapon(float deltaTime) override;
    void ChildEmitAction(WeaponGeneral& child) override;

protected:
    void StartMovingAction() override;
    void DivideExplosionActivity() override;
    void WeaponLevelActivity() override;

private:
    void CalculateDistance();
    // The box stands up in the middle of its row, and its plunger goes down.
    void Press();

    Ref<LandExploderBorder> leftExploderBorder;
    Ref<LandExploderBorder> rightExploderBorder;
    int borderOffset = 0;
    float distanceBetweenExplosions = 0;  // half of it: the charges of both ends take turns
};

// One of the charges: lies in the ground until it is its pair's turn.
class LandExploderEmpty : public WeaponGeneral {
public:
    void Describe(Fields& fields);

    float ExplosionFrequencyCoeff = 10;  // charges a second

    std::vector<Ref<LandExploderBorder>> exploderBorders;

    void UpdateWeapon(float deltaTime) override;

protected:
    void StartMovingAction() override;
    void DestroyTerrainActivity() override { BlowUp(); }
    void OnDisable() override;

private:
    float timeSinceEnable = 0;
};
