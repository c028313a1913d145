/*
 * Runs the main menu, from showing the player's tank and coins to starting a battle. Start clears
 * the session's tanks and fills the labels once, and InitializePlayModes gives the friend mode its
 * open or locked look. Both play buttons end in PlayGame, which stores the level type, raises the
 * menu event and switches to GameState::Versus after playButtonDelay. The flag isBattleRequested
 * ties them together: the first accepted press wins, and later ones change nothing.
 */
#include "MainMenuScreen.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "GUIButtonStateSwitcher.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"
#include "Scheduler.h"
#include "UIButtonScaler.h"

COMPONENT(MainMenuScreen);

static const char* const MUSIC = "musicMenu_0";
static const char* const RADIO_MUSIC = "musicMenu_0_radio";
static const char* const MODE_LOCKED_SPRITE_NAME = "btn_mode_disable";

void MainMenuScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(playVsComputerButton, playVsFriendButton, playVsFriendLabel, playVsFriendIcon, playVsFriendLockLayout,
           playVsFriendTweenPosition, tankCollider, tankNameLabel, coinsLabel, playButtonDelay);
}

void MainMenuScreen::OnEnable() {
    Listen(playVsComputerButton->OnClick, &MainMenuScreen::PlayVsComputerButton_OnClick);
    Listen(playVsFriendButton->OnClick, &MainMenuScreen::PlayVsFriendButton_OnClick);
    Listen(tankCollider->OnDown, &MainMenuScreen::TankCollider_OnClick);

    AudioManager& audio = *AudioManager::Instance();
    audio.PlayMusicWithKey(MUSIC);
    audio.PlayRadioMusicWithKey(RADIO_MUSIC);
    // Both tracks are started, then the radio one is switched off; OnDisable still has to stop
    // both keys.
    audio.SetIsEnableRadioMusic(false);
}

void MainMenuScreen::OnDisable() {
    // The manager may be gone by the time the screen is disabled, and then there is nothing left
    // to stop.
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->StopMusicWithKey(MUSIC);
        audio->StopRadioMusicWithKey(RADIO_MUSIC);
    }
}

void MainMenuScreen::Start() {
    LevelManager& levels = *LevelManager::Instance();
    // On this screen only the friend mode fills in the right tank again, so a battle against the
    // computer goes on with None there.
    levels.currentSessionTankTypeLeftPlayer = TankType::None;
    levels.currentSessionTankTypeRightPlayer = TankType::None;

    const GUITank* const tank = ContentManager::Instance()->GetTankByType(levels.CurrentTankType());
    tankNameLabel->text = tank ? tank->tankName : "";
    coinsLabel->text = std::to_string(ProgressManager::Instance()->Coins());
    InitializePlayModes();
}

// A closed mode tells how much is missing.
void MainMenuScreen::InitializePlayModes() {
    const ProgressManager& progress = *ProgressManager::Instance();
    const bool isOpen = progress.IsFriendModeUnlocked();
    playVsFriendIcon->SetActive(isOpen);
    playVsFriendLockLayout->SetActive(!isOpen);
    if (!isOpen) {
        // With 3 battles fought and 10 needed, the label begins with "3/10", followed by the
        // localized text.
        playVsFriendLabel->text =
            fmt::format("{}/{} {}", progress.BattleCount(), progress.matchesToUnlockFriendMode,
                        LocalisationManager::LocalizedStringOrSource("ui.screen.mainmenu.label.battle.need"));
        playVsFriendButton->soundType = UISoundType::CancelButton;
        // Only the scaling is turned off, not the button itself: its click must still arrive to
        // play the shake.
        Ref(playVsFriendButton->Get<UIButtonScaler>())->SetEnabled(false);
        auto& face = *Ref(playVsFriendButton->Get<GUIButtonStateSwitcher>());
        face.SetNormalSpriteName(MODE_LOCKED_SPRITE_NAME);
        face.SetPressedSpriteName(MODE_LOCKED_SPRITE_NAME);
    }
}

void MainMenuScreen::PlayVsComputerButton_OnClick() {
    AudioManager::Instance()->PlayAudioWithKey("BUTTON_BATTLE");
    PlayGame(LevelType::VsAILevel);
}

// Both players drive the tank that stands in the garage.
void MainMenuScreen::PlayVsFriendButton_OnClick() {
    if (!ProgressManager::Instance()->IsFriendModeUnlocked()) {
        // Going back to the begin state first lets a quick second press restart the shake from its
        // beginning.
        playVsFriendTweenPosition->SetBeginStateImmediately();
        playVsFriendTweenPosition->Play(true);
        return;
    }
    // This check comes before the tank is written. Otherwise a press during the delay of a battle
    // against the computer would still change the right tank, although PlayGame then refuses the
    // new level type.
    if (!isBattleRequested) {
        LevelManager::Instance()->currentSessionTankTypeRightPlayer = LevelManager::Instance()->CurrentTankType();
        PlayGame(LevelType::OneVsOneLevel);
    }
}

void MainMenuScreen::PlayGame(LevelType levelType) {
    // Nothing sets the flag back, so one screen object requests at most one battle.
    if (std::exchange(isBattleRequested, true)) {
        return;
    }
    LevelManager::Instance()->currentLevelType = levelType;
    MenuEvents::OnPlayButtonClick(levelType);
    Scheduler::CallMethodWithDelay(
        this, [] { GameManager::Instance()->SetCurrentGameState(GameState::Versus); }, playButtonDelay);
}
