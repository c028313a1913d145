#pragma once

#include "CardsPopup.h"
#include "GUITankNewWeaponCell.h"
#include "GUITankWeaponCell.h"
#include "GarageTank.h"

// Hands cards to the weapon or the tank that they are for: they fly there, and its next level comes nearer.
class GetWeaponPopup : public CardsPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> tankName;
    Ref<TweenScale> tankNameTweenScale;
    Ref<Transform> animationRoot;        // where the tank stands
    Ref<TweenScale> animationRootScale;  // its joy
    Ref<CardsBar> upgradeTankBar;        // only for cards of the tank
    Ref<Transform> tankWeaponsRoot;      // the row of its weapons
    Ref<GUITankWeaponCell> tankWeaponCellTemplate;
    float weaponCellOffsetX = 80;
    Ref<Transform> tankNewWeaponRoot;  // the large card
    Ref<GUITankNewWeaponCell> tankNewWeaponCellTemplate;
    Ref<GUIRouletteScrollCell> cardTemplate;  // those that fly

protected:
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    void ShowTank(TankType type);
    void ShowWeapons(TankType type);
    Routine MainSequence();
    void FlyCards(int count, Transform& goal);
    void Arrive(int count);
    bool IsNextLevelReady() const;
    void Celebrate();

    std::vector<Ref<GUITankWeaponCell>> weaponCells;
    Ref<GUITankWeaponCell> rewardCell;
    Ref<GUITankNewWeaponCell> newWeaponCell;
    Ref<GarageTank> garageTank;
};
