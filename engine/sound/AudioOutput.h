#pragma once

#include <memory>
#include <vector>

#include "AudioListener.h"
#include "AudioSource.h"
#include "World.h"

// Mixes what the sources of a world play. Their playing times follow the world's clock alone: without a device, or
// faster than real time, every sound ends at the same moment as it would with one.
class AudioOutput : public WorldSystem {
public:
    AudioOutput();
    ~AudioOutput() override;
    static AudioOutput& Current() { return World::Current().System<AudioOutput>(); }

    // Until one of these is called, nothing is heard. False without a sound device.
    bool OpenSpeakers();
    // Keeps the mix instead of playing it, as long as the world runs.
    bool OpenRecorder();
    // Both channels in turn, 44,100 samples a second.
    std::vector<float> TakeRecording() { return std::exchange(recording, {}); }

    void BeforeDraw() override;

private:
    friend class AudioSource;
    friend class AudioListener;
    struct Device;

    void Begin(AudioSource& source, float delay);
    void End(AudioSource& source);
    void Record(float seconds);
    float Loudness(const AudioSource& source) const;
    float Pan(const AudioSource& source) const;

    std::vector<std::unique_ptr<AudioVoice>> voices;
    std::unique_ptr<Device> device;
    std::vector<AudioListener*> listeners;
    float volume = 1;
    bool isPaused = false;
    std::vector<float> recording;
    double recordedTime = 0;
};
