#include "TestLoginPopup.h"

#include "GUIManager.h"
#include "HTTPRequestManager.h"

COMPONENT(TestLoginPopup);

void TestLoginPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(okButton, cancelButton);
}

void TestLoginPopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(okButton->OnClick, &TestLoginPopup::OkButton_OnClick);
    Listen(cancelButton->OnClick, &TestLoginPopup::CancelButton_OnClick);
}

void TestLoginPopup::OkButton_OnClick() {
    Hide();
    HTTPRequestManager::Instance()->LoginOrJoinWithGamecenterRequest(
        [this](bool isJoined) {
            GUIManager::InputEnableAfterDelay(1, this);
            if (!isJoined) {
                LoginAnonymously();
            }
        },
        true);
}

void TestLoginPopup::CancelButton_OnClick() {
    LoginAnonymously();
    Hide();
}

void TestLoginPopup::LoginAnonymously() {
    HTTPRequestManager::Instance()->AnonymousLoginRequest([this](bool) { GUIManager::InputEnableAfterDelay(1, this); });
}
