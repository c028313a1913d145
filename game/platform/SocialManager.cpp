/*
 * Signs in when the game is loaded, unless that is done already. Each answer is stored before
 * OnAuthentication fires, so listeners that ask IsAuthenticated see the new state.
 */
#include "SocialManager.h"

#include "GameManager.h"
#include "WhileAlive.h"

COMPONENT(SocialManager);

void SocialManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(GameManager::OnGameLoaded, &SocialManager::GameManager_OnGameLoaded);
}

void SocialManager::GameManager_OnGameLoaded() {
    if (!isAuthenticated) {
        LoginUser();
    }
}

void SocialManager::LoginUser() {
    if (KxLocalUserGPGS::Instance()) {
        KxLocalUserGPGS::Instance()->Authenticate(WhileAlive(this, [this](bool isSignedIn) {
            isAuthenticated = isSignedIn;
            OnAuthentication(isSignedIn);
        }));
    }
}
