#include "BattleScreen.h"

#include "CameraController.h"
#include "CharacterManager.h"
#include "CustomDebug.h"
#include "GUIManager.h"
#include "HudEffect.h"
#include "ITutorial.h"
#include "Level.h"
#include "LevelManager.h"
#include "SharingDamageInfo.h"
#include "SpriteUIManager.h"
#include "Tank.h"

void BattleScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(backgroundButtons, menuButtons, parentForTankUI, sharingDamageInfo, hudEffect, controlWeaponStickCell,
           controlTankStickCell, weaponChooseCell, damageLayoutCell, weaponIconSpriteHorizontal, timerLayouters,
           timerProgressBars, timerCounters, fuelProgressBars, emojiPositionInfoLeft, emojiPositionInfoRight);
}

void BattleScreen::Awake() { SetCurrent(this); }

void BattleScreen::OnDestroy() {
    if (IGameScreen::Current() == this) {
        SetCurrent(nullptr);
    }
}

void BattleScreen::OnEnable() {
    for (const Ref<SpriteUIItem>& background : backgroundButtons) {
        Listen(background->OnDownUIItem, &BattleScreen::Background_OnDown);
        Listen(background->OnUp, &BattleScreen::Background_OnUp);
    }
    Listen(SpriteUIManager::Instance()->OnAnyPress, &BattleScreen::SpriteUIManager_OnAnyPress);
    Listen(SpriteUIManager::Instance()->OnScrollWheelChange, &BattleScreen::SpriteUIManager_OnScrollWheelChange);
    Listen(IBattle::OnLevelStateChanged, &BattleScreen::Level_OnLevelStateChanged);
}

Level* BattleScreen::CurrentLevel() {
    const LevelManager* const manager = LevelManager::InstanceIfExist();
    return manager ? manager->CurrentLevel() : nullptr;
}

Tank* BattleScreen::CurrentTank() { return CurrentLevel() ? CurrentLevel()->CurrentTank() : nullptr; }

Tank* BattleScreen::PlayerTank() { return CurrentLevel() ? CurrentLevel()->PlayerTank() : nullptr; }

bool BattleScreen::IsPlayersTurn() {
    const Level* const level = CurrentLevel();
    return level && std::ranges::count(level->CurrentTeam(), PlayerTank());
}

bool BattleScreen::CanControl(const Tank* tank) {
    const Level* const level = CurrentLevel();
    if (!level || !tank) {
        return false;
    }
    return level->levelType != LevelType::Multiplayer || (tank == PlayerTank() && !tank->IsReadyForShot());
}

bool BattleScreen::IsRefused(TouchType type) {
    const ITutorial* const lesson = ITutorial::Current();
    return lesson && ((type == TouchType::TankControl && lesson->IsDisableTankControl()) ||
                      (type == TouchType::Target && lesson->IsDisableWeaponControl()));
}

void BattleScreen::SetShown(const Component* part, bool isShown) {
    if (part) {
        part->GetTransform().SetLocalScale(Vector3(isShown ? 1.0f : 0.0f));
    }
}

Vector2 BattleScreen::PlaceOf(const Component& part) const { return XY(GetTransform().ToLocal(part.Position())); }

Vector2 BattleScreen::OnScreen(Vector2 pixel) const {
    return XY(GetTransform().ToLocal(GUIManager::Instance()->guiCamera->ScreenToWorld(WithZ(pixel))));
}

bool BattleScreen::IsBackgroundAt(Vector2 pixel) const {
    const SpriteUIItem* const under = SpriteUIManager::Instance()->RaycastForUIItem(pixel);
    return std::ranges::count(backgroundButtons, under, &Ref<SpriteUIItem>::Get) > 0;
}

void BattleScreen::SpriteUIManager_OnAnyPress() {
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == Touch::Phase::Began) {
            std::erase(freeFingers, touch.finger);
            if (IsBackgroundAt(touch.position)) {
                freeFingers.push_back(touch.finger);
            }
        }
    }
}

std::vector<Vector2> BattleScreen::FreeFingers() const {
    std::vector<Vector2> places;
    for (const Touch& touch : Input::Touches()) {
        if (std::ranges::count(freeFingers, touch.finger)) {
            places.push_back(touch.position);
        }
    }
    return places;
}

void BattleScreen::Background_OnDown(SpriteUIItem* background) {
    pressedBackground = background;
    beginPixel = previousSwipePixel = background->LastTouch().position;
    previousFingerDistance = 0;
    touchType = TouchType::Tap;
    if (CameraController* const camera = CameraController::InstanceIfExist()) {
        camera->BackgroundButtonDown();
    }
    BeginTouch();
    Level* const level = CurrentLevel();
    if (!level) {
        return;
    }
    level->OnDownTap();
    const Tank* const player = PlayerTank();
    const bool isAiming = level->IsTargeting() && IsPlayersTurn() && player && !player->IsReadyForShot();
    if (isAiming && CanControl(CurrentTank())) {
        touchType = TouchTypeAt(OnScreen(beginPixel));
    }
}

void BattleScreen::Background_OnUp() {
    EndTouch();
    touchType = TouchType::None;
    if (CameraController* const camera = CameraController::InstanceIfExist()) {
        camera->DisableCameraFollowOnSwipe();
    }
}

void BattleScreen::Level_OnLevelStateChanged(LevelState newState, LevelState previousState) {
    isControlsDisable = newState == LevelState::Prepare || (isControlsDisable && !IsTargetingState(newState));
    ChangeLevelState(newState, previousState);
}

void BattleScreen::CustomUpdate() {
    const Vector2 finger = pressedBackground ? pressedBackground->LastTouch().position : beginPixel;
    const Tank* const player = PlayerTank();
    const bool isHeld = isControlsDisable || (player && player->IsFrozenCantMove());
    if (IsRefused(touchType)) {
        touchType = TouchType::None;
    }
    if (touchType == TouchType::TankControl && !isHeld) {
        Drive(OnScreen(finger));
    } else if (touchType == TouchType::Target) {
        const Vector2 drag = FreeFingers().size() == 1 ? finger - beginPixel : Vector2(0.0f);
        if (drag != Vector2(0.0f) && !isControlsDisable && IsPlayersTurn() && !player->IsReadyForShot()) {
            Aim(drag * GUIManager::GuiScale());
        }
    } else if (touchType != TouchType::None) {
        MoveCamera();
    }
    if (CurrentLevel()->levelType != LevelType::LevelTutorial) {
        CheckHudState();
    }
}

// One finger that is left of two doesn't move the camera.
void BattleScreen::MoveCamera() {
    CameraController* const camera = CameraController::InstanceIfExist();
    const std::vector<Vector2> fingers = FreeFingers();
    if (!camera) {
        return;
    }
    if (fingers.size() == 1 && touchType != TouchType::Zoom) {
        touchType = TouchType::Swipe;
        camera->UpdateCameraSwipe(previousSwipePixel, fingers.front());
        previousSwipePixel = fingers.front();
    } else if (fingers.size() == 2) {
        touchType = TouchType::Zoom;
        const float distance = Length(fingers[0] - fingers[1]);
        if (previousFingerDistance > 0) {
            camera->UpdateCameraZoom(previousFingerDistance - distance, (fingers[0] + fingers[1]) / 2.0f);
        }
        previousFingerDistance = distance;
    }
}

// The wheel of a mouse is a pinch, unless it turns a list or a window is open.
void BattleScreen::SpriteUIManager_OnScrollWheelChange(float clicks) {
    constexpr float PIXELS_PER_CLICK = 60;
    CameraController* const camera = CameraController::InstanceIfExist();
    if (camera && !GUIManager::ActivePopup() && !IsListOpen()) {
        camera->UpdateCameraZoom(-clicks * PIXELS_PER_CLICK, Input::MousePosition());
    }
}

void BattleScreen::DriveTank(MovingState direction) {
    Tank* const tank = CurrentTank();
    if (!tank || tank->IsAI() || !tank->IsTargetingTank()) {
        return;
    }
    constexpr float END = 110;  // there the field is over, and a push would only burn fuel
    const TankEngine& engine = *tank->Engine();
    const float room = direction == MovingState::MoveRight ? engine.PossibleRouteRightDestination()
                                                           : engine.PossibleRouteLeftDestination();
    const bool isTutorial = CurrentLevel()->levelType == LevelType::LevelTutorial;
    if (room < END) {
        tank->ForceStop();
    } else if (CanControl(tank) && (!isTutorial || direction == MovingState::MoveRight)) {
        tank->SetMovingState(direction);
    }
    UpdateFuelProgresBarVolume(tank, false);
}

HudSituation BattleScreen::Situation() const {
    Tank* const player = PlayerTank();
    HudSituation situation{.level = CurrentLevel()->CurrentLevelState(), .isPlayersTurn = IsPlayersTurn()};
    if (player) {
        situation.isPlayerAlive = player->IsAlive();
        situation.isDriving = player->MovingState() != MovingState::None;
        situation.isReadyForShot = player->IsReadyForShot();
        situation.isTankVisible = isPlayerTankVisible || !areControlsBoundToView;
    }
    return situation;
}

void BattleScreen::CheckHudState() {
    Tank* const player = PlayerTank();
    const CameraController* const camera = CameraController::InstanceIfExist();
    isPlayerTankVisible = player && camera && camera->IsVisibleObject(player->Position());
    const HudSituation situation = Situation();
    if (hudEffect) {
        hudEffect->SetActiveMoveControlEffect(situation.isPlayerAlive && player->IsTargetingTank());
    }
    ChangeHudState(HudStateOf(situation, currentHudElementsState));
}

void BattleScreen::ChangeHudState(HudElementsState state) {
    if (state != currentHudElementsState) {
        currentHudElementsState = state;
        ShowHudState(state);
    }
}

void BattleScreen::DeactiveHudOnFire() {
    isControlsDisable = true;
    touchType = TouchType::None;
    ChangeHudState(HudElementsState::PlayerTankShoot);
    if (Tank* const tank = CurrentTank()) {
        tank->ForceStop();
    }
}

void BattleScreen::HandleRoundDamageInfo() {
    if (sharingDamageInfo) {
        sharingDamageInfo->HandleRoundDamageInfo();
    }
}

// The first one when all are taken: two emojis then share it.
EmojiPositionInfo& BattleScreen::GetPositionForEmoji(bool isFromLeft) {
    std::vector<EmojiPositionInfo>& places = isFromLeft ? emojiPositionInfoLeft : emojiPositionInfoRight;
    if (places.empty()) {
        places.emplace_back();
    }
    const auto free = std::ranges::find(places, true, &EmojiPositionInfo::isFree);
    return free == places.end() ? places.front() : *free;
}

void BattleScreen::UpdateFuelProgresBarVolume(Tank* tank, bool /*isScaleBar*/) {
    const TankEngine& engine = *tank->Engine();
    for (const Ref<SpriteProgressBar>& bar : fuelProgressBars) {
        bar->SetFillAmount(engine.GasTankVolume() / std::max(engine.MaxGasTankVolume(), 1.0f));
    }
}

void BattleScreen::SetTimerActive(bool isActive) {
    for (const Ref<SceneObject>& timer : timerLayouters) {
        SetShown(&timer->GetTransform(), isActive);
    }
}

void BattleScreen::SetTimerFillAmount(float fillAmount, int currentTime) {
    for (const Ref<SpriteProgressBar>& bar : timerProgressBars) {
        bar->SetFillAmount(fillAmount);
    }
    for (const Ref<SpriteTextMesh>& counter : timerCounters) {
        counter->text = std::to_string(currentTime);
    }
}

// The aim stays, so that the preview shows how the new weapon flies.
void BattleScreen::ChangeWeaponOn(Tank* tank, WeaponType weaponType, int weaponLevel) {
    const SceneObject* const weapon = CharacterManager::Instance()->WeaponByType(weaponType);
    if (!weapon) {
        CustomDebug::LogWarning("WEAPON IS NULL");
        return;
    }
    tank->ChangeWeapon(weapon, weaponLevel);
    CurrentLevel()->OnDragWeapon(tank->WeaponDragRatio(), tank->WeaponAngle);
}

void BattleScreen::SetWeaponIcon(const std::string& iconName) {
    if (weaponIconSpriteHorizontal) {
        weaponIconSpriteHorizontal->SetSprite(iconName);
    }
}

void BattleScreen::EnableMenuButtons(bool isEnable) {
    for (const Ref<SpriteUIItem>& button : menuButtons) {
        button->Owner().SetActive(isEnable);
        SetShown(button, isEnable);
    }
}

void BattleScreen::SetActiveHudUpperCornerEffect(UpperCornerEffectType type, bool isActive) {
    if (hudEffect) {
        hudEffect->SetActiveUpperCornerEffectWithType(type, isActive);
    }
}

void BattleScreen::SetActiveHudEffectWithType(WeaponOnTerrainType type, bool isActive) {
    if (hudEffect) {
        hudEffect->SetEffectForWeaponOnTerrainType(type, isActive);
    }
}

void BattleScreen::SetActiveHudHillEffectWithType(WeaponOnTerrainType type, bool isActive) {
    if (hudEffect) {
        hudEffect->SetEffectForHillOnTerrainType(type, isActive);
    }
}

void BattleScreen::SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive) {
    if (hudEffect) {
        hudEffect->SetActiveMoveControlEffectWithType(type, isActive);
    }
}
