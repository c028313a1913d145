#pragma once

#include "GUIControl.h"
#include "SpriteUIItem.h"
#include "TouchArea.h"

enum class PopupType;

// A message or a small tool in front of the screens. It is made once and lives hidden until somebody asks for it.
class GUIPopup : public GUIControl {
public:
    void Describe(Fields& fields);

    static inline Event<GUIPopup*> OnShow;             // any popup begins to show
    static inline Event<GUIPopup*> OnHideActivePopup;  // any popup is gone

    PopupType typePopup{};
    Ref<TouchArea> touchBlocker;  // keeps touches from what is behind the popup
    Ref<SpriteUIItem> closeButton;

    Event<GUIPopup*> OnHide;  // it begins to hide

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;
    virtual void CloseButton_OnClick() { Hide(); }

private:
    void FinishHide(const Callback& onFinished, int hide);

    int changeCount = 0;  // tells whether it was shown again while it was still hiding
};
