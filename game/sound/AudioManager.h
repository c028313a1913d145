#pragma once

#include <deque>
#include <map>
#include <set>

#include "SingletonComponent.h"
#include "UISoundType.h"

class SoundObject;

// All that the game says when something is to be heard:
//
//     AudioManager::Instance()->PlayAudioWithKey("IMPACT_TOMBSTONE", Position());
//
// Keys are the items of the sound catalogue (content/templates/managers/Sounds.json). Requests are carried out
// together in this frame's late update, in the order in which they were made.
class AudioManager : public SingletonComponent<AudioManager> {
public:
    using SoundCallback = std::function<void(SoundObject*)>;

    static inline Event<bool> OnMusicChanged;
    static inline Event<bool> OnSoundChanged;

    // Heard at the listener, from an object that may move, or from a place. Dropped while the sounds are off.
    void PlayAudioWithKey(const std::string& audioKey, SoundCallback callback = {});
    void PlayAudioWithKey(const std::string& audioKey, std::nullptr_t) { PlayAudioWithKey(audioKey); }
    void PlayAudioWithKey(const std::string& audioKey, Transform* parent, SoundCallback callback = {});
    void PlayAudioWithKey(const std::string& audioKey, const Vector3& position);
    // The same, unless it is heard already.
    void PlaySingleAudioWithKey(const std::string& audioKey, SoundCallback callback = {});
    void PlaySingleAudioWithKey(const std::string& audioKey, std::nullptr_t) { PlaySingleAudioWithKey(audioKey); }
    void PlaySingleAudioWithKey(const std::string& audioKey, Transform* parent);
    void PlaySingleAudioWithKey(const std::string& audioKey, const Vector3& position);
    // All of that key, or those that an object plays.
    void StopAudioWithKey(const std::string& audioKey);
    void StopAudioWithKey(const std::string& audioKey, Transform* parent);

    // A screen's music and its radio variant play side by side; SetIsEnableRadioMusic tells which one is heard.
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
    bool IsMusicEnabledCustom() const { return isMusicEnabledCustom; }
    void SetIsMusicEnabledCustom(bool value);
    bool IsSoundsEnabledCustom() const { return isSoundsEnabledCustom; }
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

    // All but the music, whatever the player chose.
    void EnableSoundsVolume() { SetSoundsVolume(true); }
    void DisableSoundsVolume() { SetSoundsVolume(false); }
    float MusicVolume() const;  // as designers set it
    // In small steps, for eight tenths of a second.
    Routine SmoothVolumeChange(float newVolume);

    // The game starts silent. Called once the splash is gone.
    void LoadeSounds();

    // Told by what was touched.
    void PlayClick(UISoundType type);

protected:
    void Awake() override;
    void OnDisable() override;
    void LateUpdate() override;

private:
    // A screen's music, or its radio variant.
    struct Music {
        std::string key;
        Ref<SoundObject> sound;
    };

    void GameManager_OnGameLoaded();
    void GameManager_OnGameMemoryWarning();
    void GameManager_OnPersonalDataDeleted();
    void AdvertisingManager_OnAdStart();
    void AdvertisingManager_OnVideoAdFinish(bool isRewarded);
    void AdvertisingManager_OnInterstitialAdFinish(bool isFinish);

    void Request(const std::string& audioKey, bool isSingle, std::function<SoundObject*()> play,
                 SoundCallback callback = {});
    void StartMusic(Music& slot, const std::string& key);
    void StopMusic(Music& slot, const std::string& key);
    static void KeepPlaying(Music& slot);

    // Gives categories their designer's volume back, or silences them.
    void SetAudible(const std::string& category, bool isAudible);
    void SetAllAudible(bool isAudible, const std::set<std::string>& spared);
    void SetMusicAudible(bool isAudible);
    void SetSoundsVolume(bool isAudible);
    void MuteSoundsBut(const std::set<std::string>& spared, bool isMute);

    std::map<std::string, float> soundCategoriesVolumes;  // as designers set them
    std::deque<std::function<void()>> actionQueue;
    Music music;
    Music radioMusic;
    bool isMusicEnabledCustom = false;
    bool isSoundsEnabledCustom = false;
    bool isMuteSounds = false;
    bool isMuteInGameSounds = false;
    bool isMuteUISounds = false;
};
