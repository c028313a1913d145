/*
 * Offers a choice between a video and a payment while a countdown runs, and hides when it reaches
 * 0. The buttons only call adCallback or coinsCallback and don't close the popup themselves.
 * BeginHide stops the clock and reports through closeCallback.
 */
#include "YouDiedPopup.h"

#include "Time.h"

COMPONENT(YouDiedPopup);

void YouDiedPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(timerLabel, oneButtonObject, twoButtonObject, coinsButtons, coinsButtonSprites, coinsSprites, coinsLabels,
           adButton, adButtonSprite, adSprite, adLabel, disabledColor, coinsColor, adColor);
}

void YouDiedPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(timer.OnTimerChanged, &YouDiedPopup::Timer_OnTimerChanged);
    Listen(adButton->OnClick, &YouDiedPopup::AdButton_OnClick);
    for (const Ref<SpriteUIItem>& button : coinsButtons) {
        Listen(button->OnClick, &YouDiedPopup::CoinsButton_OnClick);
    }
}

// Something else may push it aside, even while it still waits to be shown.
void YouDiedPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    // Stopped first, so that the countdown can't run out and ask for another hide while this one
    // is going on.
    timer.SetIsTimerActive(false);
    // Called whatever led to the closing, not only when the time is up.
    if (closeCallback) {
        closeCallback();
    }
    GUIPopup::BeginHide(std::move(onFinished), immediately, delay);
}

void YouDiedPopup::Update() { timer.UpdateTimer(Time::Delta()); }

void YouDiedPopup::Timer_OnTimerChanged(int seconds) {
    timerLabel->text = std::to_string(seconds);
    if (seconds == 0) {
        Hide();
    }
}

// No answer yet: a video without a reward leaves the other choices. No clock runs meanwhile, since the video may take
// longer than the time that is left.
void YouDiedPopup::AdButton_OnClick() {
    if (IsOpenToTouches() && adCallback) {
        timer.SetIsTimerActive(false);
        adCallback();
    }
}

void YouDiedPopup::CoinsButton_OnClick() {
    // Unlike the video, this choice leaves the countdown running.
    if (IsOpenToTouches() && coinsCallback) {
        coinsCallback();
    }
}

void YouDiedPopup::SetCoinsCount(int count) {
    for (const Ref<SpriteTextMesh>& label : coinsLabels) {
        label->text = std::to_string(count);
    }
}

void YouDiedPopup::SetButtonsEnabled(bool isAd, bool isCoinsEnough, bool changeCoinsOnGems, bool isOneButton) {
    oneButtonObject->SetActive(isOneButton);
    twoButtonObject->SetActive(!isOneButton);

    adButton->SetEnabled(isAd);
    adButtonSprite->SetSprite(isAd ? "btn_yellow" : "btn_skip");
    adLabel->SetColor(isAd ? adColor : disabledColor);
    adSprite->SetColor(isAd ? adColor : disabledColor);

    // Gems come first: their icon is shown even if the player can't pay, and then only the button
    // and the label turn to their disabled look. Coins have a grey icon for that case.
    const std::string currency = changeCoinsOnGems ? "gem_icon" : isCoinsEnough ? "coin_stroke" : "coin_gray";
    // The four lists belong together by index. The other three must be at least as long as
    // coinsButtons, or at() throws.
    for (size_t i = 0; i < coinsButtons.size(); ++i) {
        coinsButtons[i]->SetEnabled(isCoinsEnough);
        coinsButtonSprites.at(i)->SetSprite(isCoinsEnough ? "btn_green" : "btn_skip");
        coinsLabels.at(i)->SetColor(isCoinsEnough ? coinsColor : disabledColor);
        coinsSprites.at(i)->SetSprite(currency);
    }
}
