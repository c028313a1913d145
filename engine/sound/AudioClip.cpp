/*
 * Turns sound files and waves in memory into 16-bit samples. An OGG file is opened here for its
 * channels, rate and length alone, and its path is kept: Decode reads the samples from the file at
 * each call. A WAV file is decoded whole while it loads. It leaves the path empty, as samples in
 * memory do, and by this Decode and IsStreamed tell the kinds apart.
 */
#include "AudioClip.h"

#include <SDL_audio.h>

#include "Log.h"
#include "Math.h"
#include "OggReader.h"

// Longer ones would take more memory than they are worth, and a moment to decode.
static constexpr float LONGEST_IN_MEMORY = 10;  // seconds

static const AssetRegistration LOADABLE([] { Resources::AddLoader<AudioClip>({{".ogg", ".wav"}, AudioClip::Read}); });

AudioClip::AudioClip(const std::vector<float>& wave, int channels, int rate)
    : frames(static_cast<int64_t>(wave.size()) / channels), channels(channels), rate(rate) {
    samples.reserve(wave.size());
    for (float sample : wave) {
        // Without the clamp, a sample beyond the range would not fit 16 bits: 1.5 becomes 32767,
        // and -1 becomes -32767.
        samples.push_back(static_cast<int16_t>(RoundToInt(std::clamp(sample, -1.0f, 1.0f) * 32767)));
    }
}

// What has no file is in memory already. A clip of exactly 10 seconds still counts as short.
bool AudioClip::IsStreamed() const { return !file.empty() && Length() > LONGEST_IN_MEMORY; }

std::unique_ptr<Object> AudioClip::Read(const std::filesystem::path& path) {
    auto clip = std::make_unique<AudioClip>();
    if (!(path.extension() == ".wav" ? clip->ReadWav(path) : clip->ReadOgg(path))) {
        Log::Error("{} is no sound that can be played", path.string());
    }
    // One that failed is returned all the same. It has no frames, so AudioSource::Play passes over
    // it.
    return clip;
}

bool AudioClip::ReadOgg(const std::filesystem::path& path) {
    OggReader reader(path);
    if (!reader.IsOpen()) {
        return false;
    }
    file = path;
    channels = reader.Channels();
    rate = reader.Rate();
    frames = reader.Frames();
    return true;
}

bool AudioClip::ReadWav(const std::filesystem::path& path) {
    SDL_AudioSpec spec{};
    Uint8* bytes = nullptr;
    Uint32 length = 0;
    if (!SDL_LoadWAV(path.c_str(), &spec, &bytes, &length)) {
        return false;
    }
    // Mono stays mono, and more than two channels are mixed down to two, the most that the voices
    // can play.
    const auto kept = std::min<Uint8>(spec.channels, 2);
    SDL_AudioStream* const stream =
        SDL_NewAudioStream(spec.format, spec.channels, spec.freq, AUDIO_S16SYS, kept, spec.freq);
    SDL_AudioStreamPut(stream, bytes, static_cast<int>(length));
    // Makes the converter give out what it still holds back; the end of the sound could be missing
    // otherwise.
    SDL_AudioStreamFlush(stream);
    samples.resize(static_cast<size_t>(SDL_AudioStreamAvailable(stream)) / sizeof(int16_t));
    SDL_AudioStreamGet(stream, samples.data(), static_cast<int>(samples.size() * sizeof(int16_t)));
    SDL_FreeAudioStream(stream);
    SDL_FreeWAV(bytes);
    channels = kept;
    rate = spec.freq;
    frames = static_cast<int64_t>(samples.size()) / channels;
    return frames > 0;
}

std::vector<int16_t> AudioClip::Decode() const {
    if (file.empty()) {
        return samples;
    }
    std::vector<int16_t> decoded(static_cast<size_t>(frames * channels));
    OggReader reader(file);
    // Cut to what was really read; a file that can't be opened any more gives no samples.
    decoded.resize(reader.IsOpen() ? reader.Read(decoded) : 0);
    return decoded;
}
