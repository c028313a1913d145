#include "GarageBackground.h"

#include "CameraController.h"
#include "ContentManager.h"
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

void GarageBackground::ChangeSelectedTank(int index) {
    const TankType tankType = ContentManager::Instance()->allTanks[static_cast<size_t>(index)].type;
    if (std::exchange(LevelManager::Instance()->GarageSelectedTankType, tankType) != tankType) {
        tank->InitTank(tankType);
    }
}

void GarageBackground::MainMenuScreen_OnPlayButtonClick(LevelType) { tank->Battle(); }

void GarageBackground::MainMenuScreen_TankColliderClick() { tank->Attack(); }

void GarageBackground::ResultScreen_OnVictory(bool isCelebrated) { victoryLight->SetActive(isCelebrated); }
