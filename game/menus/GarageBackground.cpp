/*
 * Puts the current tank on show in the garage and passes menu and result events on to it and to
 * the victory light.
 */
#include "GarageBackground.h"

#include "CameraController.h"
#include "LevelManager.h"
#include "MainMenuScreen.h"
#include "ResultScreen.h"

COMPONENT(GarageBackground);

void GarageBackground::Describe(Fields& fields) { FIELDS(tank, victoryLight, cameraDefaultZoomFactor); }

void GarageBackground::OnEnable() {
    Listen(IBattle::OnPlayButtonClick, &GarageBackground::MainMenuScreen_OnPlayButtonClick);
    Listen(MainMenuScreen::TankColliderClick, &GarageBackground::MainMenuScreen_TankColliderClick);
    Listen(ResultScreen::OnVictory, &GarageBackground::ResultScreen_OnVictory);
}

void GarageBackground::Start() {
    LevelManager& levels = *LevelManager::Instance();
    // The garage selection starts out as the current tank, and InitTank takes its type from that
    // field, so this has to come first.
    levels.GarageSelectedTankType = levels.CurrentTankType();
    tank->InitTank(levels.GarageSelectedTankType);

    CameraController::Instance()->ForceSetCameraZoom(XY(Position()), cameraDefaultZoomFactor);
}

void GarageBackground::MainMenuScreen_OnPlayButtonClick(LevelType) { tank->Battle(); }

void GarageBackground::MainMenuScreen_TankColliderClick() { tank->Attack(); }

// An event with false puts the light out again.
void GarageBackground::ResultScreen_OnVictory(bool isCelebrated) { victoryLight->SetActive(isCelebrated); }
