#pragma once

#include "Saved.h"

// What the player has agreed to, and what the privacy server knows of it.
class PrivacyRecords {
public:
    SAVED(bool, WasPrivacyPopupsShown, "was_privacy_popups_shown", false)
    SAVED(bool, IsUserConsentAvailable, "is_user_consent_available", true)  // to personalised advertisements
    SAVED(bool, WasIdfaSavedOnServer, "was_idfa_saved_on_server", false)
    SAVED(bool, WasPersonalDataDeleted, "was_personal_data_deleted", false)
    SAVED(bool, IsLastPositionInEurope, "is_last_position_in_europe", true)
    SAVED(std::string, UserId, "user_id_gdpr", "")  // the server's number for this device
    SAVED(std::string, SavedIdfa, "saved_idfa", "")
    SAVED(std::string, SavedFirebaseId, "saved_firebase_id", "")

    // Nothing else of the player stays.
    void DeleteAllButThese();
};
