#pragma once

#include "PausePopup.h"

// The settings of the menu. What leads out of a battle when it is paused switches the notices and restores purchases
// here.
class SettingsPopup : public PausePopup {
public:
    void Describe(Fields& fields);

    static inline Event<> OnPurchasesRestored;

    Ref<Sprite> menuButtonSprite;

protected:
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void LocalizeSpecifiedTitles() override;
    void ResumeButton_OnClick() override;
    void MenuButton_OnClick() override;
};
