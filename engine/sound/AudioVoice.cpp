/*
 * Follows one playing of a clip twice: Advance counts its time by the world's clock, and
 * TellDevice brings an OpenAL source in line with it. AudioOutput calls them in this order each
 * frame, leaving out Advance while all sounds are paused. Short clips play from one shared buffer,
 * streamed ones from a queue of small pieces that is refilled in each frame.
 */
#include "AudioVoice.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

#include "AudioSource.h"

// Seconds of a streamed clip that are decoded ahead: at once, and little by little, so that a slow frame isn't heard.
static constexpr float PIECE = 0.05f;
static constexpr size_t PIECES_AT_ONCE = 8;
static constexpr size_t PIECES_AHEAD = 40;

// The device spreads one channel over two, which costs loudness; this brings it back.
static constexpr float MONO_GAIN = 1.6f;

void AudioBuffer::Fill(std::span<const int16_t> samples, const AudioClip& clip) const {
    alBufferData(name, clip.Channels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(samples.size_bytes()), clip.Rate());
}

AudioVoice::AudioVoice(AudioSource& source, float delay) : source(&source), clip(source.clip), delay(delay) {}

AudioVoice::~AudioVoice() { Remove(); }

void AudioVoice::Advance(float seconds) {
    // The first call only marks the beginning, since its seconds passed before the sound was
    // begun.
    if (!std::exchange(hasBegun, true) || isPaused || !source || isOver) {
        return;
    }
    if (delay > 0) {
        // The frame in which the delay runs out lets the sound start at 0; what is left of that
        // frame isn't added.
        delay -= seconds;
        return;
    }
    time += seconds * source->pitch;
    const double length = clip ? clip->Length() : 0;
    if (time >= length) {
        isOver = !source->loops || length <= 0;
        // A loop of 2 seconds at 2.1 goes on at 0.1. A clip without length ends even when it
        // loops, as there is nothing to divide by.
        time = isOver ? length : std::fmod(time, length);
    }
}

bool AudioVoice::TellDevice(bool isSilenced, float loudness, float pan, const std::shared_ptr<AudioBuffer>& whole) {
    const bool isHeard = source && !isPaused && !isSilenced && delay <= 0;
    if (!name) {
        if (!isHeard || isOver || !clip) {
            return false;
        }
        Create(whole);
    }
    ALint state = 0;
    alGetSourcei(name, AL_SOURCE_STATE, &state);
    // Stopped or paused sounds fade. One that is over has lost its source too, but passes on and
    // plays out below.
    if (!isHeard && !isOver) {
        FadeOut(state == AL_PLAYING);
        return false;
    }
    // A stream whose queue ran dry in a slow frame has stopped by itself; with new pieces it
    // counts as starting again below.
    if (reader) {
        FillQueue();
    }
    if (!source) {
        if (state == AL_STOPPED) {
            Remove();
        }
        return false;
    }
    // One that was paused comes back in silence, and swells in the next frame.
    const bool isStarting = state == AL_INITIAL || state == AL_PAUSED || (state == AL_STOPPED && reader && !hasReadAll);
    if (!isFaded || state == AL_PLAYING) {
        alSourcef(name, AL_GAIN, clip->Channels() == 1 ? MONO_GAIN * loudness : loudness);
        isFaded = false;
    }
    // OpenAL takes no pitch of zero or less.
    alSourcef(name, AL_PITCH, std::max(source->pitch, 0.01f));
    // On a circle of radius 1 around the listener: a pan of 0.6 gives (0.6, 0, -0.8).
    alSource3f(name, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
    // A stream loops in FillNext; here the device would repeat the queued pieces.
    if (!reader) {
        alSourcei(name, AL_LOOPING, source->loops);
    }
    return isStarting;
}

// Silent first, and only in the next frame paused or gone.
void AudioVoice::FadeOut(bool isPlaying) {
    if (!std::exchange(isFaded, true)) {
        alSourcef(name, AL_GAIN, 0);
    } else if (!source) {
        Remove();
    } else if (isPlaying) {
        alSourcePause(name);
    }
}

void AudioVoice::Create(const std::shared_ptr<AudioBuffer>& whole) {
    alGenSources(1, &name);
    alSourcei(name, AL_SOURCE_RELATIVE, AL_TRUE);
    // Loudness has already reckoned with the distance, so the position gives the direction alone.
    alSourcef(name, AL_ROLLOFF_FACTOR, 0);
    // The limit is 1 by default, which would undo MONO_GAIN.
    alSourcef(name, AL_MAX_GAIN, MONO_GAIN);
    // Stereo goes straight to the two speakers, untouched by the position.
    alSourcei(name, AL_DIRECT_CHANNELS_SOFT, clip->Channels() == 2);
    if (whole) {
        buffer = whole;
        alSourcei(name, AL_BUFFER, static_cast<ALint>(buffer->name));
        // The time is past 0 when the device was opened after the sound had begun.
        alSourcef(name, AL_SEC_OFFSET, static_cast<float>(time));
    } else {
        reader = std::make_unique<OggReader>(clip->File());
        reader->Seek(static_cast<int64_t>(time * clip->Rate()));
    }
}

void AudioVoice::Remove() {
    if (name) {
        alSourceStop(name);
        alDeleteSources(1, &name);
        name = 0;
    }
    // Only after the source is gone: OpenAL doesn't delete buffers that are still queued on one.
    queue.clear();
    reader.reset();
}

void AudioVoice::FillQueue() {
    ALint played = 0;
    alGetSourcei(name, AL_BUFFERS_PROCESSED, &played);
    for (; played > 0; --played) {
        alSourceUnqueueBuffers(name, 1, &queue.front()->name);
        queue.erase(queue.begin());
    }
    // An empty queue gets 8 pieces, or 0.4 seconds, at once. Later frames add up to two each,
    // until 40 pieces make 2 seconds.
    for (size_t count = 0; queue.size() < PIECES_AT_ONCE || (queue.size() < PIECES_AHEAD && count < 2); ++count) {
        if (!FillNext()) {
            return;
        }
    }
}

bool AudioVoice::FillNext() {
    if (!clip || !reader->IsOpen() || hasReadAll) {
        return false;
    }
    // At 44100 a piece has 2205 frames, so 4410 samples in stereo.
    std::vector<int16_t> samples(static_cast<size_t>(PIECE * clip->Rate()) * clip->Channels());
    size_t count = reader->Read(samples);
    // Fills the rest of the piece from the beginning, so that the loop has no gap.
    if (count < samples.size() && source && source->loops) {
        reader->Seek(0);
        count += reader->Read(std::span(samples).subspan(count));
    }
    hasReadAll = count < samples.size();
    if (count == 0) {
        return false;
    }
    queue.push_back(std::make_unique<AudioBuffer>());
    queue.back()->Fill(std::span(samples).first(count), *clip);
    alSourceQueueBuffers(name, 1, &queue.back()->name);
    return true;
}
