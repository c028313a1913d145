#include "SocialManager.h"

#include "GameManager.h"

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
        KxLocalUserGPGS::Instance()->Authenticate([self = Ref(this)](bool isSignedIn) {
            if (self) {
                self->isAuthenticated = isSignedIn;
                OnAuthentication(isSignedIn);
            }
        });
    }
}
