/*
 * Ties the battle's controls and displays to the player's tank and the current level. Both are
 * looked up anew each time, so a missing level or tank shows up as null. CheckHudState gathers a
 * HudSituation, turns it into a state, and passes it through ChangeHudState to ShowHudState, which
 * shows and hides the groups of elements. Level events start each turn through PrepareTurn, and
 * firing locks the controls until a targeting state unlocks them.
 */
#include "BattleScreen.h"

#include "ArrayExtention.h"
#include "BattleDisplays.h"
#include "CameraController.h"
#include "CharacterManager.h"
#include "CustomDebug.h"
#include "EmojiPanel.h"
#include "GUIManager.h"
#include "HudEffect.h"
#include "ITutorial.h"
#include "Level.h"
#include "LevelManager.h"
#include "Retina.h"
#include "SharingDamageInfo.h"
#include "SpriteUIManager.h"
#include "Tank.h"
#include "VibrationManager.h"
#include "WeaponsBar.h"

void BattleScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(backgroundButtons, menuButtons, parentForTankUI, sharingDamageInfo, hudEffect, controlWeaponStickCell,
           controlTankStickCell, weaponChooseCell, damageLayoutCell, emojiPositionInfoLeft, emojiPositionInfoRight,
           emojiPanel, widthMovementArea, heightMovementArea, widthTargetArea, heightTargetArea, minStretchMove,
           lagControlTime, aimKnobReach, controlTankSpriteHorizontal, controlWeaponSpriteHorizontal,
           controlWeaponSpriteHorizontalBackground, controlTankSprites, controlTankBackgroundSprites,
           controlWeaponSprites, controlWeaponBackdroundSprites, fireButton, fireButtonCell, weaponSelectButton,
           weaponIconSpriteHorizontal, weaponSelectNotification, weaponsBar, allHudElementsHorizontal,
           movingHideElementsHorizontal, weaponSelectCellHorizontal, tankLocationLayoutersHorizontal, fadeControl,
           timerLayouters, timerProgressBars, timerCounters, fuelControl, fuelProgressBars,
           controlTankTutorialAnimation, controlWeaponTutorialAnimation, weaponChooseTutorialAnimation);
}

void BattleScreen::Awake() {
    SetCurrent(this);
    // Half the width of the target area, in pixels: a width of 300 at a multiplier of 2 gives a
    // reach of 300.
    aimStick.reach = widthTargetArea * Retina::Multiplier() / 2;
    aimStick.lag = lagControlTime;
    // They come back when the level leaves Prepare, except in the tutorial.
    EnableMenuButtons(false);
}

void BattleScreen::OnDestroy() {
    // Another screen may have become the current one by now, and it must not be unregistered.
    if (IGameScreen::Current() == this) {
        SetCurrent(nullptr);
    }
}

void BattleScreen::OnEnable() {
    for (const Ref<SpriteUIItem>& background : backgroundButtons) {
        Listen(background->OnDownUIItem, &BattleScreen::Background_OnDown);
        Listen(background->OnUp, &BattleScreen::Background_OnUp);
    }
    for (const Ref<SpriteUIItem>& button : menuButtons) {
        Listen(button->OnClick, &BattleScreen::MenuButton_OnClick);
    }
    // The fire button is optional. The weapon button below is used without a test and has to be
    // assigned.
    if (fireButton) {
        Listen(fireButton->OnClick, &BattleScreen::FireButton_OnClick);
    }
    Listen(weaponSelectButton->OnClick, &BattleScreen::WeaponSelectButton_OnClick);
    Listen(WeaponSlot::OnWeaponSlotClick, &BattleScreen::WeaponSlot_OnWeaponSlotClick);
    Listen(BonusEvents::OnBonusReceived, &BattleScreen::BonusBox_OnBonusReceived);
    Listen(SpriteUIManager::Instance()->OnAnyPress, &BattleScreen::SpriteUIManager_OnAnyPress);
    Listen(SpriteUIManager::Instance()->OnScrollWheelChange, &BattleScreen::SpriteUIManager_OnScrollWheelChange);
    Listen(IBattle::OnLevelStateChanged, &BattleScreen::Level_OnLevelStateChanged);
    Listen(IBattle::OnTimerChanged, &BattleScreen::Level_OnTimerChanged);
    Listen(LevelManager::OnRestartLevel, &BattleScreen::LevelManager_OnRestartLevel);
}

void BattleScreen::Start() {
    Level* const level = CurrentLevel();
    if (level) {
        BattleDisplays::SetActiveGUIObjects(*level, level->CurrentLevelState());  // the match may have begun before
    }
    SetTankStickPressed(false);
    SetAimStickPressed(false);
    ChangeHudState(HudElementsState::Prepare);
    weaponSelectNotification->SetActive(false);
    damageLayoutCell->Owner().SetActive(false);
    // Emojis are for multiplayer only; without a level the panel is off as well.
    emojiPanel->Owner().SetActive(level && level->levelType == LevelType::Multiplayer);
}

Level* BattleScreen::CurrentLevel() {
    const LevelManager* const manager = LevelManager::InstanceIfExist();
    return manager ? manager->CurrentLevel() : nullptr;
}

// Null without a level, so callers that test the tank have tested the level too.
Tank* BattleScreen::PlayerTank() { return CurrentLevel() ? CurrentLevel()->PlayerTank() : nullptr; }

bool BattleScreen::IsPlayersTurn() {
    const Level* const level = CurrentLevel();
    return level && Contains(level->CurrentTeam(), PlayerTank());
}

Vector2 BattleScreen::PlaceOf(const Component& part) const { return XY(GetTransform().ToLocal(part.Position())); }

// Goes from pixels through the GUI camera into this screen's local space, the same space as
// PlaceOf, so that the two results can be compared.
Vector2 BattleScreen::OnScreen(Vector2 pixel) const {
    return XY(GetTransform().ToLocal(GUIManager::Instance()->guiCamera->ScreenToWorld(WithZ(pixel))));
}

void BattleScreen::Level_OnLevelStateChanged(LevelState newState, LevelState previousState) {
    // Prepare locks the controls and a targeting state unlocks them. Any other state keeps what
    // was there, so a lock set by firing lasts through the shot until the next targeting.
    isControlsDisable = newState == LevelState::Prepare || (isControlsDisable && !IsTargetingState(newState));
    // An aim that is still held must not carry over into the new state.
    aimStick.Forget();
    const Level* const level = CurrentLevel();
    // Only the step out of Prepare does this, so later changes don't touch the buttons.
    if (level && previousState == LevelState::Prepare && level->levelType != LevelType::LevelTutorial) {
        EnableMenuButtons(true);
    }
    if (level && IsTargetingState(newState)) {
        PrepareTurn();
    }
}

// Needs a current level, which the caller has tested.
void BattleScreen::PrepareTurn() {
    SetIsNeedShowWeaponsBar(false);  // the last turn may have run out over it
    // Every tank is brought to its target angle, not only the player's, and is then told its angle
    // with an unchanged drag ratio.
    for (Tank* tank : CurrentLevel()->Tanks()) {
        tank->SetBarrelAngle(tank->TargetBarrelAngle());
        tank->AngleOnChange(tank->WeaponDragRatio(), tank->TargetBarrelAngle());
    }
    if (const Tank* const tank = PlayerTank()) {
        InitializeWeaponSlots(tank->availableWeapons);
        // A notice that hasn't been seen yet stays lit from turn to turn.
        weaponSelectNotification->SetActive(tank->ShouldViewWeaponNotification);
    }
}

// Needs a current level. Without a player's tank the fields about it keep their defaults.
HudSituation BattleScreen::Situation() const {
    Tank* const player = PlayerTank();
    HudSituation situation{.level = CurrentLevel()->CurrentLevelState(), .isPlayersTurn = IsPlayersTurn()};
    if (player) {
        situation.isPlayerAlive = player->IsAlive();
        situation.isDriving = player->MovingState() != MovingState::None;
        situation.isReadyForShot = player->IsReadyForShot();
        // When the controls aren't bound to the view, the tank counts as visible wherever the
        // camera looks.
        situation.isTankVisible = isPlayerTankVisible || !areControlsBoundToView;
    }
    return situation;
}

void BattleScreen::CheckHudState() {
    Tank* const player = PlayerTank();
    const CameraController* const camera = CameraController::InstanceIfExist();
    // Has to come before Situation, which reads this field. Without a tank or a camera the tank
    // counts as not visible.
    isPlayerTankVisible = player && camera && camera->IsVisibleObject(player->Position());
    const HudSituation situation = Situation();
    if (hudEffect) {
        hudEffect->SetActiveMoveControlEffect(situation.isPlayerAlive && player->IsTargetingTank());
    }
    // The present state goes in as well, so the next one may depend on it and not on the situation
    // alone.
    ChangeHudState(HudStateOf(situation, currentHudElementsState));
}

// Asking for the state that is already set does nothing, so this can be called again and again
// without showing the elements anew.
void BattleScreen::ChangeHudState(HudElementsState state) {
    if (state != currentHudElementsState) {
        currentHudElementsState = state;
        ShowHudState(state);
    }
}

void BattleScreen::ShowHudState(HudElementsState state) {
    using enum HudElementsState;
    const auto show = [](const std::vector<Ref<GUILayoutCell>>& elements, bool isShown) {
        std::ranges::for_each(elements, [=](const GUILayoutCell* element) { SetShown(element, isShown); });
    };
    const bool isAway = state == PlayerTankTargetingInvisible;
    const bool isShown = state == PlayerTankTargetingVisible || state == PlayerTankMove;
    // PlayerTankTargetingVisible shows all groups but the tank location, PlayerTankMove only this
    // first one, PlayerTankTargetingInvisible only weapon choice and tank location, and the rest
    // nothing. For an element in several groups the last call decides, so the order matters.
    show(allHudElementsHorizontal, isShown);
    show(movingHideElementsHorizontal, state == PlayerTankTargetingVisible);
    show(weaponSelectCellHorizontal, state == PlayerTankTargetingVisible || isAway);
    show(tankLocationLayoutersHorizontal, isAway);
    // The fade runs only when the HUD comes out of hiding. Going from aiming to driving and back
    // keeps isShown true and doesn't repeat it.
    if (isShown && !isHudShown) {
        fadeControl->Show();
    }
    isHudShown = isShown;
}

// Locks the controls at once instead of waiting for the level to change its state. The touch and
// the aim are dropped too, so a finger still down can't go on steering, and the tank is stopped.
void BattleScreen::DeactiveHudOnFire() {
    isControlsDisable = true;
    touchType = TouchType::None;
    aimStick.Forget();
    ChangeHudState(HudElementsState::PlayerTankShoot);
    if (Tank* const tank = PlayerTank()) {
        tank->ForceStop();
    }
}

void BattleScreen::HandleRoundDamageInfo() {
    if (sharingDamageInfo) {
        sharingDamageInfo->HandleRoundDamageInfo();
    }
}

void BattleScreen::LevelManager_OnRestartLevel() { SetActiveHudEffectWithType(WeaponOnTerrainType::Radiation, false); }

// The first one when all are taken: two emojis then share it.
EmojiPositionInfo& BattleScreen::GetPositionForEmoji(bool isFromLeft) {
    std::vector<EmojiPositionInfo>& places = isFromLeft ? emojiPositionInfoLeft : emojiPositionInfoRight;
    // A side without places gets a default one, so there is always something to refer to. The
    // place isn't marked as taken here.
    if (places.empty()) {
        places.emplace_back();
    }
    const auto free = std::ranges::find(places, true, &EmojiPositionInfo::isFree);
    return free == places.end() ? places.front() : *free;
}

void BattleScreen::UpdateFuelProgresBarVolume(Tank* tank, bool isScaleBar) {
    const TankEngine& engine = *tank->Engine();
    for (const Ref<SpriteProgressBar>& bar : fuelProgressBars) {
        // 30 of 120 gives 0.25. A capacity below 1 counts as 1, which avoids a division by zero.
        bar->SetFillAmount(engine.GasTankVolume() / std::max(engine.MaxGasTankVolume(), 1.0f));
    }
    if (isScaleBar && fuelControl) {
        fuelControl->Show();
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

void BattleScreen::Level_OnTimerChanged(float seconds) {
    const float duration = CurrentLevel() ? CurrentLevel()->timerDuration : 0;
    // The event tells the time that has passed. With a duration of 30 and 12 seconds gone, 18
    // remain: the bar is filled to 0.6 and the counter says 18. At 35 seconds, or without a level,
    // both are 0.
    const float rest = std::max(duration - seconds, 0.0f);
    SetTimerFillAmount(rest / std::max(duration, 1.0f), RoundToInt(rest));
}

void BattleScreen::SetIsNeedShowWeaponsBar(bool isNeeded) {
    Tank* const tank = PlayerTank();
    // Slots are refilled and the notice is cleared only when a closed bar opens. Closing it, or
    // asking again while it is open, leaves both alone.
    if (isNeeded && !weaponsBar->IsOpen() && tank) {
        InitializeWeaponSlots(tank->availableWeapons);
        tank->ShouldViewWeaponNotification = false;
        weaponSelectNotification->SetActive(false);
    }
    weaponsBar->SetOpen(isNeeded);
}

const std::vector<Ref<WeaponSlot>>& BattleScreen::WeaponSlots() { return weaponsBar->Slots(); }

void BattleScreen::InitializeWeaponSlots(const WeaponBar& weapons) { weaponsBar->InitializeWeaponSlots(weapons); }

void BattleScreen::WeaponSelectButton_OnClick() {
    // The lesson is told after the bar has opened, and not at all while the controls are locked.
    if (CanControl()) {
        SetIsNeedShowWeaponsBar(true);
        VibrationManager::PlayVibration(VibrationType::ImpactLight);
        if (ITutorial* const lesson = ITutorial::Current()) {
            lesson->WeaponSelectOpen();
        }
    }
}

void BattleScreen::WeaponSlot_OnWeaponSlotClick(WeaponType type) {
    Tank* const tank = PlayerTank();
    if (!tank) {
        return;
    }
    ChangeWeaponOn(tank, type, -1);
    // erase returns how many it removed, so a weapon moves to the played ones only if it was new.
    // Choosing it a second time adds nothing.
    if (std::erase(tank->newWeaponTypes, type) > 0) {
        tank->playedWeapons.push_back(type);
    }
    // In a tutorial the lesson hears of the choice and the bar isn't closed here.
    if (ITutorial* const lesson = ITutorial::Current()) {
        lesson->WeaponChoosen(type);
    } else {
        SetIsNeedShowWeaponsBar(false);
    }
}

// The aim stays, so that the preview shows how the new weapon flies.
void BattleScreen::ChangeWeaponOn(Tank* tank, WeaponType weaponType, int weaponLevel) {
    const SceneObject* const weapon = CharacterManager::Instance()->WeaponByType(weaponType);
    // An unknown type leaves the tank with its present weapon.
    if (!weapon) {
        CustomDebug::LogWarning("WEAPON IS NULL");
        return;
    }
    tank->ChangeWeapon(weapon, weaponLevel);
    // Sends the unchanged aim to the level as if it had just been dragged. This needs a current
    // level.
    CurrentLevel()->OnDragWeapon(tank->WeaponDragRatio(), tank->TargetBarrelAngle());
}

void BattleScreen::BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons,
                                            BonusType bonusType) {
    if (Tank* const tank = PlayerTank()) {
        // Lit by a weapon bonus with something in it that went to this tank's driver. The |= keeps
        // an earlier notice alive when a later bonus is of another kind or went to someone else.
        tank->ShouldViewWeaponNotification |=
            bonusType == BonusType::Weapon && !weapons.empty() && tank->DriverID == driverId;
        weaponSelectNotification->SetActive(tank->ShouldViewWeaponNotification);
    }
}

void BattleScreen::SetWeaponIcon(const std::string& iconName) {
    if (weaponIconSpriteHorizontal) {
        weaponIconSpriteHorizontal->SetSprite(iconName);
    }
}

void BattleScreen::EnableFireButtons(bool isEnable) {
    // Either part may be missing. Each one that exists is switched both as an object and in its
    // shown state.
    for (const Component* part : std::initializer_list<const Component*>{fireButton, fireButtonCell}) {
        if (part) {
            part->Owner().SetActive(isEnable);
            SetShown(part, isEnable);
        }
    }
}

void BattleScreen::EnableMenuButtons(bool isEnable) {
    for (const Ref<SpriteUIItem>& button : menuButtons) {
        button->Owner().SetActive(isEnable);
    }
}

// The HUD effect is optional; without it this call and the three after it do nothing.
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

// Switches the effect on the move control for one kind of ground effect, while CheckHudState
// switches the one for targeting.
void BattleScreen::SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive) {
    if (hudEffect) {
        hudEffect->SetActiveMoveControlEffectWithType(type, isActive);
    }
}
