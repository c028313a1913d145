#pragma once

#include <string>
#include <vector>

#include "Resources.h"

// A sound: Resources::Load<AudioClip>("sounds/fire") reads OGG and WAV files. Short ones are kept in memory, longer
// ones are read while they play. A broken file is silent, and named in the log.
class AudioClip : public Asset {
public:
    AudioClip() = default;
    // From samples in memory, -1 to 1, both channels in turn for stereo.
    AudioClip(std::vector<float> samples, int channels, int rate);

    float Length() const { return length; }  // seconds
    int Channels() const { return channels; }
    int Rate() const { return rate; }
    bool IsStreamed() const { return !file.empty(); }

private:
    friend class AudioOutput;

    std::vector<int16_t> samples;
    std::string file;  // of a streamed clip
    float length = 0;
    int channels = 1;
    int rate = 44100;
};
