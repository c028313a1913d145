/*
 * Points the neighbouring PopupButton at the settings with or without the terms, depending on what
 * KxPrivacyManager reports.
 */
#include "SettingsButton.h"

#include "KxPrivacyManager.h"
#include "PopupButton.h"
#include "PopupType.h"

COMPONENT(SettingsButton);

void SettingsButton::OnEnable() {
    const bool hasTerms = KxPrivacyManager::Instance()->IsPrivacyButtonAvailable();
    Ref(Get<PopupButton>())->popup = hasTerms ? PopupType::SettingsGDPRPopup : PopupType::SettingsPopup;
}
