/*
 * Shows the system popups about terms, personalized ads and deleted data. Views and clicks of the
 * first two are added up in saved values named like their events, and the answers go to the
 * callbacks of the caller. SendStartPopupsAnalytics later turns the saved numbers into events and
 * sets them back to 0. The popup about deletion is reported at once instead.
 */
#include "ConsentDialogs.h"

#include "AnalyticsManager.h"
#include "CustomPrefs.h"
#include "KxActivity.h"

static constexpr const char* FIRST_SYSTEM_POPUP_HEADER = "Important";
static constexpr const char* FIRST_SYSTEM_POPUP_MESSAGE =
    "By choosing ACCEPT, I agree with the Terms of Use and Privacy Policy.";
static constexpr const char* FIRST_SYSTEM_POPUP_FIRST_BUTTON_TEXT = "Terms of Use";
static constexpr const char* FIRST_SYSTEM_POPUP_SECOND_BUTTON_TEXT = "ACCEPT";

static constexpr const char* SECOND_SYSTEM_POPUP_HEADER = "Important";
static constexpr const char* SECOND_SYSTEM_POPUP_MESSAGE =
    "Tap ACCEPT to get better experience in the game and receive personalized ads. When you tap ACCEPT, you let our ad "
    "partners to reach you with personalized ads, delivering high quality content that is relevant to you, and process "
    "your data for this purpose. Such processing should help to ensure the quality of relevant titles and improve "
    "experience of users.  Check out our privacy policy to know who our ad partners are and what kind of data they "
    "process. You must be at least 16 years old to ACCEPT.";
static constexpr const char* SECOND_SYSTEM_POPUP_FIRST_BUTTON_TEXT = "Deny";
static constexpr const char* SECOND_SYSTEM_POPUP_SECOND_BUTTON_TEXT = "ACCEPT";

static constexpr const char* DELETED_DATA_SYSTEM_POPUP_HEADER = "Data removal";
static constexpr const char* DELETED_DATA_SYSTEM_POPUP_MESSAGE =
    "Your data is being deleted. Please reinstall the game to start from the very beginning.";

// Names of events, and of the saved values that count them.
static constexpr const char* TERMS_OF_USE_POPUP_SHOW = "terms_of_use_popup_show";
// These texts are also the keys of the saved counters, so a renamed one leaves behind what was
// counted under the old name.
static constexpr const char* TERMS_OF_USE_POPUP_ACCEPT = "terms_of_use_popup_accept";
static constexpr const char* TERMS_OF_USE_POPUP_DETAILS = "terms_of_use_popup_details";
static constexpr const char* CONSENT_POPUP_SHOW = "consent_popup_show";
static constexpr const char* CONSENT_POPUP_ACCEPT = "consent_popup_accept";
static constexpr const char* CONSENT_POPUP_DENY = "consent_popup_deny";
// An event name only: no counter is kept under it.
static constexpr const char* DELETED_DATA_POPUP_SHOW = "deleted_data_popup_show";

// The number is saved, so what was counted before the analytics were ready can still be sent in a
// later run.
static void Count(const char* event) { CustomPrefs::SetInt(event, CustomPrefs::GetInt(event) + 1); }

// Counts the click before its answer.
static KxAndroidButtonOnPopup Button(const char* label, KxAndroidButtonOnPopup::ButtonIndex index, const char* event,
                                     std::function<void()> onClick) {
    return {label,
            [event, onClick = std::move(onClick)] {
                // The answer may itself lead to SendStartPopupsAnalytics, as the choice about ads
                // does. Counted afterwards, this click would miss that sending and wait for the
                // next one.
                Count(event);
                onClick();
            },
            index};
}

void ConsentDialogs::AskForTerms(std::function<void()> onDetails, const std::function<void()>& onAccepted) {
    using enum KxAndroidButtonOnPopup::ButtonIndex;
    // Counts each showing, not each player: who opens the terms twice and then accepts leaves 3
    // for show, 2 for details and 1 for accept.
    Count(TERMS_OF_USE_POPUP_SHOW);
    KxActivity::ShowPopup(
        FIRST_SYSTEM_POPUP_HEADER, FIRST_SYSTEM_POPUP_MESSAGE, false,
        {Button(FIRST_SYSTEM_POPUP_FIRST_BUTTON_TEXT, Neutral, TERMS_OF_USE_POPUP_DETAILS, std::move(onDetails)),
         Button(FIRST_SYSTEM_POPUP_SECOND_BUTTON_TEXT, Positive, TERMS_OF_USE_POPUP_ACCEPT, onAccepted)},
        false);
}

void ConsentDialogs::AskForPersonalAds(const std::function<void(bool isAllowed)>& onChosen) {
    using enum KxAndroidButtonOnPopup::ButtonIndex;
    Count(CONSENT_POPUP_SHOW);
    // Both buttons answer through onChosen, Deny with false. The lambdas copy it, because the
    // click comes when the caller's reference may be gone.
    KxActivity::ShowPopup(
        SECOND_SYSTEM_POPUP_HEADER, SECOND_SYSTEM_POPUP_MESSAGE, false,
        {Button(SECOND_SYSTEM_POPUP_FIRST_BUTTON_TEXT, Neutral, CONSENT_POPUP_DENY, [=] { onChosen(false); }),
         Button(SECOND_SYSTEM_POPUP_SECOND_BUTTON_TEXT, Positive, CONSENT_POPUP_ACCEPT, [=] { onChosen(true); })},
        false);
}

void ConsentDialogs::TellOfDeletion() {
    // Sent directly, as the caller has told Preferences to stop keeping values just before.
    AnalyticsManager::SendEvent(DELETED_DATA_POPUP_SHOW);
    // The list of buttons is empty, so this popup has no answer to wait for.
    KxActivity::ShowPopup(DELETED_DATA_SYSTEM_POPUP_HEADER, DELETED_DATA_SYSTEM_POPUP_MESSAGE, false, {}, false);
}

void ConsentDialogs::SendStartPopupsAnalytics() {
    for (const char* const event : {TERMS_OF_USE_POPUP_SHOW, TERMS_OF_USE_POPUP_ACCEPT, TERMS_OF_USE_POPUP_DETAILS,
                                    CONSENT_POPUP_SHOW, CONSENT_POPUP_ACCEPT, CONSENT_POPUP_DENY}) {
        // Sends one event for each count: a saved 3 becomes three events, and 0 sends nothing.
        for (int left = CustomPrefs::GetInt(event); left > 0; --left) {
            AnalyticsManager::SendEvent(event);
        }
        // Back to 0, so that the next call doesn't send the same views again. KxPrivacyManager
        // calls this from more than one place.
        CustomPrefs::SetInt(event, 0);
    }
}
