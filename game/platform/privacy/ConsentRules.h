#pragma once

#include <optional>
#include <string>

// What decides about the player's consent.

struct ConsentSituation {
    bool wasDataDeleted = false;
    bool wasAnswered = false;
    bool isNetworkReachable = false;
    bool wasInEurope = true;  // when it was last known
};

enum class ConsentStep {
    DeleteData,
    KeepAnswer,
    AskLocation,  // only Europeans are asked
    AskPlayer,
    TakeAsGiven,
};

ConsentStep NextConsentStep(const ConsentSituation& situation);

// What the server knows of a player.
struct PrivacyStatus {
    bool isConsentGiven = false;
    bool isDataDeleted = false;
};

// Nothing unless the answer is an object: the player's progress hangs on it.
std::optional<PrivacyStatus> ReadPrivacyStatus(const std::string& answer);

// The page that shows a known player what is kept of him.
std::string TermsAddress(const std::string& termsOfUseUri, const std::string& token);
