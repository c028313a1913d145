#include "GarageBackground.h"

#include "CameraController.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"

COMPONENT(GarageBackground);

void GarageBackground::Describe(Fields<GarageBackground>& fields) {
    fields.Add("tank", &GarageBackground::tank);
    fields.Add("cameraDefaultZoomFactor", &GarageBackground::cameraDefaultZoomFactor);
}

void GarageBackground::OnEnable() {
    Listen(IBattle::OnPlayButtonClick, &GarageBackground::MainMenuScreen_OnPlayButtonClick);
    Listen(MainMenuScreen::TankColliderClick, &GarageBackground::MainMenuScreen_TankColliderClick);
}

void GarageBackground::Start() {
    LevelManager& levels = *LevelManager::Instance();
    levels.GarageSelectedTankType = levels.CurrentTankType();
    tank->InitTank(levels.GarageSelectedTankType);

    CameraController& camera = *CameraController::Instance();
    camera.SetScaleImmediately(cameraDefaultZoomFactor);
    camera.GetTransform().SetLocalPosition(WithZ(XY(Position()), camera.Position().z));
}

void GarageBackground::MainMenuScreen_OnPlayButtonClick(LevelType) { tank->Battle(); }

void GarageBackground::MainMenuScreen_TankColliderClick() { tank->Attack(); }
