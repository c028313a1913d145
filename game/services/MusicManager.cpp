/*
 * Stores the choice in the preferences and derives volume and buttons from there, so enabling the
 * component restores the last setting.
 */
#include "MusicManager.h"

#include "AudioListener.h"
#include "CustomPrefs.h"

COMPONENT(MusicManager);

static const std::string KEY = "music";

void MusicManager::Describe(Fields& fields) { FIELDS(music_on, music_off); }

void MusicManager::OnEnable() {
    Listen(music_on->OnClick, &MusicManager::MusicOn_OnClick);
    Listen(music_off->OnClick, &MusicManager::MusicOff_OnClick);
    Apply();
}

void MusicManager::setMusic(int num) {
    CustomPrefs::SetInt(KEY, num);
    Apply();
}

void MusicManager::Apply() {
    // Without a stored value the sound is on.
    const bool isOn = CustomPrefs::GetInt(KEY, 1) != 0;
    AudioListener::SetVolume(isOn ? 1.0f : 0.0f);
    music_on->Owner().SetActive(isOn);
    music_off->Owner().SetActive(!isOn);
}
