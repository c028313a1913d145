#pragma once

#include <set>

#include "AudioSource.h"
#include "SoundFader.h"
#include "SoundsCategory.h"

// One playing of an item of the catalogue. It goes back to the SoundsManager by itself when it is over.
class SoundObject : public Component {
public:
    void Prepare(const SoundsCategory& category, const SoundItem& item, const SoundSubItem& subItem, AudioClip& clip);
    void Play(float delay = 0, float fadeIn = 0);  // real seconds, seconds of game time
    void Stop(float fadeOut = 0);
    // Goes on only when none of those who paused it is left.
    void Pause(bool pause, const std::string& pauseSource, float fadeTime = 0);

    // From Play on, also while it waits for its delay or is fading out; not while it is paused.
    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }
    bool IsIdle() const { return state == State::Idle; }
    bool IsDyingAway() const { return isStopped; }
    const std::string& SoundID() const;
    float PlayingTime() const { return playingTime; }
    float FadeOutTime() const { return subItem->FadeOut; }
    const SoundsCategory& Category() const { return *category; }
    const AudioClip* Clip() const { return source->clip; }

protected:
    void Awake() override;
    void Update() override;
    void OnDisable() override { StopSound(); }

private:
    enum class State { Idle, Playing, Paused };

    void StopSound();
    void ApplyPause();
    void ApplyVolume();

    const SoundsCategory* category = nullptr;
    const SoundItem* item = nullptr;
    const SoundSubItem* subItem = nullptr;
    Ref<AudioSource> source;
    float volume = 1;

    State state = State::Idle;
    SoundFader fader;
    std::set<std::string> pauseSources;
    bool isStopped = false;  // dies away
    bool scheduledNextItem = false;
    float playingTime = 0;  // real seconds
};
