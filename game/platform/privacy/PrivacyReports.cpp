/*
 * Tells the privacy server of the player's choice, the advertising id and the Firebase id, each
 * through a PrivacyReport of its own that asks its writer for the message at every try. The
 * agreement comes first: its answer brings the user id, and without that the other two writers
 * have nothing to send.
 */
#include "PrivacyReports.h"

#include "DeviceIdentifiers.h"
#include "Json.h"
#include "KxPrivacySettings.h"
#include "PrivacyMessages.h"

static constexpr const char* PLATFORM_TYPE = "ANDROID";

// The writers keep the address of this object, so it must stay where it was built.
PrivacyReports::PrivacyReports(Component* sender)
    : agreement(sender, [this] { return WriteAgreement(); }),
      changedIdfa(sender, [this] { return WriteIdfa(); }),
      changedFirebaseId(sender, [this] { return WriteFirebaseId(); }) {}

void PrivacyReports::SendAgreement() {
    if (WebRequest::IsNetworkReachable()) {
        agreement.Send();
    }
}

std::optional<PrivacyReport::Message> PrivacyReports::WriteAgreement() {
    // The values go by position, in the order of the message's fields; four are strings, so two
    // swapped ones would still compile.
    const AcceptMessage message{KxPrivacySettings::Instance()->appID, idfa, DeviceIdentifiers::UniqueId(),
                                PLATFORM_TYPE, records.IsUserConsentAvailable()};
    // An answer without an id counts as not arrived, so the agreement is sent again.
    const auto store = [this, sent = idfa](const std::string& answer) {
        const auto response = Json::Deserialize<AcceptResponseMessage>(answer);
        if (!response || response->id.empty()) {
            return false;
        }
        const CustomPrefs::Together together;
        records.SetSavedIdfa(sent);
        records.SetWasIdfaSavedOnServer(true);
        records.SetUserId(response->id);
        return true;
    };
    return PrivacyReport::Message{"/user", Json::Serialize(message), store};
}

void PrivacyReports::SendIdfa() {
    if (records.SavedIdfa() != idfa) {
        changedIdfa.Send();
    }
}

std::optional<PrivacyReport::Message> PrivacyReports::WriteIdfa() {
    if (idfa.empty() || records.UserId().empty()) {
        return std::nullopt;
    }
    const AddIDFAMessage message{KxPrivacySettings::Instance()->appID, idfa, records.UserId()};
    // Remembers the id that was sent, not the current one: if it changed meanwhile, the next
    // SendIdfa still sees a difference.
    const auto store = [this, sent = idfa](const std::string&) {
        records.SetSavedIdfa(sent);
        return true;
    };
    return PrivacyReport::Message{"/user/idfa", Json::Serialize(message), store};
}

void PrivacyReports::SendFirebaseId(const std::string& id) {
    if (!id.empty() && id != records.SavedFirebaseId()) {
        firebaseId = id;
        changedFirebaseId.Send();
    }
}

std::optional<PrivacyReport::Message> PrivacyReports::WriteFirebaseId() {
    // Nothing is queued here: the id must be handed to SendFirebaseId again once the user id is
    // there.
    if (records.UserId().empty()) {
        return std::nullopt;
    }
    const AddFirebaseIdMessage message{firebaseId, records.UserId()};
    const auto store = [this, sent = firebaseId](const std::string&) {
        records.SetSavedFirebaseId(sent);
        return true;
    };
    return PrivacyReport::Message{"/user/firebase", Json::Serialize(message), store};
}
