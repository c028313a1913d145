#include "GarageBackground.h"

#include "CameraController.h"
#include "ContentManager.h"
#include "GUIPopup.h"
#include "LevelManager.h"
#include "Scheduler.h"
#include "ScreenDimensions.h"
#include "Time.h"
#include "TweenEasing.h"

COMPONENT(GarageBackground);

static constexpr float DELAY_AFTER_UPGRADE = 1;

void GarageBackground::Describe(Fields& fields) {
    FIELDS(tanksPlace, victoryLight, cameraDefaultZoomFactor, podiumPlaces, cameraMoveDuration);
}

void GarageBackground::OnEnable() {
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
    levels.GarageSelectedTankType = levels.CurrentTankType();
    InitializeAllTanks();
    HideTanks();
    ShowPodiumAt(podiumPlace);
}

void GarageBackground::InitializeAllTanks() {
    for (const GUITank& info : ContentManager::Instance()->allTanks) {
        if (GarageTank* const tank = GarageTank::Create(info.type, tanksPlace)) {
            tank->InitTank(info.type, info.type == LevelManager::Instance()->GarageSelectedTankType);
            tanks.emplace_back(tank);
        }
    }
}

void GarageBackground::ChangeSelectedTank(int index) {
    ChangeSelectedTank(tanks[static_cast<size_t>(index)]->CachedTankType());
}

void GarageBackground::ChangeSelectedTank(TankType tankType) {
    LevelManager::Instance()->GarageSelectedTankType = tankType;
    HideTanks();
}

GarageTank* GarageBackground::GetCurrentGarageTank() const {
    return selectedTankIndex < tanks.size() ? tanks[selectedTankIndex].Get() : nullptr;
}

// All but the selected one.
void GarageBackground::HideTanks() {
    const TankType selected = LevelManager::Instance()->GarageSelectedTankType;
    const auto found = std::find_if(tanks.begin(), tanks.end(),
                                    [selected](const auto& tank) { return tank->CachedTankType() == selected; });
    if (found != tanks.end()) {
        selectedTankIndex = static_cast<size_t>(found - tanks.begin());
    }
    for (const auto& tank : tanks) {
        const bool isShown = isActiveTankShowingNow && tank->CachedTankType() == selected;
        isShown ? tank->ShowTank() : tank->HideTank();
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
    StopRoutine(cameraMove);
    cameraMove = StartRoutine(MoveCamera(place == podiumPlaces.end() ? Vector2(0.0f) : place->second));
}

Routine GarageBackground::MoveCamera(Vector2 to) {
    const Vector2 from = podiumPlace;
    for (float time = 0; time < cameraMoveDuration; time += Time::Delta()) {
        ShowPodiumAt(Lerp(from, to, Ease(Method::EaseInOut, false, time / cameraMoveDuration)));
        co_await NextFrame();
    }
    ShowPodiumAt(to);
}

// A unit is a reference pixel, so that the podium fits what the screens show around it. They take more of a low window:
// there the hall is smaller, and the podium stands higher over the panels that lift it.
void GarageBackground::ShowPodiumAt(Vector2 place) {
    constexpr float LIFT = 4;
    constexpr float USUAL_HEIGHT = ScreenDimensions::ANDROID_REFERENCE_SCREEN.y;
    podiumPlace = place;
    const auto windowHeight = static_cast<float>(ScreenDimensions::Height());
    const float visibleHeight = std::max(windowHeight, USUAL_HEIGHT);
    place.y *= 1 + LIFT * (visibleHeight / windowHeight - 1);
    CameraController::Instance()->ForceSetCameraZoom(XY(Position()) - place,
                                                     cameraDefaultZoomFactor * visibleHeight / USUAL_HEIGHT);
}

void GarageBackground::MainMenuScreen_OnIsHideTanks(bool isHideTanks) {
    GarageTank* const tank = GetCurrentGarageTank();
    if (tank && isHideTanks) {
        tank->HideTank();
    } else if (tank && !isActiveTankShowingNow) {
        tank->ShowTank();
    }
    isActiveTankShowingNow = !isHideTanks;
}

// Of two players on one device, the winner's tank stands there from now on.
void GarageBackground::ResultScreen_OnVictory(bool isCelebrated) {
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
                if (GarageTank* const tank = GetCurrentGarageTank()) {
                    tank->SetIsTankAnimationStopped(false);
                }
            },
            DELAY_AFTER_UPGRADE);
    }
}
