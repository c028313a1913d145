/*
 * Shares a translated message with the store page and tells the asker whether it was sent. Sharing
 * is set up when the game is loaded; its two events, complete and dismiss, both end in Answer.
 */
#include "InviteManager.h"

#include "GameManager.h"
#include "KxSharingManager.h"
#include "LocalisationManager.h"

COMPONENT(InviteManager);

void InviteManager::Describe(Fields& fields) { FIELDS(storePage); }

void InviteManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(GameManager::OnGameLoaded, &InviteManager::GameManager_OnGameLoaded);
    ListenWhileAlive(KxSharingManager::OnShareComplete, &InviteManager::KxSharingManager_OnShareComplete);
    ListenWhileAlive(KxSharingManager::OnShareDismiss, &InviteManager::KxSharingManager_OnShareDismiss);
}

void InviteManager::GameManager_OnGameLoaded() { KxSharingManager::Initialize(); }

void InviteManager::Invite(Callback callback) {
    callbackSharing = std::move(callback);
    KxSharingManager::ShareAll(LocalisationManager::LocalizedStringOrSource("invite.message.text"), storePage);
}

void InviteManager::Answer(bool isSent) {
    // Emptied before the call, so the callback may invite again, and a second event finds nobody
    // to answer.
    if (const Callback callback = std::exchange(callbackSharing, {})) {
        callback(isSent);
    }
}
