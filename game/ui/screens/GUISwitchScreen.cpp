#include "GUISwitchScreen.h"

#include "AudioManager.h"
#include "GameManager.h"

COMPONENT(GUISwitchScreen);

void GUISwitchScreen::Describe(Fields<GUISwitchScreen>& fields) {
    fields.Add("swicthAnimation", &GUISwitchScreen::control);
}

void GUISwitchScreen::Awake() { ListenWhileAlive(GameManager::OnGameLoaded, &GUISwitchScreen::StartOpen); }

void GUISwitchScreen::Close(const Callback& onFinished, bool immediately) {
    // The first time, the game has only just begun.
    if (!immediately && !IsClosing() && std::exchange(wasOpened, true)) {
        AudioManager::Instance()->PlayAudioWithKey("SWITCH_SCREEN");
    }
    Cover(onFinished, immediately);
}
