/*
 * Tells the player about a failed connection, in a popup that it gets from the popup manager, and
 * chooses the text by the kind of failure. The OK button and the close button share one handler,
 * and a callback can wait for the popup to be disabled.
 */
#include "NoNetworkPopup.h"

#include "GUIPopupManager.h"
#include "PopupType.h"
#include "WebRequest.h"

COMPONENT(NoNetworkPopup);

void NoNetworkPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(header, context, okButton);
}

void NoNetworkPopup::Open(NoPopupType type) {
    GUIPopup* const popup = GUIPopupManager::Instance()->ShowAdditionalPopup(PopupType::NoNetwork);
    // The manager gives none when it has no popup of this type. The cast passes that on as null,
    // and nothing is filled in.
    if (auto* const message = dynamic_cast<NoNetworkPopup*>(popup)) {
        message->UpdateLabels(type);
    }
}

bool NoNetworkPopup::CheckNetwork() {
    const bool isReachable = WebRequest::IsNetworkReachable();
    if (!isReachable) {
        Open();
    }
    return isReachable;
}

void NoNetworkPopup::OnEnable() {
    UpdateLabels(NoPopupType::NoNetwork);
    GUIPopup::OnEnable();
    Listen(okButton->OnClick, &NoNetworkPopup::CloseButton_OnClick);
}

// Tied to the disabling and not to a button, so the callback comes whichever way the popup went.
void NoNetworkPopup::OnDisable() {
    // Taken first: the call may set the next one.
    if (const Callback call = std::exchange(callback, {})) {
        call();
    }
}

void NoNetworkPopup::UpdateLabels(NoPopupType type) {
    static const std::map<NoPopupType, std::string> KEYS = {{NoPopupType::NoNetwork, "ui.popup.nonetwork."},
                                                            {NoPopupType::NoServerConnect, "ui.popup.noserverconnect."},
                                                            {NoPopupType::NoVideo, "ui.popup.novideo."},
                                                            {NoPopupType::NoResponce, "ui.popup.noresponce."}};
    // NoVideo, for example, gives "ui.popup.novideo.header.text" and "ui.popup.novideo.text". A
    // type without an entry leaves the labels as they were.
    if (const auto key = KEYS.find(type); key != KEYS.end()) {
        header->text = key->second + "header.text";
        context->text = key->second + "text";
    }
}
