#pragma once

#include "Resources.h"

// A sound: Resources::Load<AudioClip>("sounds/fire") reads OGG and WAV files. Short ones are decoded when they are
// first played, longer ones piece by piece while they play. A broken file is silent, and named in the log.
class AudioClip : public Asset {
public:
    AudioClip() = default;
    // From samples in memory, -1 to 1, both channels in turn for stereo.
    AudioClip(const std::vector<float>& wave, int channels, int rate);
    static std::unique_ptr<Object> Read(const std::filesystem::path& path);

    float Length() const { return static_cast<float>(frames) / static_cast<float>(rate); }  // seconds
    int64_t Frames() const { return frames; }                                               // samples of each channel
    int Channels() const { return channels; }
    int Rate() const { return rate; }

    bool IsStreamed() const;
    const std::string& File() const { return file; }
    std::vector<int16_t> Decode() const;

private:
    bool ReadOgg(const std::filesystem::path& path);
    bool ReadWav(const std::filesystem::path& path);

    std::string file;              // an OGG file...
    std::vector<int16_t> samples;  // ... or what it consists of
    int64_t frames = 0;
    int channels = 1;
    int rate = 44100;
};
