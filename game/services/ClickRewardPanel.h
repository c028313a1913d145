#pragma once

#include "SpriteProgressBar.h"
#include "SpriteUIItem.h"
#include "Tweener.h"

// Quick taps fill a bar that runs empty by itself. Once it is more than half full, a video of the publisher follows.
class ClickRewardPanel : public Component {
public:
    void Describe(Fields& fields);

    Ref<Tweener> playAnim;  // with every tap
    Ref<SpriteProgressBar> sliderValue;
    Ref<SpriteUIItem> clickBtn;

    void OpenPanel();
    float clickValue() const { return ClickValue; }

protected:
    void OnEnable() override;
    void Update() override;

private:
    void SetClickValue(float value);
    void ClickBtn_OnClick();

    float ClickValue = 0;
};
