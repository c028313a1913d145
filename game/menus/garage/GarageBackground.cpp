/*
 * Keeps the tanks of the hall and the camera in step with the menus. The selected type is held by
 * LevelManager; HideTanks finds its place in the list and tells each tank to show itself, slide
 * out or hide. Camera moves run as one routine at a time, which changes podiumPlace and
 * cameraZoomFactor, and ShowPodiumAt turns both into a position and zoom for the camera. Start
 * creates the tanks first, since HideTanks can select only among those that exist.
 */
#include "GarageBackground.h"

#include "CameraController.h"
#include "ContentManager.h"
#include "GUIPopup.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "PopupType.h"
#include "Scheduler.h"
#include "ScreenDimensions.h"
#include "Time.h"
#include "TweenEasing.h"

COMPONENT(GarageBackground);

static constexpr float DELAY_AFTER_UPGRADE = 1;

void GarageBackground::Describe(Fields& fields) {
    FIELDS(tanksPlace, victoryLight, cameraDefaultZoomFactor, podiumPlaces, cameraMoveDuration, cameraGarageZoomFactor,
           garagePodiumPlace, cameraZoomDuration);
}

void GarageBackground::OnEnable() {
    Listen(GameManager::OnGameStateChanged, &GarageBackground::GameManager_OnGameStateChanged);
    Listen(MenuEvents::OnPlayButtonClick, &GarageBackground::MainMenuScreen_OnPlayButtonClick);
    Listen(MenuEvents::OnStateChanged, &GarageBackground::MainMenuScreen_OnStateChanged);
    Listen(MenuEvents::OnIsHideTanks, &GarageBackground::MainMenuScreen_OnIsHideTanks);
    Listen(MenuEvents::OnVictory, &GarageBackground::ResultScreen_OnVictory);
    Listen(GUIOrientationManager::OnDeviceOrientationChanged,
           &GarageBackground::GUIOrientationManager_OnDeviceOrientationChanged);
    Listen(GUIPopup::OnShow, &GarageBackground::GUIPopup_OnShow);
    Listen(GUIPopup::OnHideActivePopup, &GarageBackground::GUIPopup_OnHideActivePopup);
}

void GarageBackground::Start() {
    LevelManager& levels = *LevelManager::Instance();
    // The garage begins with the tank used for play; afterwards the two can differ while the
    // player looks around.
    levels.GarageSelectedTankType = levels.CurrentTankType();
    InitializeAllTanks();
    HideTanks();
    cameraZoomFactor = cameraDefaultZoomFactor;
    ShowPodiumAt(podiumPlace);
}

void GarageBackground::InitializeAllTanks() {
    for (const GUITank& info : ContentManager::Instance()->allTanks) {
        // A type without a tank is left out, so places in this list can differ from those in the
        // catalogue. That is why tanks are looked up by type.
        if (GarageTank* const tank = GarageTank::Create(info.type, tanksPlace)) {
            tank->InitTank(info.type, info.type == LevelManager::Instance()->GarageSelectedTankType);
            tanks.emplace_back(tank);
        }
    }
}

void GarageBackground::ChangeSelectedTank(int index) {
    // The index counts in the catalogue, not in tanks; one outside it throws.
    ChangeSelectedTank(ContentManager::Instance()->allTanks.at(static_cast<size_t>(index)).type);
}

void GarageBackground::ChangeSelectedTank(TankType tankType) {
    LevelManager::Instance()->GarageSelectedTankType = tankType;
    HideTanks();
}

GarageTank* GarageBackground::GetCurrentGarageTank() const {
    return selectedTankIndex < tanks.size() ? tanks[selectedTankIndex].Get() : nullptr;
}

// All but the selected one. From nearby the last one is seen to go to its side.
void GarageBackground::HideTanks() {
    const TankType selected = LevelManager::Instance()->GarageSelectedTankType;
    // Read before the search overwrites it: the old place tells which tank leaves and to which
    // side.
    const size_t last = selectedTankIndex;
    const auto found = std::find_if(tanks.begin(), tanks.end(),
                                    [selected](const auto& tank) { return tank->CachedTankType() == selected; });
    // If the type isn't found, the old index stays, but no tank matches below and none is shown.
    if (found != tanks.end()) {
        selectedTankIndex = static_cast<size_t>(found - tanks.begin());
    }
    for (size_t i = 0; i < tanks.size(); ++i) {
        if (isActiveTankShowingNow && tanks[i]->CachedTankType() == selected) {
            tanks[i]->ShowTank();
        } else if (isNeedCameraZoom && i == last) {
            // In the garage, going from tank 1 to tank 3 calls SlideOut(true) on tank 1, and going
            // back calls SlideOut(false) on tank 3.
            tanks[i]->SlideOut(last < selectedTankIndex);
        } else {
            tanks[i]->HideTank();
        }
    }
}

// An online match begins later, if at all.
void GarageBackground::MainMenuScreen_OnPlayButtonClick(LevelType levelType) {
    GarageTank* const tank = GetCurrentGarageTank();
    if (tank && levelType != LevelType::Multiplayer) {
        tank->Battle();
    }
}

void GarageBackground::MainMenuScreen_OnStateChanged(MainMenuState state) {
    const auto place = podiumPlaces.find(state);
    // A state without an entry brings the podium back to the middle.
    BeginMove(place == podiumPlaces.end() ? Vector2(0.0f) : place->second, cameraDefaultZoomFactor, cameraMoveDuration);
}

void GarageBackground::GameManager_OnGameStateChanged(GameState, GameState state) {
    const bool isNeeded = state == GameState::Garage;
    // Only entering or leaving the garage moves the camera; other changes of state leave a running
    // move alone.
    if (std::exchange(isNeedCameraZoom, isNeeded) != isNeeded) {
        BeginMove(isNeedCameraZoom ? garagePodiumPlace : Vector2(0.0f),
                  isNeedCameraZoom ? cameraGarageZoomFactor : cameraDefaultZoomFactor, cameraZoomDuration);
    }
}

void GarageBackground::BeginMove(Vector2 to, float zoomFactor, float duration) {
    // Two routines at once would both write the place and the zoom. The new move starts from
    // wherever the stopped one had come to.
    StopRoutine(cameraMove);
    cameraMove = StartRoutine(MoveCamera(to, zoomFactor, duration));
}

Routine GarageBackground::MoveCamera(Vector2 to, float zoomFactor, float duration) {
    // Copies, because ShowPodiumAt changes podiumPlace on each step, and the way has to be
    // measured from a fixed start.
    const Vector2 from = podiumPlace;
    const float fromFactor = cameraZoomFactor;
    for (float time = 0; time < duration; time += Time::Delta()) {
        const float progress = Ease(Method::EaseInOut, false, time / duration);
        cameraZoomFactor = Lerp(fromFactor, zoomFactor, progress);
        ShowPodiumAt(Lerp(from, to, progress));
        co_await NextFrame();
    }
    // The loop ends before progress reaches 1, so the exact end is set here. A duration of 0 skips
    // the loop and jumps straight to it.
    cameraZoomFactor = zoomFactor;
    ShowPodiumAt(to);
}

// A unit is a reference pixel, so that the podium fits what the screens show around it. They take more of a low window:
// there the hall is smaller, and the podium stands higher over the panels that lift it.
void GarageBackground::ShowPodiumAt(Vector2 place) {
    constexpr float LIFT = 4;
    constexpr float USUAL_HEIGHT = ScreenDimensions::ANDROID_REFERENCE_SCREEN.y;
    // Stored before the lift is added: moves start from this value, and a change of orientation
    // passes it in again, so the lift would otherwise pile up.
    podiumPlace = place;
    const auto windowHeight = static_cast<float>(ScreenDimensions::Height());
    const float visibleHeight = std::max(windowHeight, USUAL_HEIGHT);
    // At 80% of the usual height the ratio is 1.25, and y is multiplied by 1 + 4 * 0.25 = 2. From
    // the usual height upwards the ratio is 1 and nothing is lifted.
    place.y *= 1 + LIFT * (visibleHeight / windowHeight - 1);
    // The camera goes the opposite way: a place 100 to the right puts it 100 to the left of the
    // hall. In a window 1.5 times the usual height the zoom value is 1.5 times as large; in a
    // lower one it doesn't shrink.
    CameraController::Instance()->ForceSetCameraZoom(XY(Position()) - place,
                                                     cameraZoomFactor * visibleHeight / USUAL_HEIGHT);
}

void GarageBackground::MainMenuScreen_OnIsHideTanks(bool isHideTanks) {
    GarageTank* const tank = GetCurrentGarageTank();
    if (tank && isHideTanks) {
        tank->HideTank();
    } else if (tank && !isActiveTankShowingNow) {
        // Reached only if the tank was hidden before, so one that already stands there isn't shown
        // a second time.
        tank->ShowTank();
    }
    // Set last, as the branch above needs the old value. HideTanks reads it too, so a tank
    // selected while tanks are hidden stays hidden.
    isActiveTankShowingNow = !isHideTanks;
}

// Of two players on one device, the winner's tank stands there from now on.
void GarageBackground::ResultScreen_OnVictory(bool isCelebrated) {
    // Without a celebration only the light goes out; the selected tank stays.
    victoryLight->SetActive(isCelebrated);
    if (isCelebrated) {
        ChangeSelectedTank(LevelManager::Instance()->CurrentTankType());
    }
}

// The popup shows a copy of the tank: the tank itself stands still meanwhile.
void GarageBackground::GUIPopup_OnShow(GUIPopup* popup) {
    GarageTank* const tank = GetCurrentGarageTank();
    if (tank && popup->typePopup == PopupType::UpdateWeaponLevel) {
        tank->StopAnimation();
    }
}

void GarageBackground::GUIPopup_OnHideActivePopup(GUIPopup* popup) {
    if (popup->typePopup == PopupType::UpdateWeaponLevel) {
        Scheduler::CallMethodWithDelay(
            this,
            [this] {
                // Looked up when the delay is over, so it is the tank selected at that time that
                // moves again.
                if (GarageTank* const tank = GetCurrentGarageTank()) {
                    tank->SetIsTankAnimationStopped(false);
                }
            },
            DELAY_AFTER_UPGRADE);
    }
}
