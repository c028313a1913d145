/*
 * Keeps a value that taps raise and Update lowers, and mirrors it in the bar. One tap a second
 * merely balances the loss; from empty, at least seven quick ones are needed, as six make only
 * 0.48.
 */
#include "ClickRewardPanel.h"

#include "Constant.h"
#include "Time.h"

COMPONENT(ClickRewardPanel);

static constexpr float TAP_VALUE = 0.08f;
static constexpr float LOSS_PER_SECOND = 0.08f;
static constexpr float GOAL = 0.5f;

void ClickRewardPanel::Describe(Fields& fields) { FIELDS(playAnim, sliderValue, clickBtn); }

void ClickRewardPanel::OnEnable() { Listen(clickBtn->OnClick, &ClickRewardPanel::ClickBtn_OnClick); }

void ClickRewardPanel::OpenPanel() {
    SetClickValue(0);
    Owner().SetActive(true);
}

void ClickRewardPanel::Update() { SetClickValue(ClickValue - LOSS_PER_SECOND * Time::Delta()); }

void ClickRewardPanel::SetClickValue(float value) {
    ClickValue = std::max(value, 0.0f);
    sliderValue->SetFillAmount(ClickValue);
}

void ClickRewardPanel::ClickBtn_OnClick() {
    SetClickValue(ClickValue + TAP_VALUE);
    // Back to the start first, so that each quick tap replays the animation.
    playAnim->SetBeginStateImmediately();
    playAnim->SetEndState();
    if (ClickValue > GOAL) {
        Owner().SetActive(false);
        Constant::openVideo([] {});
    }
}
