#pragma once

#include <deque>
#include <map>

#include "SingletonComponent.h"
#include "UISoundType.h"

class SoundObject;

// All that the game says when something is to be heard:
//
//     AudioManager::Instance()->PlayAudioWithKey("IMPACT_TOMBSTONE", Position());
//
// Keys are the items of the sound catalogue (content/templates/app/SoundsManager.json). Requests are carried out
// together in this frame's late update, in the order in which they were made.
class AudioManager : public SingletonComponent<AudioManager> {
public:
    using SoundCallback = std::function<void(SoundObject*)>;

    static inline Event<bool> OnMusicChanged;
    static inline Event<bool> OnSoundChanged;

    // Heard at the listener, from an object that may move, or from a place. Dropped while the sounds are off.
    void PlayAudioWithKey(const std::string& audioKey, SoundCallback callback = {});
    void PlayAudioWithKey(const std::string& audioKey, Transform* parent, SoundCallback callback = {});
    void PlayAudioWithKey(const std::string& audioKey, const Vector3& position);
    // The same, unless it is heard already.
    void PlaySingleAudioWithKey(const std::string& audioKey, SoundCallback callback = {});
    void PlaySingleAudioWithKey(const std::string& audioKey, Transform* parent);
    void PlaySingleAudioWithKey(const std::string& audioKey, const Vector3& position);
    // All of that key, or those that an object plays.
    void StopAudioWithKey(const std::string& audioKey);
    void StopAudioWithKey(const std::string& audioKey, Transform* parent);

    // A screen's music and its radio variant play side by side; IsEnableRadioMusic tells which one is heard.
    void PlayMusicWithKey(const std::string& audioKey);
    void PlayRadioMusicWithKey(const std::string& radioMusicKey);
    void StopMusicWithKey(const std::string& audioKey);
    void StopRadioMusicWithKey(const std::string& audioKey);
    void SetIsEnableRadioMusic(bool value);

    // The player's own choice, saved.
    bool IsMusicEnabled() const;
    void SetIsMusicEnabled(bool value);
    bool IsSoundsEnabled() const;
    void SetIsSoundsEnabled(bool value);
    void EnableMusic() { SetIsMusicEnabled(true); }
    void DisableMusic() { SetIsMusicEnabled(false); }
    void EnableSounds() { SetIsSoundsEnabled(true); }
    void DisableSounds() { SetIsSoundsEnabled(false); }

    // For a while, whatever the player chose; what is switched off by choice stays silent.
    void SetIsMusicEnabledCustom(bool value);
    void SetIsSoundsEnabledCustom(bool value);
    void MuteSounds() { SetIsMuteSounds(true); }
    void UnMuteSounds() { SetIsMuteSounds(false); }
    void MuteInGameSounds() { SetIsMuteInGameSounds(true); }
    void UnMuteInGameSounds() { SetIsMuteInGameSounds(false); }
    void MuteUISounds() { SetIsMuteUISounds(true); }
    void UnMuteUISounds() { SetIsMuteUISounds(false); }
    bool IsMuteSounds() const { return isMuteSounds; }
    void SetIsMuteSounds(bool value);
    bool IsMuteInGameSounds() const { return isMuteInGameSounds; }
    void SetIsMuteInGameSounds(bool value);
    bool IsMuteUISounds() const { return isMuteUISounds; }
    void SetIsMuteUISounds(bool value);
    float MusicVolume() const;

    // The game starts silent. Called once the splash is gone.
    void LoadeSounds();

    // Told by the rooms above: a touch on the interface, and the start and end of a film that has its own sound.
    void PlayClick(UISoundType type);
    void MuteForAdvertisement();
    void UnMuteAfterAdvertisement();

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override;

private:
    bool isMuteSounds = false;
    bool isMuteInGameSounds = false;
    bool isMuteUISounds = false;
};
