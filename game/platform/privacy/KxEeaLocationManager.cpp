/*
 * Asks the phone whether the device is in the European Economic Area. Callers wait in
 * requestCallbacks, and one answer serves all of them.
 */
#include "KxEeaLocationManager.h"

#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"
#include "KxPrivacySettings.h"

void KxEeaLocationManager::RequestIsEeaLocation(Callback callback) {
    requestCallbacks.push_back(std::move(callback));
    // Only the caller who finds the queue empty starts a request. Later ones just join it.
    if (requestCallbacks.size() == 1) {
        const KxPrivacySettings& settings = *KxPrivacySettings::Instance();
        KxAndroidJavaSingletone<KxEeaLocationManager>::CallStatic(
            "KxEEALocationManagerRequestLocation", settings.publisherID, settings.maxSecondsBeforeEeaLocationResponse,
            KxAndroidJavaCallback::ProxyCallback(LocationReceived));
    }
}

void KxEeaLocationManager::LocationReceived(bool isThere) {
    // The queue is emptied before the callbacks run, so one that asks again starts a new request
    // and doesn't change the list being walked.
    for (const Callback& callback : std::exchange(requestCallbacks, {})) {
        callback(isThere);
    }
}
