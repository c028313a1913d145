/*
 * Picks the next step about consent, reads the server's status of a player and builds the address
 * of the terms page. The functions keep no state, so the caller acts on their results.
 */
#include "ConsentRules.h"

#include "CustomDebug.h"
#include "Json.h"
#include "PrivacyMessages.h"
#include "WebRequest.h"

ConsentStep NextConsentStep(const ConsentSituation& situation) {
    // The order of the checks is the rule: deleted data wins over an answer given earlier, and an
    // answer over any new question.
    if (situation.wasDataDeleted) {
        return ConsentStep::DeleteData;
    }
    if (situation.wasAnswered) {
        return ConsentStep::KeepAnswer;
    }
    if (situation.isNetworkReachable) {
        return ConsentStep::AskLocation;
    }
    // Without a network, the last known place decides.
    return situation.wasInEurope ? ConsentStep::AskPlayer : ConsentStep::TakeAsGiven;
}

std::optional<PrivacyStatus> ReadPrivacyStatus(const std::string& answer) {
    const auto message = Json::Deserialize<CheckUserStateResponseMessage>(answer);
    // Any status other than "ACTIVE" counts as deleted data.
    return message ? std::optional(PrivacyStatus{message->targeting, message->userStatus != "ACTIVE"}) : std::nullopt;
}

std::string TermsAddress(const std::string& termsOfUseUri, const std::string& token) {
    // The "?" is added here, so the configured address must not have a query of its own.
    return fmt::format("{}?token={}{}", termsOfUseUri, WebRequest::Escape(token),
                       CustomDebug::Enable ? "&dev=true" : "");
}
