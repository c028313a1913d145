#include "MenuMusic.h"

#include "AudioManager.h"
#include "GUIManager.h"

COMPONENT(MenuMusic);

void MenuMusic::Describe(Fields& fields) { FIELDS(musicKey, musicRadioKey); }

void MenuMusic::OnEnable() {
    Listen(AudioManager::OnMusicChanged, &MenuMusic::AudioManager_OnMusicChanged);
    Listen(GUIPopup::OnShow, &MenuMusic::GUIPopup_OnShow);
    Listen(GUIPopup::OnHideActivePopup, &MenuMusic::GUIPopup_OnHide);
    if (AudioManager::Instance()->IsMusicEnabledCustom()) {
        Play();
    }
}

void MenuMusic::OnDisable() {
    AudioManager* const audio = AudioManager::InstanceIfExist();
    if (audio && std::exchange(isPlaying, false)) {
        audio->StopMusicWithKey(musicKey);
        audio->StopRadioMusicWithKey(musicRadioKey);
        audio->SetIsEnableRadioMusic(true);
    }
}

void MenuMusic::Play() {
    if (!std::exchange(isPlaying, true)) {
        AudioManager& audio = *AudioManager::Instance();
        audio.PlayMusicWithKey(musicKey);
        audio.PlayRadioMusicWithKey(musicRadioKey);
        audio.SetIsEnableRadioMusic(false);
    }
}

// The membership's offer at the first launch has sounds of its own.
void MenuMusic::AudioManager_OnMusicChanged(bool isEnabled) {
    if (isEnabled && GUIManager::AcivePopupType() != PopupType::HalfFirstLaunchDiamondMembership) {
        Play();
    }
}

// It may have had a film with music of its own.
void MenuMusic::GUIPopup_OnHide(GUIPopup* popup) {
    if (isPlaying) {
        AudioManager::Instance()->PlayMusicWithKey(musicKey);
    }
    Muffle(popup, false);
}

// A popup that opened in front of another one, or went before the next one came, changes nothing.
void MenuMusic::Muffle(const GUIPopup* popup, bool isMuffled) {
    const GUIPopup* const active = GUIManager::ActivePopup();
    if (!active || active->typePopup == popup->typePopup) {
        AudioManager::Instance()->SetIsEnableRadioMusic(isMuffled);
    }
}
