/*
 * Hands the privacy settings to whoever reads Fields; a member not listed here stays unknown to
 * them.
 */
#include "KxPrivacySettings.h"

void KxPrivacySettings::Describe(Fields& fields) {
    FIELDS(appID, developmentServerUri, productionServerUri, termsOfUseUri, publisherID, secondsForSendDataOnServer,
           maxSecondsBeforeEeaLocationResponse, additionalDelayBeforeFirstGDPRPopup, androidSettings);
}
