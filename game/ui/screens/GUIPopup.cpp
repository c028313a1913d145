/*
 * Adds events, a touch blocker and a change counter to a control's showing and hiding. BeginHide
 * wraps the caller's callback in FinishHide, which switches the popup off.
 */
#include "GUIPopup.h"

#include "PopupType.h"
#include "SpriteUIManager.h"

COMPONENT(GUIPopup);

void GUIPopup::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(typePopup, touchBlocker, closeButton);
}

void GUIPopup::OnEnable() {
    if (closeButton) {
        Listen(closeButton->OnClick, &GUIPopup::CloseButton_OnClick);
    }
}

void GUIPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    ++changeCount;
    if (touchBlocker) {
        touchBlocker->SetEnabled(true);
    }
    OnShow(this);
    GUIControl::BeginShow(std::move(onFinished), immediately, delay);
}

void GUIPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    SpriteUIManager::Instance()->ReleaseTransitionLock();
    if (touchBlocker) {
        touchBlocker->SetEnabled(false);
    }
    OnHide(this);
    // If this hide is change 2 and a new show makes it 3, FinishHide still calls back but leaves
    // the popup active.
    GUIControl::BeginHide([this, onFinished, hide = ++changeCount] { FinishHide(onFinished, hide); }, immediately,
                          delay);
}

void GUIPopup::FinishHide(const Callback& onFinished, int hide) {
    if (onFinished) {
        // Comes before the comparison, so that a callback which shows the popup again keeps it
        // from being switched off.
        onFinished();
    }
    if (hide == changeCount) {
        Owner().SetActive(false);
        OnHideActivePopup(this);
    }
}
