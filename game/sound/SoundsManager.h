#pragma once

#include "AudioListener.h"
#include "SingletonComponent.h"
#include "SoundObject.h"
#include "StreamingAudioBuffer.h"

// Plays the sounds of the catalogue by their keys. The game reaches it through the AudioManager.
class SoundsManager : public SingletonComponent<SoundsManager> {
public:
    void Describe(Fields& fields);

    std::vector<SoundsCategory> AudioCategories;  // the catalogue
    bool PlayWithZeroVolume = false;              // what can't be heard now may be heard soon

    // At the listener, from an object, or from a place. None when the item may not play now.
    SoundObject* Play(const std::string& audioID);
    SoundObject* Play(const std::string& audioID, Transform* parentObj);
    SoundObject* Play(const std::string& audioID, const Vector3& position, Transform* parentObj = nullptr);
    // All of that item, or those that one parent carries; paused ones stay. False when nothing of the item was heard at
    // all.
    bool Stop(const std::string& audioID, float fadeOut = 0);
    bool Stop(const std::string& audioID, const Transform* parent, float fadeOut = 0);
    void StopAllSounds(float fadeOut = 0);
    void PauseAllSounds(bool isPaused, const std::string& pauseSource);
    void PauseCategory(const std::string& categoryName, const std::string& pauseSource);
    bool IsPlaying(const std::string& audioID) const { return !GetPlayingAudioObjects(audioID).empty(); }
    // Of any item when the key is empty.
    std::vector<SoundObject*> GetPlayingAudioObjects(const std::string& audioID, bool includePausedAudio = false) const;

    // One piece of music at a time, in place of the one before. The AudioManager has two, and keeps them itself.
    SoundObject* PlayMusic(const std::string& audioID);
    // False when there is none, or nothing to change.
    bool StopMusic(float fadeOut = 0);
    bool PauseMusic(float fadeOut = 0);
    bool UnpauseMusic(float fadeIn = 0);
    bool IsMusicPaused() const { return GetCurrentMusic() && currentMusic->IsPaused(); }
    SoundObject* GetCurrentMusic() const;

    bool DisableAudio() const { return audioDisabled; }
    void SetDisableAudio(bool value);
    float Volume() const { return mainVolume; }
    void SetVolume(float value) { mainVolume = value; }
    SoundsCategory* GetCategory(const std::string& name);
    float GetCategoryVolume(const std::string& name);
    void SetCategoryVolume(const std::string& name, float volume);
    // With those of the categories above it.
    float VolumeTotal(const SoundsCategory& category);

    StreamingAudioBuffer streamingAudioBuffer;

protected:
    void OnApplicationPause(bool isPaused) override { PauseAllSounds(isPaused, "OnApplicationPause"); }

private:
    std::pair<SoundsCategory*, SoundItem*> GetAudioItem(const std::string& audioID);
    SoundObject* PlayAudioSubItem(const SoundsCategory& category, const SoundItem& item, const SoundSubItem& subItem,
                                  const Vector3& position, Transform* parent);
    SoundObject& NewSoundObject();
    // The category itself first.
    std::vector<const SoundsCategory*> WithAllAbove(const SoundsCategory& category);

    std::vector<Ref<SoundObject>> sounds;  // idle ones are used again
    Ref<SoundObject> currentMusic;
    std::string currentMusicID;
    bool audioDisabled = false;
    float mainVolume = 1;
};
