#pragma once

#include <map>

#include "GUIOrientationManager.h"
#include "GameState.h"
#include "GarageTank.h"
#include "MenuEvents.h"

class GUIPopup;

// The hall behind the menus, seen by the battle camera. All tanks of the catalogue belong to it; the selected one
// stands on the podium.
class GarageBackground : public Component {
public:
    void Describe(Fields& fields);

    Ref<Transform> tanksPlace;
    Ref<SceneObject> victoryLight;
    float cameraDefaultZoomFactor = 1;
    // Where the podium stands in states of the menu that need its place, in reference pixels from the middle.
    std::map<MainMenuState, Vector2> podiumPlaces;
    float cameraMoveDuration = 0.3f;
    // The same in the garage's own screen, which looks from nearby.
    float cameraGarageZoomFactor = 1;
    Vector2 garagePodiumPlace{0.0f};
    float cameraZoomDuration = 1.5f;

    void ChangeSelectedTank(int index);
    void ChangeSelectedTank(TankType tankType);
    // The last one that was found when it was selected.
    GarageTank* GetCurrentGarageTank() const;

protected:
    void OnEnable() override;
    void Start() override;

private:
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void MainMenuScreen_OnPlayButtonClick(LevelType levelType);
    void MainMenuScreen_OnStateChanged(MainMenuState state);
    void MainMenuScreen_OnIsHideTanks(bool isHideTanks);
    void ResultScreen_OnVictory(bool isCelebrated);
    void GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType) { ShowPodiumAt(podiumPlace); }
    void GUIPopup_OnShow(GUIPopup* popup);
    void GUIPopup_OnHideActivePopup(GUIPopup* popup);

    void InitializeAllTanks();
    void HideTanks();
    void BeginMove(Vector2 to, float zoomFactor, float duration);
    Routine MoveCamera(Vector2 to, float zoomFactor, float duration);
    void ShowPodiumAt(Vector2 place);

    std::vector<Ref<GarageTank>> tanks;  // as in the catalogue
    size_t selectedTankIndex = 0;
    bool isActiveTankShowingNow = true;
    Vector2 podiumPlace{0.0f};
    float cameraZoomFactor = 1;
    bool isNeedCameraZoom = false;  // the garage is seen from nearby
    RoutineHandle cameraMove;
};
