#pragma once

#include "MainMenuPanel.h"

// Leads players to the first tank that they can buy, and before that to one with something to upgrade.
class BuyTankLesson : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> tutorialButtonEffect;  // on the button that buys it

    static bool IsToUpgrade();

protected:
    void OnEnable() override;
    void Enter(MainMenuState) override { SelectTutorialBuyTank(); }

private:
    void ProgressManager_CoinsUpdate(bool isIncrease);
    void MainMenuScreen_OnTankChanged(TankType) { ShowLights(); }

    bool IsToBuy() const;
    TankType TutorialTank() const;
    void SelectTutorialBuyTank();
    void ShowLights();
};
