#include "ScreenMusic.h"

#include "AudioManager.h"
#include "GUIManager.h"
#include "PopupType.h"

COMPONENT(ScreenMusic);

void ScreenMusic::Describe(Fields& fields) { FIELDS(musicKey, musicRadioKey); }

void ScreenMusic::OnEnable() {
    Listen(AudioManager::OnMusicChanged, &ScreenMusic::AudioManager_OnMusicChanged);
    Listen(GUIPopup::OnShow, &ScreenMusic::GUIPopup_OnShow);
    Listen(GUIPopup::OnHideActivePopup, &ScreenMusic::GUIPopup_OnHide);
    if (AudioManager::Instance()->IsMusicEnabledCustom()) {
        Play();
    }
}

void ScreenMusic::OnDisable() {
    AudioManager* const audio = AudioManager::InstanceIfExist();
    if (audio && std::exchange(isPlaying, false)) {
        audio->StopMusicWithKey(musicKey);
        audio->StopRadioMusicWithKey(musicRadioKey);
        audio->SetIsEnableRadioMusic(true);
    }
}

void ScreenMusic::Play() {
    if (!std::exchange(isPlaying, true)) {
        AudioManager& audio = *AudioManager::Instance();
        audio.PlayMusicWithKey(musicKey);
        audio.PlayRadioMusicWithKey(musicRadioKey);
        audio.SetIsEnableRadioMusic(false);
    }
}

// The membership's offer at the first launch has sounds of its own.
void ScreenMusic::AudioManager_OnMusicChanged(bool isEnabled) {
    if (isEnabled && GUIManager::AcivePopupType() != PopupType::HalfFirstLaunchDiamondMembership) {
        Play();
        AudioManager::Instance()->SetIsEnableRadioMusic(GUIManager::ActivePopup());  // switched on in a popup
    }
}

// It may have had a film with music of its own.
void ScreenMusic::GUIPopup_OnHide(GUIPopup* popup) {
    if (isPlaying) {
        AudioManager::Instance()->PlayMusicWithKey(musicKey);
    }
    Muffle(popup, false);
}

// A popup that opened in front of another one, or went before the next one came, changes nothing.
void ScreenMusic::Muffle(const GUIPopup* popup, bool isMuffled) {
    const GUIPopup* const active = GUIManager::ActivePopup();
    if (!active || active->typePopup == popup->typePopup) {
        AudioManager::Instance()->SetIsEnableRadioMusic(isMuffled);
    }
}
