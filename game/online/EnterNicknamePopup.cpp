/*
 * Sends the typed name to the game server and tells the player why it was refused. A click locks
 * the button until the answer comes, and the answer's status decides what follows: 200 closes the
 * popup, 0 opens the one for network trouble, and for others AlertFor looks for a text key to
 * show. A successful log-in closes the popup too.
 */
#include "EnterNicknamePopup.h"

#include "AccountManager.h"
#include "GUIManager.h"
#include "NoNetworkPopup.h"
#include "WhileAlive.h"

COMPONENT(EnterNicknamePopup);

namespace {

struct ValidationResaltInfo {
    void Describe(Fields& fields) { FIELDS(msg); }

    std::string msg;
};

struct ValidationErrorInfo {
    void Describe(Fields& fields) { FIELDS(validationResult); }

    std::vector<ValidationResaltInfo> validationResult;
};

// By the server's reason; empty for one that concerns only developers.
std::string AlertFor(const WebAnswer& answer) {
    // The server's reasons are matched letter for letter, so the keys must keep the spelling it
    // sends.
    static const std::map<std::string, std::string> ALERTS = {
        {"PROFANITY", "ui.popup.enternickname.incorrect.title"},
        {"INVALID_LENGHTH", "ui.popup.enternickname.short.title"}};
    if (answer.status == 422) {
        return "ui.popup.enternickname.reserved.title";
    }
    const auto error = Json::Deserialize<ValidationErrorInfo>(answer.body).value_or(ValidationErrorInfo());
    // Only the first result counts. A body that can't be read, or holds no results, is treated
    // like an unknown reason.
    const auto alert = ALERTS.find(error.validationResult.empty() ? "" : error.validationResult[0].msg);
    return alert == ALERTS.end() ? "" : alert->second;
}

}  // namespace

void EnterNicknamePopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(nickname, enterNicknameButton, additionalInfoLabel, additionalInfoLabelTween);
}

void EnterNicknamePopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(enterNicknameButton->OnClick, &EnterNicknamePopup::EnterNicknameButton_OnClick);
    Listen(HTTPRequestManager::OnSuccessfulLogin, &EnterNicknamePopup::HTTPRequestManager_OnSuccessfulLogin);
}

void EnterNicknamePopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    nickname->SetText(AccountManager::Instance()->User().nickname_KESTRA);
    // An alert from the last time may still be there.
    additionalInfoLabel->Owner().SetActive(false);
    OnNeedToEnterNickname();
    GUIPopup::BeginShow(std::move(onFinished), immediately, delay);
}

void EnterNicknamePopup::ShowAlertMessage(const std::string& alertMessage) {
    additionalInfoLabel->Owner().SetActive(true);
    additionalInfoLabel->text = alertMessage;
    // Put back to its beginning first, so that the tween plays again when one alert follows
    // another.
    additionalInfoLabelTween->SetBeginStateImmediately();
    additionalInfoLabelTween->SetEndState();
}

void EnterNicknamePopup::EnterNicknameButton_OnClick() {
    if (nickname->Text().empty()) {
        ShowAlertMessage("ui.popup.enternickname.empty.title");
        return;
    }
    // One question at a time.
    enterNicknameButton->SetEnabled(false);
    additionalInfoLabel->Owner().SetActive(false);
    AccountManager::Instance()->UpdateUserNickname(nickname->Text(),
                                                   WhileAlive(this, &EnterNicknamePopup::AccountManager_OnAnswer));
}

void EnterNicknamePopup::AccountManager_OnAnswer(const WebAnswer& answer) {
    // Comes before the early return: BeginShow doesn't enable the button, so a popup hidden while
    // it waited would otherwise open again with a locked one.
    enterNicknameButton->SetEnabled(true);
    if (!IsActiveAndEnabled()) {
        return;  // nobody waits for it any more
    }
    if (answer.status == 200) {
        Hide();
    } else if (answer.status == 0) {
        // Without an answer, a reachable network leaves the server as the reason.
        NoNetworkPopup::Open(WebRequest::IsNetworkReachable() ? NoPopupType::NoServerConnect : NoPopupType::NoNetwork);
    } else if (const std::string alert = AlertFor(answer); !alert.empty()) {
        ShowAlertMessage(alert);
    }
}
