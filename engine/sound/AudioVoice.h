#pragma once

#include <memory>
#include <span>

#include <AL/al.h>

#include "AudioClip.h"
#include "OggReader.h"

class AudioSource;

// Samples on their way to the device.
class AudioBuffer {
public:
    AudioBuffer() { alGenBuffers(1, &name); }
    ~AudioBuffer() { alDeleteBuffers(1, &name); }
    AudioBuffer(const AudioBuffer&) = delete;

    void Fill(std::span<const int16_t> samples, const AudioClip& clip) const;

    ALuint name = 0;
};

// One playing of a clip: how far it is by the world's clock, and what the device is told of it.
class AudioVoice {
public:
    AudioVoice(AudioSource& source, float delay);
    ~AudioVoice();

    void Advance(float seconds);
    bool IsOver() const { return isOver; }

    // Follows the source; true when the device should start to play it now. Nothing breaks off: what is stopped or
    // paused fades within one frame, what is over plays to its last sample.
    bool TellDevice(bool isSilenced, float loudness, float pan, const std::shared_ptr<AudioBuffer>& whole);
    bool IsSounding() const { return name != 0; }
    ALuint Name() const { return name; }

    Ref<AudioSource> source;  // none once it was stopped or is over
    const Ref<AudioClip> clip;
    double time = 0;  // seconds into the clip
    bool isPaused = false;

private:
    void Create(const std::shared_ptr<AudioBuffer>& whole);
    void FadeOut(bool isPlaying);
    void Remove();
    void FillQueue();
    bool FillNext();

    float delay;
    bool hasBegun = false;
    bool isOver = false;

    ALuint name = 0;
    bool isFaded = false;
    std::shared_ptr<AudioBuffer> buffer;
    // Of a streamed clip:
    std::unique_ptr<OggReader> reader;
    std::vector<std::unique_ptr<AudioBuffer>> queue;  // oldest first
    bool hasReadAll = false;
};
