/*
 * Empties the saved preferences but carries the privacy records over. They are read before
 * everything is deleted and written back afterwards.
 */
#include "PrivacyRecords.h"

void PrivacyRecords::DeleteAllButThese() {
    const CustomPrefs::Together together;
    // A record added to the class needs a line both here and below, or it is lost with the rest.
    const bool wereShown = WasPrivacyPopupsShown(), isConsentAvailable = IsUserConsentAvailable();
    const bool wasIdfaSaved = WasIdfaSavedOnServer(), wasDataDeleted = WasPersonalDataDeleted();
    const bool isInEurope = IsLastPositionInEurope();
    const std::string userId = UserId(), savedIdfa = SavedIdfa(), savedFirebaseId = SavedFirebaseId();
    CustomPrefs::DeleteAll();
    SetWasPrivacyPopupsShown(wereShown);
    SetIsUserConsentAvailable(isConsentAvailable);
    SetWasIdfaSavedOnServer(wasIdfaSaved);
    SetWasPersonalDataDeleted(wasDataDeleted);
    SetIsLastPositionInEurope(isInEurope);
    SetUserId(userId);
    SetSavedIdfa(savedIdfa);
    SetSavedFirebaseId(savedFirebaseId);
}
