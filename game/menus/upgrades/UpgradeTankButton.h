#pragma once

#include "SpriteUIItem.h"

enum class TankType;

// Leads to what can be upgraded at the centred tank. It is there for the player's own tanks.
class UpgradeTankButton : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> upgradeTankButton;
    Ref<SceneObject> upgradeTankByMoneyButtonSpriteObject;   // there are cards enough for something...
    Ref<SceneObject> upgradeTankByMoneyButtonDisableObject;  // ... or not
    Ref<SceneObject> upgradeTankNotificationSceneObject;

protected:
    void OnEnable() override;

private:
    void UpgradeTankButton_OnClick();
    void MainMenuScreen_OnTankChanged(TankType) { Refresh(); }
    void Refresh();
};
