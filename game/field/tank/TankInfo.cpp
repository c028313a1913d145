/*
 * Shows health on two bars: SetHealthRatio moves the front one at once, and the back one follows
 * after a pause in small steps. Each new ratio stops the running routine and starts the wait
 * afresh. While the component is inactive the ratio is only stored, and OnEnable starts the
 * catching up.
 */
#include "TankInfo.h"

#include "Retina.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"

COMPONENT(TankInfo);

void TankInfo::Describe(Fields& fields) {
    FIELDS(nickNameLabel, namePlate, frontHealthBar, backHealthBar, enemyColor, playerColor, offSetY,
           decreaseBackHealthBarTime, timerDuration, decreaseBackHealthBarDelta);
}

float TankInfo::OffSetY() const { return offSetY * Retina::Multiplier(); }

void TankInfo::SetNickName(const std::string& value) {
    if (nickNameLabel) {
        nickNameLabel->text = value;
    }
}

// What was lost meanwhile is still to be seen.
void TankInfo::OnEnable() { StartRoutine(CatchUpLater()); }

// A new loss stops the white bar where it is, and gives it a new pause.
void TankInfo::SetHealthRatio(float value) {
    healthRatio = value;
    if (frontHealthBar) {
        frontHealthBar->SetFillAmount(value);
    }
    StopAllRoutines();
    if (IsActiveAndEnabled()) {
        StartRoutine(CatchUpLater());
    }
}

Routine TankInfo::CatchUpLater() {
    co_await Seconds(timerDuration);
    co_await BackHealthBarApplyDamage();
}

Routine TankInfo::BackHealthBarApplyDamage() {
    const float lost = backHealthBar ? backHealthBar->FillAmount() - healthRatio : 0.0f;
    // A loss of 0.255 with a delta of 0.01 makes 25 steps of 0.0102, each lasting 1.2 / 25 = 0.048
    // seconds. After a repair the loss is negative, and without a back bar it is 0, so the loop
    // does not run.
    const int steps = static_cast<int>(lost / decreaseBackHealthBarDelta);
    for (int step = 0; step < steps; ++step) {
        backHealthBar->SetFillAmount(backHealthBar->FillAmount() - lost / static_cast<float>(steps));
        co_await Seconds(decreaseBackHealthBarTime / static_cast<float>(steps));
    }
}

void TankInfo::SetActiveHealthBar(bool isActive) {
    for (SpriteProgressBar* bar : {frontHealthBar.Get(), backHealthBar.Get()}) {
        if (bar) {
            bar->Owner().SetActive(isActive);
        }
    }
}

void TankInfo::SetHealthBarColor(bool isPlayersSide) {
    for (Sprite* part : {static_cast<Sprite*>(frontHealthBar), namePlate.Get()}) {
        if (part) {
            part->SetColor(isPlayersSide ? playerColor : enemyColor);
        }
    }
}
