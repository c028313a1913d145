/*
 * Checks the network at the start and then every few unscaled seconds, and fires the event only
 * when the result differs from the last one.
 */
#include "KxInternetReachabilityManager.h"

#include "Time.h"
#include "WebRequest.h"

COMPONENT(KxInternetReachabilityManager);

void KxInternetReachabilityManager::Awake() {
    SingletonComponent::Awake();
    CheckReachability();
}

void KxInternetReachabilityManager::Update() {
    currentReachablilityCheckDuration += Time::UnscaledDelta();
    if (currentReachablilityCheckDuration >= secondsForCheckReachability) {
        currentReachablilityCheckDuration = 0;
        CheckReachability();
    }
}

void KxInternetReachabilityManager::CheckReachability() {
    const bool isReachable = WebRequest::IsNetworkReachable();
    // Before the first check the optional is empty and differs from both values, so that check
    // fires.
    if (internetReachability != isReachable) {
        internetReachability = isReachable;
        OnInternetReachabilityChanged(isReachable);
    }
}
