#pragma once

#include "KxLocalUserGPGS.h"
#include "SingletonComponent.h"

// Signs the player in at the social platform, once the game is loaded: the game server knows him by that.
class SocialManager : public SingletonComponent<SocialManager> {
public:
    static inline Event<bool> OnAuthentication;

    bool IsAuthenticated() const { return isAuthenticated; }
    // Does nothing where the platform has no players.
    void LoginUser();

protected:
    void Awake() override;

private:
    void GameManager_OnGameLoaded();

    bool isAuthenticated = false;
};
