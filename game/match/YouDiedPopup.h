#pragma once

#include "GUIPopup.h"
#include "GUITimer.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"

// Offers a second life for a video or for money, for some seconds. Whoever shows it gives the price, the time and what
// follows. It goes on until it is hidden, which always tells `closeCallback`.
class YouDiedPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> timerLabel;
    Ref<SceneObject> oneButtonObject, twoButtonObject;  // two layouts, one of which is shown
    // The price in each layout.
    std::vector<Ref<SpriteUIItem>> coinsButtons;
    std::vector<Ref<Sprite>> coinsButtonSprites, coinsSprites;
    std::vector<Ref<SpriteTextMesh>> coinsLabels;
    Ref<SpriteUIItem> adButton;
    Ref<Sprite> adButtonSprite, adSprite;
    Ref<SpriteTextMesh> adLabel;
    Color disabledColor, coinsColor, adColor;

    Callback adCallback, coinsCallback, closeCallback;

    GUITimer& Timer() { return timer; }
    void SetCoinsCount(int count);
    void SetButtonsEnabled(bool isAd, bool isCoinsEnough, bool changeCoinsOnGems, bool isOneButton);

protected:
    void OnEnable() override;
    void Update() override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    void Timer_OnTimerChanged(int seconds);
    void AdButton_OnClick();
    void CoinsButton_OnClick();

    GUITimer timer;
};
