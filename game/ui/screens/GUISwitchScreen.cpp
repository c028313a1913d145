/*
 * Stands open once the game has loaded, and covers the screens on request, with a sound for
 * animated closings after the first.
 */
#include "GUISwitchScreen.h"

#include "AudioManager.h"
#include "GameManager.h"

COMPONENT(GUISwitchScreen);

void GUISwitchScreen::Describe(Fields& fields) { fields.Add("swicthAnimation", control); }

void GUISwitchScreen::Awake() { ListenWhileAlive(GameManager::OnGameLoaded, &GUISwitchScreen::StartOpen); }

void GUISwitchScreen::Close(const Callback& onFinished, bool immediately) {
    // The first time, the game has only just begun.
    const bool isFirst = !std::exchange(wasOpened, true);
    // A call during a closing adds no second sound, but still goes on to Cover with its callback.
    // An immediate first call uses up the first time too.
    if (!immediately && !IsClosing() && !isFirst) {
        AudioManager::Instance()->PlayAudioWithKey("SWITCH_SCREEN");
    }
    Cover(onFinished, immediately);
}
