#pragma once

#include "GarageTank.h"
#include "LevelType.h"

// The hall behind the menus, with the player's tank on its podium. The battle camera shows it.
class GarageBackground : public Component {
public:
    void Describe(Fields& fields);

    Ref<GarageTank> tank;
    Ref<SceneObject> victoryLight;
    float cameraDefaultZoomFactor = 1;

    // By its place in the catalogue.
    void ChangeSelectedTank(int index);

protected:
    void OnEnable() override;
    void Start() override;

private:
    void MainMenuScreen_OnPlayButtonClick(LevelType levelType);
    void MainMenuScreen_TankColliderClick();
    void ResultScreen_OnVictory(bool isCelebrated);
};
