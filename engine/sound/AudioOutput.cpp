/*
 * Moves all voices on by one frame and tells OpenAL about them. AudioSource hands its playing to
 * Begin and End, and BeforeDraw does the rest: it records the time that passed, advances the
 * voices, starts the new ones and drops those that are finished. A Device is either the speakers
 * or a recorder; without one the voices advance just the same. Every call to OpenAL needs the
 * context of this device to be current.
 */
#include "AudioOutput.h"

#include <map>

#include <AL/alc.h>
#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

#include "AudioVoice.h"
#include "Time.h"

static constexpr int RECORDING_RATE = 44100;

struct AudioOutput::Device {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    bool isRecorder = false;

    struct Decoded {
        Ref<AudioClip> clip;
        std::shared_ptr<AudioBuffer> buffer;
    };
    std::map<int32_t, Decoded> decoded;  // by the number of the clip

    ~Device() {
        // The buffers are deleted through the context, so they go before it.
        decoded.clear();
        alcMakeContextCurrent(nullptr);
        if (context) {
            alcDestroyContext(context);
        }
        if (device) {
            alcCloseDevice(device);
        }
    }

    // The limiter keeps many loud sounds at once from being cut off.
    bool Start(std::vector<ALCint> attributes) {
        // OpenAL reads the attributes in pairs up to the closing 0, so this has to be the last
        // addition.
        attributes.insert(attributes.end(), {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, ALC_HRTF_SOFT, ALC_FALSE, 0});
        context = device ? alcCreateContext(device, attributes.data()) : nullptr;
        return context && alcMakeContextCurrent(context);
    }

    // None for what is streamed.
    std::shared_ptr<AudioBuffer> Decode(AudioClip* clip) {
        if (!clip || clip->IsStreamed()) {
            return nullptr;
        }
        // The reference stays valid during the clean-up below: erasing from a map leaves other
        // entries in place, and this one has just been given its clip. A voice that still plays an
        // erased buffer shares its ownership.
        Decoded& known = decoded[clip->InstanceId()];
        if (!known.buffer) {
            known = {clip, std::make_shared<AudioBuffer>()};
            known.buffer->Fill(clip->Decode(), *clip);
            std::erase_if(decoded, [](const auto& entry) { return !entry.second.clip; });
        }
        return known.buffer;
    }
};

AudioOutput::AudioOutput() = default;

AudioOutput::~AudioOutput() {
    if (device) {
        alcMakeContextCurrent(device->context);
    }
    // Voices delete their OpenAL sources, for which the device must still be there. Left to the
    // members' own order, the device would go first.
    voices.clear();
}

bool AudioOutput::OpenSpeakers() {
    device = std::make_unique<Device>();
    device->device = alcOpenDevice(nullptr);
    // Start also fails when no device could be opened, so both cases end here.
    if (!device->Start({})) {
        Log::Warning("There is no sound device: the game stays silent");
        device.reset();
    }
    return device != nullptr;
}

bool AudioOutput::OpenRecorder() {
    device = std::make_unique<Device>();
    device->isRecorder = true;
    // A loopback device plays nothing by itself; it renders when Record asks for samples.
    device->device = alcLoopbackOpenDeviceSOFT(nullptr);
    if (!device->Start({ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY,
                        RECORDING_RATE})) {
        Log::Warning("The sound can't be recorded");
        device.reset();
    }
    return device != nullptr;
}

void AudioOutput::Begin(AudioSource& source, float delay) {
    voices.push_back(std::make_unique<AudioVoice>(source, delay));
    // The voice lies in its own allocation, so this pointer holds when the vector grows.
    source.voice = voices.back().get();
}

// Only parts the two. The voice stays in the list until the device has faded it or played it out,
// and BeforeDraw removes it then. The source must have a voice.
void AudioOutput::End(AudioSource& source) {
    source.voice->source = nullptr;
    source.voice = nullptr;
}

void AudioOutput::BeforeDraw() {
    const float seconds = Time::UnscaledDelta();
    if (device) {
        alcMakeContextCurrent(device->context);
        // Before the voices move on, so that the passed time is rendered with what the device was
        // told in the last frame.
        Record(seconds);
    }
    std::vector<ALuint> starting;
    for (const std::unique_ptr<AudioVoice>& voice : voices) {
        if (!isPaused) {
            voice->Advance(seconds);
        }
        // Comes before the source is read below: a voice that is over has none from here on, while
        // the device may still play its last samples.
        if (voice->IsOver() && voice->source) {
            End(*voice->source);
        }
        const AudioSource* const source = voice->source;
        if (device && voice->TellDevice(isPaused, source ? Loudness(*source) : 0, source ? Pan(*source) : 0,
                                        device->Decode(voice->clip))) {
            starting.push_back(voice->Name());
        }
    }
    if (!starting.empty()) {
        // Together, so that twins stay equal to the sample.
        alSourcePlayv(static_cast<ALsizei>(starting.size()), starting.data());
    }
    // Without a device no voice sounds, so a stopped one goes at once.
    std::erase_if(voices, [](const auto& voice) { return !voice->source && !voice->IsSounding(); });
}

void AudioOutput::Record(float seconds) {
    if (!device->isRecorder) {
        return;
    }
    recordedTime += seconds;
    const auto frames = static_cast<size_t>(recordedTime * RECORDING_RATE);
    // Keeps the fraction of a sample for the next frame. At 1/144 second a frame has 306.25
    // samples: 306 are rendered, and about every fourth frame has 307.
    recordedTime -= static_cast<double>(frames) / RECORDING_RATE;
    recording.resize(recording.size() + 2 * frames);
    alcRenderSamplesSOFT(device->device, recording.data() + recording.size() - 2 * frames,
                         static_cast<ALCsizei>(frames));
}

// How far away something is in the plane of the game decides; depth doesn't.
float AudioOutput::Loudness(const AudioSource& source) const {
    if (source.isMuted) {
        return 0;
    }
    const AudioListener* const listener = AudioListener::Current();
    // Without a listener everything counts as near. With the default distances, 10500 is halfway
    // between 1000 and 20000: nearness is 0.5, and a spatialBlend of 0.5 leaves 0.75 of the
    // volume.
    const float distance = listener ? Length(Vector2(source.Position() - listener->Position())) : 0;
    const float nearness = 1 - InverseLerp(source.nearDistance, source.farDistance, distance);
    return Clamp01(volume * source.volume * Lerp(1.0f, nearness, source.spatialBlend));
}

float AudioOutput::Pan(const AudioSource& source) const {
    const AudioListener* const listener = AudioListener::Current();
    const float side =
        listener ? (source.Position().x - listener->Position().x) / std::max(source.farDistance, 1.0f) : 0;
    // A source 10000 to the right with a farDistance of 20000 and full blend gets 0.5. The clamp
    // matters to AudioVoice::TellDevice, which takes the root of 1 - pan * pan.
    return std::clamp(source.pan + source.spatialBlend * side, -1.0f, 1.0f);
}
