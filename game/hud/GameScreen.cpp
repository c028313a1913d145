#include "GameScreen.h"

#include "AdvertisingManager.h"
#include "AudioManager.h"
#include "CameraController.h"
#include "Constant.h"
#include "ContentManager.h"
#include "EmojiPanel.h"
#include "GUIManager.h"
#include "HealthBars.h"
#include "ITutorial.h"
#include "Level.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TankNavigationArrow.h"
#include "Time.h"
#include "TweenScale.h"
#include "VibrationManager.h"
#include "WeaponsBar.h"

COMPONENT(GameScreen);

static const std::string MUSIC = "musicInGame_0";
static const std::string MUFFLED_MUSIC = "musicInGame_0_radio";

void GameScreen::Describe(Fields& fields) {
    BattleScreen::Describe(fields);
    FIELDS(widthMovementArea, heightMovementArea, widthTargetArea, heightTargetArea, minStretchMove, lagControlTime,
           aimKnobReach, controlTankSpriteHorizontal, controlWeaponSpriteHorizontal,
           controlWeaponSpriteHorizontalBackground, controlTankSprites, controlTankBackgroundSprites,
           controlWeaponSprites, controlWeaponBackdroundSprites, fireButton, fireButtonCell, fireSprites,
           fireDisabledSprites, fireSpriteDisabled, fireTweenScale, weaponSelectButton, weaponSelectNotification,
           weaponsBar, allHudElementsHorizontal, fadeControl, fuelControl, hudRootCell, healthBars, leftPlayerNick,
           rightPlayerNick, leftIconSprite, rightIconSprite, timerText, turnMarker, turnText, turnTweenScale,
           tankNavigationArrowTemplate, menuRoot, emojiPanel, controlTankTutorialAnimation,
           controlWeaponTutorialAnimation, weaponChooseTutorialAnimation);
}

void GameScreen::Awake() {
    BattleScreen::Awake();
    areControlsBoundToView = false;
    MeasureSticks();
    EnableMenuButtons(false);
}

void GameScreen::OnEnable() {
    BattleScreen::OnEnable();
    Listen(fireButton->OnClick, &GameScreen::FireButton_OnClick);
    Listen(weaponSelectButton->OnClick, &GameScreen::WeaponSelectButton_OnClick);
    for (const Ref<SpriteUIItem>& button : menuButtons) {
        Listen(button->OnClick, &GameScreen::MenuButton_OnClick);
    }
    Listen(TankEngine::OnMovingStateChanged, &GameScreen::TankEngine_OnMovingStateChanged);
    Listen(WeaponSlot::OnWeaponSlotClick, &GameScreen::WeaponSlot_OnWeaponSlotClick);
    Listen(BonusEvents::OnBonusReceived, &GameScreen::BonusBox_OnBonusReceived);
    Listen(IBattle::OnTimerChanged, &GameScreen::Level_OnTimerChanged);
    Listen(IBattle::OnTankCreate, &GameScreen::Level_OnTankCreate);
    Listen(IBattle::OnTankDeathEvent, &GameScreen::Level_OnTankDeathEvent);
    Listen(LevelManager::OnRestartLevel, &GameScreen::LevelManager_OnRestartLevel);
    Listen(TankNavigationArrow::OnTankNavigationArrowPressed,
           &GameScreen::TankNavigationArrow_OnTankNavigationArrowPressed);
    Listen(GUIPopup::OnShow, &GameScreen::GUIPopup_OnShow);
    Listen(GUIPopup::OnHideActivePopup, &GameScreen::GUIPopup_OnHideActivePopup);
}

void GameScreen::Start() {
    Level* const level = CurrentLevel();
    if (level && level->levelType == LevelType::LevelTournament) {
        hudRootCell->Owner().SetActive(false);
        hudRootCell->SetSizeValue(0);
    }
    SetTankStickPressed(false);
    SetAimStickPressed(false);
    ChangeHudState(HudElementsState::Prepare);
    weaponSelectNotification->SetActive(false);
    damageLayoutCell->Owner().SetActive(false);
    emojiPanel->Owner().SetActive(level && level->levelType == LevelType::Multiplayer);
    fuelControl->ShowImmediately();
    // The match may have begun before this screen was there.
    if (level) {
        std::ranges::for_each(level->Tanks(), [this](Tank* tank) { Level_OnTankCreate(tank); });
        level->InitHUDWithNicknames();
    }

    AudioManager& audio = *AudioManager::Instance();
    audio.PlayMusicWithKey(MUSIC);
    audio.PlayRadioMusicWithKey(MUFFLED_MUSIC);
    audio.SetIsEnableRadioMusic(false);
}

void GameScreen::OnDisable() {
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->StopMusicWithKey(MUSIC);
        audio->StopRadioMusicWithKey(MUFFLED_MUSIC);
    }
}

void GameScreen::SetMusicMuffled(const GUIPopup& popup, bool isMuffled) {
    const GUIPopup* const active = GUIManager::ActivePopup();
    if (!active || active == &popup) {
        AudioManager::Instance()->SetIsEnableRadioMusic(isMuffled);
    }
}

void GameScreen::CustomUpdate() {
    BattleScreen::CustomUpdate();
    healthBars->CustomUpdate(Time::Delta());
}

void GameScreen::ShowHudState(HudElementsState state) {
    using enum HudElementsState;
    if (state == EnemyShoot) {
        return;
    }
    const bool isShown = state == PlayerTankTargetingVisible || state == PlayerTankMove;
    for (const Ref<GUILayoutCell>& element : allHudElementsHorizontal) {
        SetShown(element, isShown);
    }
    if (isShown && !isHudShown) {
        fadeControl->Show();
    }
    isHudShown = isShown;
}

void GameScreen::ChangeLevelState(LevelState newState, LevelState previousState) {
    Level* const level = CurrentLevel();
    aimStick.Forget();
    if (!level) {
        return;
    }
    if (previousState == LevelState::Prepare && level->levelType != LevelType::LevelTutorial) {
        EnableMenuButtons(true);
    }
    if (IsTargetingState(newState)) {
        PrepareTurn();
        ShowTurn(newState == LevelState::SecondTeamTargeting);
    }
    turnMarker->Owner().SetActive(newState != LevelState::Prepare && newState != LevelState::Finish);
}

void GameScreen::ShowTurn(bool isSecondTeam) {
    const bool isOneDevice = CurrentLevel()->levelType == LevelType::OneVsOneLevel;
    const bool isBlue = isOneDevice ? !isSecondTeam : IsPlayersTurn();
    const std::string key = isOneDevice ? (isBlue ? "first" : "second") : (isBlue ? "your" : "enemy");
    turnMarker->SetSprite(isBlue ? "pad_your_turn" : "pad_enemy_turn");
    turnText->text = LocalisationManager::LocalizedStringOrSource("ui.screen.game.turn." + key);
    turnTweenScale->ResetTween();
    turnTweenScale->SetEnabled(true);
}

void GameScreen::PrepareTurn() {
    isFireButtonActive = true;
    SetIsNeedShowWeaponsBar(false);  // the last turn may have run out over it
    for (Tank* tank : CurrentLevel()->Tanks()) {
        tank->SetBarrelAngle(tank->TargetBarrelAngle());
        ApplyAimOf(*tank);
    }
    if (const Tank* const tank = CurrentTank()) {
        InitializeWeaponSlots(tank->availableWeapons);
        weaponSelectNotification->SetActive(tank->ShouldViewWeaponNotification);
    }
}

void GameScreen::WeaponSelectButton_OnClick() {
    if (CanControl(CurrentTank()) && CurrentLevel()->IsTargeting()) {
        SetIsNeedShowWeaponsBar(true);
        VibrationManager::PlayVibration(VibrationType::ImpactLight);
        if (ITutorial* const lesson = ITutorial::Current()) {
            lesson->WeaponSelectOpen();
        }
    }
}

void GameScreen::SetIsNeedShowWeaponsBar(bool isNeeded) {
    Tank* const tank = CurrentTank();
    if (isNeeded && !weaponsBar->IsOpen() && tank) {
        InitializeWeaponSlots(tank->availableWeapons);
        tank->ShouldViewWeaponNotification = false;
        weaponSelectNotification->SetActive(false);
    }
    weaponsBar->SetOpen(isNeeded);
}

bool GameScreen::IsListOpen() const { return weaponsBar->IsOpen(); }

const std::vector<Ref<WeaponSlot>>& GameScreen::WeaponSlots() { return weaponsBar->Slots(); }

void GameScreen::InitializeWeaponSlots(const WeaponBar& weapons) { weaponsBar->InitializeWeaponSlots(weapons); }

void GameScreen::WeaponSlot_OnWeaponSlotClick(WeaponType type) {
    Tank* const tank = CurrentTank();
    if (!tank) {
        return;
    }
    ChangeWeaponOn(tank, type, -1);
    if (std::erase(tank->newWeaponTypes, type) > 0) {
        tank->playedWeapons.push_back(type);
    }
    if (ITutorial* const lesson = ITutorial::Current()) {
        lesson->WeaponChoosen(type);
    } else {
        SetIsNeedShowWeaponsBar(false);
    }
}

void GameScreen::BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons, BonusType bonusType) {
    if (Tank* const tank = CurrentTank()) {
        tank->ShouldViewWeaponNotification |=
            bonusType == BonusType::Weapon && !weapons.empty() && tank->DriverID == driverId;
        weaponSelectNotification->SetActive(tank->ShouldViewWeaponNotification);
    }
}

void GameScreen::EnableMenuButtons(bool isEnable) {
    BattleScreen::EnableMenuButtons(isEnable);
    menuRoot->SetActive(isEnable);
}

void GameScreen::MenuButton_OnClick() {
    Constant::changeState(GamePoint::MenuInBattle);
    const LevelState state = CurrentLevel() ? CurrentLevel()->CurrentLevelState() : LevelState::Finish;
    if (state != LevelState::PreFinish && state != LevelState::Finish) {
        OnMenuButtonPressed();
        AdvertisingManager::Instance()->HideBanner();
        GUIManager::ShowPopup(PopupType::PausePopup);
    }
}

void GameScreen::Level_OnTimerChanged(float seconds) {
    const float rest = CurrentLevel() ? CurrentLevel()->timerDuration - seconds : 0;
    timerText->text = std::to_string(std::clamp(RoundToInt(rest), 0, 30));
}

void GameScreen::UpdateFuelProgresBarVolume(Tank* tank, bool isScaleBar) {
    BattleScreen::UpdateFuelProgresBarVolume(tank, isScaleBar);
    if (isScaleBar) {
        fuelControl->Show();
    }
}

static void ShowBadge(Sprite& sprite, const std::vector<std::string>& badges, int index) {
    if (!badges.empty()) {
        sprite.SetSprite(badges[std::min(static_cast<size_t>(std::max(index, 0)), badges.size() - 1)]);
    }
}

void GameScreen::InitHUDWithNicknames(const std::string& leftName, const std::string& rightName) {
    leftPlayerNick->text = leftName;
    rightPlayerNick->text = rightName;
    const Level* const level = CurrentLevel();
    if (!level || level->IsOver()) {
        return;
    }
    const ContentManager& content = *ContentManager::Instance();
    // In a tournament the newest tank is the one that fights, and each cup has its own picture.
    ShowBadge(*leftIconSprite, content.allTanksLevels, level->FirstTeamTanks().back()->CurrentTankLevel());
    if (level->levelType == LevelType::LevelTournament) {
        ShowBadge(*rightIconSprite, content.allTournmaentIcons,
                  LevelManager::Instance()->CurrentChoosedTournament.number - 1);
    } else {
        ShowBadge(*rightIconSprite, content.allTanksLevels, level->SecondTeamTanks().front()->CurrentTankLevel());
    }
}

void GameScreen::Level_OnTankCreate(Tank* tank) {
    const auto isOfTank = [&](const TankNavigationArrow* arrow) { return arrow && arrow->ParentTank() == tank; };
    if (std::ranges::none_of(tankNavigationArrows, isOfTank)) {
        TankNavigationArrow* const arrow = Clone(&*tankNavigationArrowTemplate, &GetTransform());
        arrow->SetParentTank(tank);
        tankNavigationArrows.emplace_back(arrow);
        ShareArrows();
    }
}

void GameScreen::Level_OnTankDeathEvent(Tank* tank) {
    for (const TankNavigationArrow* arrow : tankNavigationArrows) {
        if (arrow && arrow->ParentTank() == tank) {
            Destroy(&arrow->Owner());
        }
    }
    std::erase_if(tankNavigationArrows,
                  [&](const TankNavigationArrow* arrow) { return !arrow || arrow->ParentTank() == tank; });
    ShareArrows();
}

void GameScreen::ShareArrows() {
    for (TankNavigationArrow* arrow : tankNavigationArrows) {
        arrow->SetArrows(tankNavigationArrows);
    }
}

void GameScreen::TankNavigationArrow_OnTankNavigationArrowPressed(Tank* tank) {
    CameraController* const camera = CameraController::InstanceIfExist();
    if (tank && camera) {
        camera->SetIsSwipe(true);
        camera->SetPosition(
            CameraInfo::SetCamera(0.2f, tank->Position(), CameraInfo::KEEP_SCALE, 0, {}, CameraTweenType::ToTankFly,
                                  CameraTweenType::Default, CameraState::TweenPosition, 0, true),
            true);
        camera->BackgroundButtonDown();
    }
}

void GameScreen::LevelManager_OnRestartLevel() { SetActiveHudEffectWithType(WeaponOnTerrainType::Radiation, false); }

Transform* GameScreen::ControlWeaponStickTransform() {
    return &controlWeaponSpriteHorizontalBackground->GetTransform();
}
Transform* GameScreen::ControlTankStickTransform() { return &controlTankSpriteHorizontal->GetTransform(); }
Transform* GameScreen::FireButtonTransform() { return &fireButton->GetTransform(); }
Transform* GameScreen::WeaponChooseTransform() { return &weaponSelectButton->GetTransform(); }
Transform* GameScreen::FuelTransform() { return &fuelControl->GetTransform(); }
