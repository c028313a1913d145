/*
 * Runs the screen after a battle. Start shows the outcome and the tanks, pays the reward, prepares
 * the chest and leaves the timed part to ShowScore. The coins are booked at once, while
 * coinsOnTheirWay holds them back from the counter until the animation gets there. Handlers that
 * leave the screen set isLeaving first, so that a second click finds it busy. Chests opened from
 * this screen's own buttons go through OpenChest and then GoOn, while skipping leads straight to
 * the menu.
 */
#include "ResultScreen.h"

#include "AdvertisingManager.h"
#include "AudioManager.h"
#include "EffectManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "MenuEvents.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "RouletteManager.h"
#include "TankType.h"

COMPONENT(ResultScreen);

static const char* const RADIO_MUSIC = "musicMenu_0_radio";

void ResultScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(logoAnimation, firePoint, coinsCounter, gemsLabel, slots, rewardCell, rewardLabel, rewardForWin,
           rewardForDefeat, showRewardDelay, rewardTweenScaleDuration, pauseBetweenChargeCoins, pauseBeforeSkipButton,
           freeChest, openButtonControl, openButton, openButtonLabel, videoIcon, openButtonAnimation, effects,
           matchesWithFreeChestOnResult, skipControl, skipButton, minMatchesForInterstishialShow, membership,
           goldChest);
}

void ResultScreen::OnEnable() {
    Listen(openButton->OnClick, &ResultScreen::OpenButton_OnClick);
    Listen(openButtonAnimation->OnNotice, &ResultScreen::OpenButtonAnimation_OnNotice);
    Listen(skipButton->OnClick, &ResultScreen::SkipButton_OnClick);
    Listen(membership->openChestButton->OnClick, &ResultScreen::SubscribeChestButton_OnClick);
    // For members this button stands in for skip, which ShowScore never shows them.
    Listen(membership->nextButton->OnClick, &ResultScreen::SkipButton_OnClick);
    Listen(goldChest->button->OnClick, &ResultScreen::GoldchestButton_OnClick);
    Listen(ProgressManager::CoinsUpdate, &ResultScreen::ProgressManager_CoinsUpdate);
    Listen(ProgressManager::GemsUpdate, &ResultScreen::ProgressManager_GemsUpdate);
    AudioManager::Instance()->PlayRadioMusicWithKey(RADIO_MUSIC);
    AudioManager::Instance()->SetIsEnableRadioMusic(true);
}

void ResultScreen::OnDisable() {
    MenuEvents::OnVictory(false);
    // The audio manager may be gone already, for instance at shutdown, so its absence is allowed
    // for.
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->StopRadioMusicWithKey(RADIO_MUSIC);
    }
}

void ResultScreen::Start() {
    // This is read before Pay, which makes the level manager forget the result. If none was
    // recorded, the battle counts as won.
    const ResultScreenType last = LevelManager::Instance()->LastLevelResultType;
    const ResultScreenType result = last == ResultScreenType::None ? ResultScreenType::Win : last;
    ShowLogo(result);
    ShowPlayers();
    {
        // The payment and a chest that InitializeChest decides belong together, so one scope spans
        // both.
        const CustomPrefs::Together together;
        Pay(result);
        InitializeChest();
    }
    AudioManager::Instance()->PlayAudioWithKey(result == ResultScreenType::Win ? "RESULT_WIN" : "RESULT_LOSE");

    const ProgressManager& progress = *ProgressManager::Instance();
    // With the default of 5, the first four battles bring no interstitial, and a player who bought
    // the ads away gets none at all.
    if (!progress.NoAdsBought() && progress.BattleCount() >= minMatchesForInterstishialShow) {
        AdvertisingManager::Instance()->ShowInterstitial();
    }
    StartRoutine(ShowScore());
}

// Two players on one device hear who of them has won, and that one's tank goes on to the garage.
void ResultScreen::ShowLogo(ResultScreenType result) {
    LevelManager& levels = *LevelManager::Instance();
    const bool hasWon = result == ResultScreenType::Win;
    const bool isOneVsOne = levels.LastLevelType == LevelType::OneVsOneLevel;
    // A win means the left player's, so in a duel any other result points to the right one. The
    // check below leaves out a draw.
    const TankType winner = hasWon ? levels.currentSessionTankTypeLeftPlayer : levels.currentSessionTankTypeRightPlayer;
    if (isOneVsOne && result != ResultScreenType::Draw && winner != TankType::None) {
        levels.SetCurrentTankType(winner);
    }
    // Cleared only now, because the winner was taken from these fields above.
    levels.currentSessionTankTypeLeftPlayer = TankType::None;
    levels.currentSessionTankTypeRightPlayer = TankType::None;

    // In a duel one of the two people at the device has won, so it is celebrated even when the
    // result is not a win.
    const bool isCelebrated = hasWon || isOneVsOne;
    MenuEvents::OnVictory(isCelebrated);
    logoAnimation->words->Owner().SetActive(result != ResultScreenType::Draw);
    // A draw against the computer or others ends here, with neither logo animation nor fire. A
    // drawn duel goes on and plays the animation with its words hidden.
    if (result == ResultScreenType::Draw && !isOneVsOne) {
        return;
    }
    logoAnimation->Show(isCelebrated);
    if (isOneVsOne) {
        logoAnimation->words->text = hasWon ? "ui.screen.result.player1.text" : "ui.screen.result.player2.text";
    } else if (!hasWon) {
        EffectManager::Instance()->PlayEffectWith(EffectType::TankHudFire, firePoint, false);
    }
}

// The most valuable tank of each side. That of both is still there in the end.
void ResultScreen::ShowPlayers() {
    // Pairs compare their first part first, so survival outweighs points: a survivor with 10
    // points beats a wreck with 500.
    const auto value = [](const ResultInfo& info) { return std::pair(!info.isExplode, info.gamePointsValue); };
    std::vector<ResultInfo> results;
    for (const ResultInfo& info : LevelManager::Instance()->LastLevelResults) {
        // Keeps at most one entry for each team. On equal value the earlier one stays.
        const auto rival = std::ranges::find(results, info.isOfFirstTeam, &ResultInfo::isOfFirstTeam);
        if (rival == results.end()) {
            results.push_back(info);
        } else if (value(info) > value(*rival)) {
            *rival = info;
        }
    }
    // With no results this is the end iterator. It is only dereferenced in the loop below for an
    // index within the results, so never in that case.
    const auto best = std::ranges::max_element(results, {}, value);
    // The highest points may belong to another tank than the best one. With a survivor at 10 and a
    // wreck at 500, the bars are measured against 500, yet the survivor is marked as most
    // valuable.
    float most = 0;
    for (const ResultInfo& info : results) {
        most = std::max(most, info.gamePointsValue);
    }
    for (size_t i = 0; i < slots.size(); ++i) {
        if (i < results.size()) {
            // Comparing addresses rather than values marks a single tank even when both are equal.
            slots[i]->Init(results[i], most, &results[i] == &*best);
        } else {
            slots[i]->HideImmediately();
        }
    }
}

// The coins are the player's from now on, whatever happens to the game while they still fly.
void ResultScreen::Pay(ResultScreenType result) {
    // Must be set before AddCoins, since a coins update subtracts it. With 100 coins and a reward
    // of 50, the purse holds 150 while the counter still shows 100.
    coinsOnTheirWay = result == ResultScreenType::Win ? rewardForWin : rewardForDefeat;
    ProgressManager::Instance()->AddCoins(coinsOnTheirWay);
    LevelManager::Instance()->ForgetResult();
    // The label is filled by hand here, as the listener only runs when the gems change.
    ProgressManager_GemsUpdate(ProgressManager::Instance()->Gems());
    rewardLabel->text = "0";
    rewardCell->HideImmediately();
}

void ResultScreen::InitializeChest() {
    const int32_t battles = ProgressManager::Instance()->BattleCount();
    // After the very first battle a member still gets the ordinary chest.
    isMember = ProgressServices::isSubscriptionActive() && battles > 1;
    membership->Owner().SetActive(isMember);
    membership->chest->HideImmediately();
    freeChest->HideImmediately();
    openButtonControl->HideImmediately();
    skipControl->HideImmediately();
    goldChest->HideImmediately();

    // With the defaults, a non-member's chest is free after battles 1 and 2, and asks for a video
    // from battle 3 on. Battles 3 and 4 still offer no skip button; that and the gold chest come
    // from battle 5.
    const bool isVideo = battles >= matchesWithFreeChestOnResult;
    openButtonLabel->text =
        isVideo ? "ui.screen.result.open.button.text.video" : "ui.screen.result.open.button.text.freechest";
    videoIcon->SetActive(isVideo);
    // Whoever can't leave without it has it already.
    if (!isMember && battles < minMatchesForInterstishialShow) {
        isChestDecided = RouletteManager::Instance()->DecideChest(RouletteChestType::Ad);
    }
}

Routine ResultScreen::ShowScore() {
    constexpr float BURST_DURATION = 2;
    const auto celebrate = [](Component& label) {
        VibrationManager::PlayVibration(VibrationType::ImpactLight);
        EffectManager::Instance()->PlayEffectWith(EffectType::DailyChooseCoins, &label.GetTransform(), BURST_DURATION,
                                                  true);
    };
    // With the default times the reward appears after 2 seconds, its amount half a second later,
    // and the counter catches up after 3.5 seconds in all.
    co_await Seconds(showRewardDelay);
    rewardCell->Show();
    co_await Seconds(rewardTweenScaleDuration);
    celebrate(*rewardLabel);
    rewardLabel->text = fmt::format("+{}", coinsOnTheirWay);
    co_await Seconds(pauseBetweenChargeCoins);
    celebrate(*coinsCounter->counterLabel);
    // Zero has to come before the update, so that the counter shows the whole purse and its sound
    // is played.
    coinsOnTheirWay = 0;
    ProgressManager_CoinsUpdate(true);

    if (isMember) {
        membership->chest->Show();
        co_return;
    }
    freeChest->Show();
    openButtonControl->Show();
    // The same limit as in InitializeChest: players below it have no skip button, which is why
    // their chest was decided in advance.
    if (ProgressManager::Instance()->BattleCount() >= minMatchesForInterstishialShow) {
        goldChest->Show();
        // The chest stands alone for a while before the way past it is offered.
        co_await Seconds(pauseBeforeSkipButton);
        skipControl->Show();
    }
}

// The chests

// Also while the gold chest is being opened, after which the player is back here.
bool ResultScreen::IsBusy() const {
    return isLeaving || ProposalManager::Instance()->CurrentState == ProposalState::Open;
}

void ResultScreen::GoldchestButton_OnClick() {
    // isLeaving stays unset, because this chest opens over the screen without ending it.
    if (!IsBusy()) {
        goldChest->chest->OpenProposal();
    }
}

void ResultScreen::OpenButton_OnClick() {
    if (IsBusy()) {
        return;
    }
    // The icon was set in InitializeChest and decides here whether the chest costs a video, so
    // what the button shows and what it does agree.
    if (!videoIcon->IsActive()) {
        isLeaving = true;
        OpenChest(*freeChest);
        return;
    }
    // Nobody tells of a video without a reward, so the buttons stay open meanwhile.
    AdvertisingManager& advertising = *AdvertisingManager::Instance();
    advertising.VideoType = AnalyticsKeys::ParametersKeys::VideoType::RESULT_CHEST;
    // The callback may come after the screen is gone, so it holds a reference and tests it before
    // use. If the video was not watched, nothing happens and the player may click again.
    advertising.ShowVideo([self = Ref(this)](bool isWatched) {
        if (isWatched && self && !self->IsBusy()) {
            self->isLeaving = true;
            self->OpenChest(*self->freeChest);
        } else if (isWatched) {
            RouletteManager::Instance()->OpenChest(RouletteChestType::Ad);  // this screen didn't wait
        }
    });
}

void ResultScreen::SubscribeChestButton_OnClick() {
    if (!IsBusy()) {
        isLeaving = true;
        const CustomPrefs::Together together;
        // The row starts again from zero in the same scope in which the chest is decided, so the
        // count is spent together with the prize.
        ProgressManager::Instance()->SetBattleCountWithSubscribtion(0);
        OpenChest(*membership->chest);
    }
}

void ResultScreen::OpenChest(ResultChest& chest) {
    // A chest decided in InitializeChest is not decided a second time, because the second half is
    // skipped then.
    isChestDecided = isChestDecided || RouletteManager::Instance()->DecideChest(RouletteChestType::Ad);
    openButtonControl->Hide();
    skipControl->Hide();
    // The callback takes a copy of the flag and calls a static method, so it needs nothing of this
    // screen when the lid is up. If no chest was decided, it goes on without showing one.
    chest.Open([isDecided = isChestDecided] { isDecided ? RouletteManager::Instance()->ShowChest(GoOn) : GoOn(); });
}

void ResultScreen::GoOn() {
    GameManager& game = *GameManager::Instance();
    // The call comes late, after animations. If the game has left the result by then, its new
    // state must not be overwritten.
    if (game.CurrentGameState() == GameState::Result) {
        game.SetCurrentGameState(LevelManager::StateAfterResult());
    }
}

// In time with the heart beat of the button.
void ResultScreen::OpenButtonAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    constexpr float EFFECT_DURATION = 0.95f;
    constexpr float EFFECT_SCALE = 0.5f;
    if (notice == "effect" && LevelManager::Instance()->LastLevelType == LevelType::LevelTutorial) {
        for (const EffectType type : effects) {
            SceneObject* const effect =
                EffectManager::Instance()->PlayEffectWith(type, &openButton->GetTransform(), EFFECT_DURATION, true);
            // There may be no effect to scale.
            if (effect) {
                effect->GetTransform().SetLocalScale(Vector3(EFFECT_SCALE));
            }
        }
    }
}

// Others

void ResultScreen::SkipButton_OnClick() {
    if (!IsBusy()) {
        isLeaving = true;
        // Unlike GoOn, this doesn't ask the level manager which state follows.
        GameManager::Instance()->SetCurrentGameState(GameState::Menu);
    }
}

void ResultScreen::ProgressManager_CoinsUpdate(bool) {
    // Leaves out the coins that are still on their way, so an update during the animation doesn't
    // give the reward away early.
    coinsCounter->SetValue(ProgressManager::Instance()->Coins() - coinsOnTheirWay, coinsOnTheirWay > 0);
    // The sound waits until nothing is outstanding; the update caused by Pay stays silent as long
    // as there is a reward.
    if (coinsOnTheirWay == 0) {
        AudioManager::Instance()->PlayAudioWithKey("coinCounter");
    }
}

void ResultScreen::ProgressManager_GemsUpdate(int gems) { gemsLabel->text = std::to_string(gems); }
