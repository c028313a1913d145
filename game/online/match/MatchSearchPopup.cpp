/*
 * Counts the seconds of a search until the player cancels it or the connection is lost. Both hide
 * the popup, and a lost connection also opens NoNetworkPopup.
 */
#include "MatchSearchPopup.h"

#include "NoNetworkPopup.h"
#include "Time.h"
#include "WebsocketsManager.h"

COMPONENT(MatchSearchPopup);

void MatchSearchPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(cancelButton, timeLabel);
}

void MatchSearchPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(cancelButton->OnClick, &MatchSearchPopup::CloseButton_OnClick);
    Listen(WebsocketsManager::OnConnectionLost, &MatchSearchPopup::WebsocketsManager_OnConnectionLost);
    seconds = 0;
}

void MatchSearchPopup::Update() {
    seconds += Time::UnscaledDelta();
    // Fractions are cut off, so 65.9 seconds become 65 and show as 1:05.
    const int whole = static_cast<int>(seconds);
    timeLabel->text = fmt::format("{}:{:02}", whole / 60, whole % 60);
}

void MatchSearchPopup::WebsocketsManager_OnConnectionLost() {
    Hide();
    NoNetworkPopup::Open(NoPopupType::NoServerConnect);
}

void MatchSearchPopup::CloseButton_OnClick() {
    // Connecting again at once lets the next LookForMatch find an open channel.
    WebsocketsManager::Instance()->Disconnect();
    WebsocketsManager::Instance()->Connect();
    Hide();
}
