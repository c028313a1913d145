#include "SettingsPopup.h"

#include "GUIManager.h"
#include "NoNetworkPopup.h"
#include "ProgressManager.h"
#include "ShopManager.h"
#include "WebRequest.h"

COMPONENT(SettingsPopup);

static const char* const NOTIFICATION_KEY = "Notification";

void SettingsPopup::Describe(Fields& fields) {
    PausePopup::Describe(fields);
    FIELDS(menuButtonSprite);
}

void SettingsPopup::OnEnable() {
    PausePopup::OnEnable();
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetSettinsViewCount(progress.SettinsViewCount() + 1);
}

void SettingsPopup::LocalizeSpecifiedTitles() {
    ShowSwitch(CustomPrefs::GetBool(NOTIFICATION_KEY, true), *menuButtonSprite, *menuText,
               "ui.popup.settings.notification.button");
}

void SettingsPopup::MenuButton_OnClick() {
    CustomPrefs::SetBool(NOTIFICATION_KEY, !CustomPrefs::GetBool(NOTIFICATION_KEY, true));
    LocalizeSpecifiedTitles();
}

void SettingsPopup::ResumeButton_OnClick() {
    if (!WebRequest::IsNetworkReachable()) {
        NoNetworkPopup::Open();
        return;
    }
    ShopManager::Instance()->RestoreStorePurchases([](bool isSuccessful) {
        if (isSuccessful) {
            GUIManager::ShowPopup(PopupType::RestorePurchases);
            OnPurchasesRestored();
        }
    });
}
