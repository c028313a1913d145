/*
 * Hides its own object when neither its popup nor its screen exists, and otherwise opens one of
 * them on a click, after reporting the game point if one is set.
 */
#include "PopupButton.h"

#include "GUIManager.h"
#include "PopupType.h"

COMPONENT(PopupButton);

void PopupButton::Describe(Fields& fields) { FIELDS(popup, screen, point); }

void PopupButton::OnEnable() {
    Listen(Ref(Get<SpriteUIItem>())->OnClick, &PopupButton::Item_OnClick);
    Owner().SetActive(GUIPopupManager::Instance()->ReturnPopupWithId(popup) ||
                      GUIScreenManager::Instance()->GetScreenByType(screen));
}

void PopupButton::Item_OnClick() {
    if (point != GamePoint::None) {
        Constant::changeState(point);
    }
    // The popup goes first: with both set, the screen is not opened.
    if (popup != PopupType::None) {
        GUIManager::ShowPopup(popup);
    } else {
        GUIScreenManager::Instance()->ShowOverlayerScreen(screen);
    }
}
