/*
 * Turns the pause popup into the menu's settings by giving its two buttons other work: the menu
 * button toggles notifications and the resume button restores purchases. The notification state
 * stays in NotificationManager and is read again for each drawing.
 */
#include "SettingsPopup.h"

#include "GUIManager.h"
#include "NoNetworkPopup.h"
#include "NotificationManager.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ShopManager.h"

COMPONENT(SettingsPopup);

void SettingsPopup::Describe(Fields& fields) {
    PausePopup::Describe(fields);
    FIELDS(menuButtonSprite);
}

void SettingsPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    ProgressManager& progress = *ProgressManager::Instance();
    // Counted before the popup shows, once for each BeginShow.
    progress.SetSettinsViewCount(progress.SettinsViewCount() + 1);
    PausePopup::BeginShow(std::move(onFinished), immediately, delay);
}

void SettingsPopup::LocalizeSpecifiedTitles() {
    ShowSwitch(NotificationManager::Instance()->IsNotificationsEnabled(), *menuButtonSprite, *menuText,
               "ui.popup.settings.notification.button");
}

void SettingsPopup::MenuButton_OnClick() {
    NotificationManager& notifications = *NotificationManager::Instance();
    notifications.SetIsNotificationsEnabled(!notifications.IsNotificationsEnabled());
    // Redraws the switch from the manager, so it shows the stored state.
    LocalizeSpecifiedTitles();
}

void SettingsPopup::ResumeButton_OnClick() {
    if (!NoNetworkPopup::CheckNetwork()) {
        return;
    }
    ShopManager::Instance()->RestoreStorePurchases([](bool isSuccessful) {
        if (!isSuccessful) {
            NoNetworkPopup::Open(NoPopupType::NoServerConnect);
            return;
        }
        GUIManager::ShowPopup(PopupType::RestorePurchases);
        // Raised only after a successful restore. The event is static, so the callback needs
        // nothing from this popup, which may be closed by then.
        OnPurchasesRestored();
    });
}
