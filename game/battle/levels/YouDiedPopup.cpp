/*
 * Reports one answer to the question asked after a tank's death. Both buttons, the close button
 * and the end of the countdown all lead into Answer, which stops the timer and lets only the first
 * of them reach its callback. Update drives the timer, which other code gets at through Timer().
 */
#include "YouDiedPopup.h"

#include "Sprite.h"
#include "SpriteTextMesh.h"
#include "Time.h"

COMPONENT(YouDiedPopup);

void YouDiedPopup::Describe(Fields<YouDiedPopup>& fields) {
    GUIPopup::Describe(fields);
    fields.Add("timerLabel", &YouDiedPopup::timerLabel);
    fields.Add("adButton", &YouDiedPopup::adButton);
    fields.Add("adButtonSprite", &YouDiedPopup::adButtonSprite);
    fields.Add("coinsButton", &YouDiedPopup::coinsButton);
    fields.Add("coinsButtonSprite", &YouDiedPopup::coinsButtonSprite);
    fields.Add("coinsLabel", &YouDiedPopup::coinsLabel);
}

void YouDiedPopup::OnEnable() {
    GUIPopup::OnEnable();
    // Without this reset, a popup shown a second time would swallow its answer.
    isAnswered = false;
    Listen(timer.OnTimerChanged, &YouDiedPopup::Timer_OnTimerChanged);
    Listen(adButton->OnClick, &YouDiedPopup::AdButton_OnClick);
    Listen(coinsButton->OnClick, &YouDiedPopup::CoinsButton_OnClick);
}

void YouDiedPopup::Update() { timer.UpdateTimer(Time::Delta()); }

void YouDiedPopup::SetCoinsCount(int count) { coinsLabel->text = std::to_string(count); }

void YouDiedPopup::SetButtonsEnabled(bool isAd, bool isCoinsEnough) {
    adButton->SetEnabled(isAd);
    adButtonSprite->SetSprite(isAd ? "btn_yellow" : "btn_skip");
    coinsButton->SetEnabled(isCoinsEnough);
    coinsButtonSprite->SetSprite(isCoinsEnough ? "btn_green" : "btn_skip");
}

void YouDiedPopup::Timer_OnTimerChanged(int seconds) {
    timerLabel->text = std::to_string(seconds);
    if (seconds == 0) {
        CloseButton_OnClick();
    }
}

void YouDiedPopup::CloseButton_OnClick() {
    Answer(closeCallback);
    GUIPopup::CloseButton_OnClick();
}

void YouDiedPopup::Answer(const Callback& chosen) {
    timer.SetIsTimerActive(false);
    // The flag is set before the callback runs, so a callback that leads back here finds the
    // question answered. An empty callback uses up the answer too.
    if (!std::exchange(isAnswered, true) && chosen) {
        chosen();
    }
}
