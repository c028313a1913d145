#pragma once

#include "SlingScreen.h"

// A pad drives, and the shot goes off when the finger that pulls on the tank is lifted.
class GameScreenAlternativeControls : public SlingScreen {
public:
    void Describe(Fields& fields);

    // The way back to a tank out of view.
    std::vector<Ref<SpriteUIItem>> tankLocationButtons;
    Ref<Transform> tankLocationArrowHorizontal;

protected:
    void OnEnable() override;
    void LateUpdate() override;
    void EndTouch() override;
    void BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons, BonusType bonusType) override;

private:
    void TankLocationButton_OnClick();
};
