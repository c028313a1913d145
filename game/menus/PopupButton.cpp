#include "PopupButton.h"

#include "GUIManager.h"

COMPONENT(PopupButton);

void PopupButton::Describe(Fields& fields) { FIELDS(popup, screen); }

void PopupButton::OnEnable() {
    Listen(Ref(Get<SpriteUIItem>())->OnClick, &PopupButton::Item_OnClick);
    Owner().SetActive(GUIPopupManager::Instance()->ReturnPopupWithId(popup) ||
                      GUIScreenManager::Instance()->GetScreenByType(screen));
}

void PopupButton::Item_OnClick() {
    if (popup != PopupType::None) {
        GUIManager::ShowPopup(popup);
    } else {
        GUIScreenManager::Instance()->ShowOverlayerScreen(screen);
    }
}
