/*
 * Starts two tracks together when enabled and lets popup events decide which one is heard, so
 * neither restarts on a switch.
 */
#include "BattleMusic.h"

#include "AudioManager.h"
#include "GUIManager.h"

COMPONENT(BattleMusic);

void BattleMusic::Describe(Fields& fields) { FIELDS(key, radioKey); }

void BattleMusic::OnEnable() {
    Listen(GUIPopup::OnShow, &BattleMusic::GUIPopup_OnShow);
    Listen(GUIPopup::OnHideActivePopup, &BattleMusic::GUIPopup_OnHideActivePopup);
    AudioManager& audio = *AudioManager::Instance();
    audio.PlayMusicWithKey(key);
    audio.PlayRadioMusicWithKey(radioKey);
    audio.SetIsEnableRadioMusic(false);
}

void BattleMusic::OnDisable() {
    // The audio manager may be gone already at shutdown.
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->StopMusicWithKey(key);
        audio->StopRadioMusicWithKey(radioKey);
    }
}

void BattleMusic::SetMuffled(const GUIPopup& popup, bool isMuffled) {
    const GUIPopup* const active = GUIManager::ActivePopup();
    // A popup that isn't the active one changes nothing.
    if (!active || active == &popup) {
        AudioManager::Instance()->SetIsEnableRadioMusic(isMuffled);
    }
}
