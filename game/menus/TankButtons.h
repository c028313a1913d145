#pragma once

#include "GUITank.h"
#include "SpriteTextMesh.h"

// What the player can do with the centred tank: choose it, or get it.
enum class SelectTankBottomButtonsState {
    None = 0,
    IsBouth = 1,
    BuySimpleTank = 2,
    BuyPremiumTank = 3,
    IsBouthAndUsed = 4,  // it fought in this tournament
    AvailableForSubscription = 5
};

// The buttons below the carousel.
class TankButtons : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> chooseTankLayouterSceneObject;
    Ref<SceneObject> buySimpleTankLayouterSceneObject;
    Ref<SceneObject> buyPremiumTankLayouterSceneObject;
    Ref<SceneObject> tankUsedPadSceneObject;
    Ref<SceneObject> availableForSubsciptionSceneObject;
    Ref<SpriteTextMesh> buyTankByCoinsLabel;

protected:
    void OnEnable() override;

private:
    void MainMenuScreen_OnTankChanged(TankType) { CheckSelectTankBottomButtonsState(); }
    void CheckSelectTankBottomButtonsState();
    SelectTankBottomButtonsState StateOf(const GUITank& tank) const;
};
