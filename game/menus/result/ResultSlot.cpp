/*
 * Shows one tank's result in steps. Init fills in the texts, hides both marks, shows the row and
 * starts ShowRoutine, which lets the bar grow and then reveals how the tank ended. A derived class
 * can replace that routine and still use ShowMarks for the end.
 */
#include "ResultSlot.h"

#include "ContentManager.h"
#include "EffectManager.h"
#include "Time.h"

COMPONENT(ResultSlot);

void ResultSlot::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(tankSprite, playerNicknameLabel, pointsValueLabel, progressBar, progressBarTime, progressBarCurve,
           explodedMark, explodeColor, mostValuablePlayerMark);
}

void ResultSlot::Init(const ResultInfo& info, float maxPointsValue, bool isMostValuablePlayer) {
    if (const GUITank* const tank = ContentManager::Instance()->GetTankByType(info.tankType)) {
        tankSprite->SetSprite(tank->tankSpriteName);
    }
    // The maximum must not be negative, or the range would be invalid; ResultScreen starts its own
    // at 0. Negative points count as 0.
    const float points = std::clamp(info.gamePointsValue, 0.0f, maxPointsValue);
    playerNicknameLabel->text = info.playerNickname;
    pointsValueLabel->text = std::to_string(RoundToInt(points));
    progressBar->SetFillAmount(0);
    explodedMark->HideImmediately();
    mostValuablePlayerMark->HideImmediately();
    Show();
    // The divisor is at least 1, so a battle without points gives an empty bar instead of a
    // division by zero. 30 points of 120 give 0.25.
    StartRoutine(ShowRoutine(points / std::max(maxPointsValue, 1.0f), info.isExplode, isMostValuablePlayer));
}

Routine ResultSlot::ShowRoutine(float share, bool isExplode, bool isMostValuablePlayer) {
    constexpr float EXPLOSION_DURATION = 5;
    // The bar waits until the row itself has appeared.
    co_await Seconds(ShowDuration());
    for (float time = 0; time < progressBarTime; time += Time::Delta()) {
        progressBar->SetFillAmount(share * progressBarCurve.Evaluate(time / progressBarTime));
        co_await NextFrame();
    }
    // The loop ends before drawing the last value, so the exact share is set here, also when
    // progressBarTime is 0.
    progressBar->SetFillAmount(share);
    if (isExplode) {
        EffectManager::Instance()->PlayEffectWith(EffectType::ResultTankExplode, &tankSprite->GetTransform(),
                                                  EXPLOSION_DURATION, true);
    }
    ShowMarks(isExplode, isMostValuablePlayer);
}

void ResultSlot::ShowMarks(bool isExplode, bool isMostValuablePlayer) {
    if (isExplode) {
        tankSprite->SetColor(explodeColor);
        explodedMark->Show();
    }
    if (isMostValuablePlayer) {
        EffectManager::Instance()->PlayEffectWith(EffectType::ResultMVP, &mostValuablePlayerMark->GetTransform(),
                                                  false);
        mostValuablePlayerMark->Show();
    }
}
