#include "ResultScreen.h"

#include "AudioManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "MenuEvents.h"
#include "ProgressManager.h"

COMPONENT(ResultScreen);

static const char* const RADIO_MUSIC = "musicMenu_0_radio";

void ResultScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(logoLabel, defeatColor, rewardCell, rewardLabel, coinsLabel, skipButton, rewardForWin, rewardForDefeat,
           showRewardDelay, rewardTweenScaleDuration, pauseBetweenChargeCoins);
}

void ResultScreen::OnEnable() {
    Listen(skipButton->OnClick, &ResultScreen::SkipButton_OnClick);
    Listen(ProgressManager::CoinsUpdate, &ResultScreen::ProgressManager_CoinsUpdate);
    AudioManager::Instance()->PlayRadioMusicWithKey(RADIO_MUSIC);
    AudioManager::Instance()->SetIsEnableRadioMusic(true);
}

void ResultScreen::OnDisable() {
    MenuEvents::OnVictory(false);
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->StopRadioMusicWithKey(RADIO_MUSIC);
    }
}

void ResultScreen::Start() {
    LevelManager& levels = *LevelManager::Instance();
    const ResultScreenType result =
        levels.LastLevelResultType == ResultScreenType::None ? ResultScreenType::Win : levels.LastLevelResultType;
    const bool hasWon = result == ResultScreenType::Win;
    levels.currentSessionTankTypeLeftPlayer = TankType::None;
    levels.currentSessionTankTypeRightPlayer = TankType::None;

    unpaidReward = hasWon ? rewardForWin : rewardForDefeat;
    logoLabel->text = LogoText(result);
    const bool isCelebrated = hasWon || levels.LastLevelType == LevelType::OneVsOneLevel;
    MenuEvents::OnVictory(isCelebrated);
    if (!isCelebrated) {
        logoLabel->color = defeatColor;
        logoLabel->useGradient = false;
    }
    coinsLabel->text = std::to_string(ProgressManager::Instance()->Coins());
    rewardLabel->text = fmt::format("+{}", unpaidReward);
    rewardCell->HideImmediately();
    AudioManager::Instance()->PlayAudioWithKey(hasWon ? "RESULT_WIN" : "RESULT_LOSE");
    StartRoutine(ShowReward());
}

// Two players on one device hear who of them has won.
std::string ResultScreen::LogoText(ResultScreenType result) const {
    const bool isOneVsOne = LevelManager::Instance()->LastLevelType == LevelType::OneVsOneLevel;
    switch (result) {
        case ResultScreenType::Defeat:
            return isOneVsOne ? "ui.screen.result.player2.text" : "ui.screen.result.defeat";
        case ResultScreenType::Draw:
            return "";
        default:
            return isOneVsOne ? "ui.screen.result.player1.text" : "ui.screen.result.victory";
    }
}

Routine ResultScreen::ShowReward() {
    co_await Seconds(showRewardDelay);
    rewardCell->Show();
    co_await Seconds(rewardTweenScaleDuration + pauseBetweenChargeCoins);
    ChargeTotalCoins();
}

// Once, however the screen is left.
void ResultScreen::ChargeTotalCoins() {
    if (const int32_t reward = std::exchange(unpaidReward, 0)) {
        ProgressManager::Instance()->AddCoins(reward);
    }
}

void ResultScreen::CloseAnimationStart() {
    ChargeTotalCoins();
    GUIScreen::CloseAnimationStart();
}

void ResultScreen::SkipButton_OnClick() {
    ChargeTotalCoins();
    GameManager::Instance()->SetCurrentGameState(LevelManager::StateAfterResult());
}

void ResultScreen::ProgressManager_CoinsUpdate(bool) {
    coinsLabel->text = std::to_string(ProgressManager::Instance()->Coins());
    AudioManager::Instance()->PlayAudioWithKey("coinCounter");
}
