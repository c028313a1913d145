#include "GUIPopup.h"

#include "SpriteUIManager.h"

COMPONENT(GUIPopup);

void GUIPopup::Describe(Fields<GUIPopup>& fields) {
    GUIControl::Describe(fields);
    fields.Add("typePopup", &GUIPopup::typePopup);
    fields.Add("touchBlocker", &GUIPopup::touchBlocker);
    fields.Add("closeButton", &GUIPopup::closeButton);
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
    GUIControl::BeginHide([this, onFinished, hide = ++changeCount] { FinishHide(onFinished, hide); }, immediately,
                          delay);
}

void GUIPopup::FinishHide(const Callback& onFinished, int hide) {
    if (onFinished) {
        onFinished();
    }
    if (hide == changeCount) {
        Owner().SetActive(false);
        OnHideActivePopup(this);
    }
}
