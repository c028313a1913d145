#include "GarageBackground.h"

#include "CameraController.h"
#include "LevelManager.h"
#include "MenuEvents.h"

COMPONENT(GarageBackground);

void GarageBackground::Describe(Fields& fields) { FIELDS(tank, victoryLight, cameraDefaultZoomFactor); }

void GarageBackground::OnEnable() {
    Listen(MenuEvents::OnPlayButtonClick, &GarageBackground::MainMenuScreen_OnPlayButtonClick);
    Listen(MenuEvents::TankColliderClick, &GarageBackground::MainMenuScreen_TankColliderClick);
    Listen(MenuEvents::OnVictory, &GarageBackground::ResultScreen_OnVictory);
}

void GarageBackground::Start() {
    LevelManager& levels = *LevelManager::Instance();
    levels.GarageSelectedTankType = levels.CurrentTankType();
    tank->InitTank(levels.GarageSelectedTankType);

    CameraController::Instance()->ForceSetCameraZoom(XY(Position()), cameraDefaultZoomFactor);
}

void GarageBackground::MainMenuScreen_OnPlayButtonClick(LevelType) { tank->Battle(); }

void GarageBackground::MainMenuScreen_TankColliderClick() { tank->Attack(); }

void GarageBackground::ResultScreen_OnVictory(bool isCelebrated) { victoryLight->SetActive(isCelebrated); }
