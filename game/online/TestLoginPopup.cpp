/*
 * Lets a developer choose the account: OK joins the platform's player to the current one and falls
 * back to the anonymous log-in, Cancel takes the anonymous log-in directly.
 */
#include "TestLoginPopup.h"

#include "GUIManager.h"
#include "HTTPRequestManager.h"
#include "WhileAlive.h"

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
    // The popup is hidden before the answer comes. Without a platform player, OnJoined gets its
    // false during this very call.
    HTTPRequestManager::Instance()->LoginOrJoinWithGamecenterRequest(
        WhileAlive(this, &TestLoginPopup::HTTPRequestManager_OnJoined), true);
}

void TestLoginPopup::HTTPRequestManager_OnJoined(bool isJoined) {
    GUIManager::InputEnableAfterDelay(1, this);
    if (!isJoined) {
        LoginAnonymously();
    }
}

void TestLoginPopup::CancelButton_OnClick() {
    LoginAnonymously();
    Hide();
}

void TestLoginPopup::LoginAnonymously() {
    // The input returns whether or not the log-in worked.
    HTTPRequestManager::Instance()->AnonymousLoginRequest(
        WhileAlive(this, [this](bool) { GUIManager::InputEnableAfterDelay(1, this); }));
}
