#pragma once

#include "GUIPopup.h"
#include "GUITimer.h"

class Sprite;
class SpriteTextMesh;

// A second chance for a destroyed tank: for a video, for gems, or not at all when the time is up. It takes one answer.
class YouDiedPopup : public GUIPopup {
public:
    static void Describe(Fields<YouDiedPopup>& fields);

    Ref<SpriteTextMesh> timerLabel;
    Ref<SpriteUIItem> adButton;
    Ref<Sprite> adButtonSprite;
    Ref<SpriteUIItem> coinsButton;
    Ref<Sprite> coinsButtonSprite;
    Ref<SpriteTextMesh> coinsLabel;

    Callback adCallback, coinsCallback, closeCallback;

    void SetCoinsCount(int count);
    void SetButtonsEnabled(bool isAd, bool isCoinsEnough);
    GUITimer& Timer() { return timer; }

protected:
    void OnEnable() override;
    void Update() override;
    void CloseButton_OnClick() override;

private:
    void Timer_OnTimerChanged(int seconds);
    void AdButton_OnClick() { Answer(adCallback); }
    void CoinsButton_OnClick() { Answer(coinsCallback); }
    void Answer(const Callback& chosen);

    GUITimer timer;
    bool isAnswered = false;
};
