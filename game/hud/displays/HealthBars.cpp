/*
 * Shows health on two bars, each with a white one that lags behind. Changes from tanks and
 * tournament waves arrive as events and meet in SetHealth, which sets the bar at once, shakes it
 * after a loss and restarts the pause. When the pause ends a flag is set, and CustomUpdate then
 * draws both white bars towards the real ones.
 */
#include "HealthBars.h"

#include "LevelTournamentWave.h"
#include "Retina.h"
#include "Scheduler.h"
#include "Tank.h"

COMPONENT(HealthBars);

void HealthBars::Side::Describe(Fields& fields) {
    FIELDS(progressBar, progressBarWhite, tweenPosition, luminescenceTweenColor);
}

void HealthBars::Describe(Fields& fields) {
    FIELDS(left, right, whiteHealthBarDecreaseSpeed, whiteHealthBarDecreasePause, shakAmpl, shakDuration);
}

void HealthBars::OnEnable() {
    Listen(Tank::OnHealthChanged, &HealthBars::Tank_OnHealthChanged);
    Listen(LevelTournamentWave::OnGeneralTankHealthChange, &HealthBars::LevelTournamentWave_OnGeneralTankHealthChange);
    Listen(LevelTournamentWave::OnPlayerTankCreate, &HealthBars::LevelTournamentWave_OnPlayerTankCreate);
    Listen(CustomGUI::OnDebugGUI, &HealthBars::CustomGUI_OnDebugGUI);
}

void HealthBars::CustomGUI_OnDebugGUI(DebugRows& rows) {
    rows.push_back({{"Shak L", [this] { Shake(left, -1); }}, {"Shak R", [this] { Shake(right, 1); }}});
}

void HealthBars::LevelTournamentWave_OnGeneralTankHealthChange(float share) { SetHealth(true, share); }

void HealthBars::LevelTournamentWave_OnPlayerTankCreate() { SetHealth(false, 1); }

// A tank that lives always shows a sliver.
void HealthBars::Tank_OnHealthChanged(bool isRight, float share) {
    constexpr float LEAST = 0.03f;
    if (!isRight || IBattle::Current()->GetLevelType() != LevelType::LevelTournament) {
        // A share of 0.01 is shown as 0.03, while 0 stays 0, so an empty bar means death.
        SetHealth(isRight, share > 0 ? std::max(share, LEAST) : 0.0f);
    }
}

void HealthBars::SetHealth(bool isRight, float share) {
    const Side& side = isRight ? right : left;
    const float former = side.progressBar->FillAmount();
    // After a gain the white bar jumps along, or it would be shorter than the health it lies with.
    if (share > former) {
        side.progressBarWhite->SetFillAmount(share);
    }
    side.progressBar->SetFillAmount(share);
    if (share < former) {
        Shake(side, isRight ? 1.0f : -1.0f);
    }
    // One pause serves both sides, and each change begins it anew: with a pause of 1, hits at 0
    // and 0.5 let the white start at 1.5. A decrease already under way goes on.
    StopRoutine(pause);
    pause = StartRoutine(StartDecreaseLater());
}

Routine HealthBars::StartDecreaseLater() {
    co_await Seconds(whiteHealthBarDecreasePause);
    isNeedDecreaseWhiteProgressBars = true;
}

void HealthBars::CustomUpdate(float deltaTime) {
    if (!isNeedDecreaseWhiteProgressBars) {
        return;
    }
    healthBarAnimationFactor += deltaTime * whiteHealthBarDecreaseSpeed;
    for (const Side& side : {left, right}) {
        // The lerp starts from where the white bar is now while the factor grows, so it speeds up:
        // from 1 towards 0.6, factors of 0.1 and 0.2 give 0.96 and then 0.888.
        side.progressBarWhite->SetFillAmount(
            Lerp(side.progressBarWhite->FillAmount(), side.progressBar->FillAmount(), healthBarAnimationFactor));
    }
    if (healthBarAnimationFactor > 1) {
        isNeedDecreaseWhiteProgressBars = false;
        // The next decrease has to start slowly again.
        healthBarAnimationFactor = 0;
    }
}

void HealthBars::Shake(const Side& side, float direction) {
    // A loss during a shake doesn't restart it.
    if (!side.tweenPosition || side.tweenPosition->IsRun()) {
        return;
    }
    // The direction turns only x, so the left bar goes to -10 and the right one to 10 with the
    // default amplitude, before the multiplier.
    side.tweenPosition->endPosition = shakAmpl * Vector3(direction, 1, 1) * Retina::Multiplier();
    side.tweenPosition->duration = shakDuration;
    side.tweenPosition->ResetTween();
    side.tweenPosition->SetEnabled(true);
    if (TweenColor* const glow = side.luminescenceTweenColor) {
        // The glow is at its brightest end at once and starts back after the time of the shake.
        glow->SetEndStateImmediately();
        Scheduler::CallMethodWithDelay(
            glow, [glow] { glow->SetBeginState(); }, shakDuration);
    }
}
