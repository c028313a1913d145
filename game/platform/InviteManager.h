#pragma once

#include "SingletonComponent.h"

// Lets the player invite friends into the game.
class InviteManager : public SingletonComponent<InviteManager> {
public:
    using Callback = std::function<void(bool isSent)>;

    void Describe(Fields& fields);

    std::string storePage;

    // Whoever asked before hears nothing any more.
    void Invite(Callback callback);

protected:
    void Awake() override;

private:
    void Answer(bool isSent);
    void GameManager_OnGameLoaded();
    void KxSharingManager_OnShareComplete(int) { Answer(true); }
    void KxSharingManager_OnShareDismiss(int) { Answer(false); }

    Callback callbackSharing;
};
