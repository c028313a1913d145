/*
 * Decides when to show other games, at the start and on return to the game. GameManager reaches
 * both functions through its services, and both first ask IsWelcome, which rules out newcomers,
 * members and moments when another advertisement is showing.
 */
#include "AdvertisingManager.h"
#include "AnalyticsManager.h"
#include "GameManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "ShopManager.h"
#include "WebRequest.h"

// The maker's other games are recommended to players who know this one, and never to members.

static bool IsWelcome() {
    const AdvertisingManager& ads = *AdvertisingManager::Instance();
    // The threshold itself is enough: with 5 required, the fifth battle opens the way.
    return ProgressManager::Instance()->BattleCount() >= ProposalManager::Instance()->battlesForCrossPromo &&
           !ProgressServices::isSubscriptionActive() && !ads.IsVideoShowing() && !ads.IsInterstitialShowing();
}

// Newcomers see an invitation to the club instead.
static bool IsInvitationDue() {
    // All three must hold. Offline no invitation is due, so it doesn't hold back the promotion at
    // the start.
    return !ProgressManager::Instance()->WasSuperVidororPopupClosed() && ShopManager::Instance()->TrialAvailable() &&
           WebRequest::IsNetworkReachable();
}

static void PromoteAtStart() {
    if (IsWelcome() && !IsInvitationDue() && !AdvertisingManager::Instance()->IsOfferwallShowing()) {
        AdvertisingManager::Instance()->ShowCrossPromo();
    }
}

static bool PromoteOnReturn() {
    // False tells the caller that nothing was asked for. The invitation and the offerwall aren't
    // considered here, unlike at the start.
    if (!IsWelcome()) {
        return false;
    }
    using Keys = AnalyticsKeys::RemoteSettingsKeys;
    // Without a remote setting the default false chooses the cross promotion.
    if (AnalyticsManager::RemoteSettingsGetBool(Keys::CROSS_PROMO_WITH_VIDOROR_INTERSTISIAL, false)) {
        AdvertisingManager::Instance()->ShowInterstitial();
    } else {
        AdvertisingManager::Instance()->ShowCrossPromo();
    }
    CustomDebug::LogWarning("!!! CROSS PROMO SHOWED !!!");
    return true;
}

static const BeforeFirstScene CONNECT([] {
    GameManager::services.promoteAtStart = PromoteAtStart;
    GameManager::services.promoteOnReturn = PromoteOnReturn;
});
