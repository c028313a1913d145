#pragma once

#include "AudioClip.h"
#include "Component.h"

class AudioVoice;

// Plays one clip at a time, from where its object stands.
class AudioSource : public Component {
public:
    void Describe(Fields& fields);

    Ref<AudioClip> clip;
    float volume = 1;
    float pitch = 1;
    float pan = 0;  // -1 left to 1 right; clips in stereo keep their own
    bool loops = false;
    bool isMuted = false;
    float spatialBlend = 0;     // 0 sounds the same everywhere, 1 fades with the distance to the listener
    float nearDistance = 1000;  // full volume up to here
    float farDistance = 20000;  // nothing is heard from here on

    void Play(float delay = 0);  // real seconds
    void Pause();
    void UnPause();
    void Stop();
    // False while it is paused.
    bool IsPlaying() const;

protected:
    void OnDisable() override { Stop(); }

private:
    friend class AudioOutput;
    AudioVoice* voice = nullptr;  // none unless it plays or is paused
};
