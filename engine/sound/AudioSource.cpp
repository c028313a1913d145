/*
 * Controls the one voice a source may have. Play has AudioOutput begin a new voice, which from
 * then on advances with the frames; the pointer is empty again after Stop or once the sound is
 * over.
 */
#include "AudioSource.h"

#include "AudioOutput.h"
#include "AudioVoice.h"

COMPONENT(AudioSource);

void AudioSource::Describe(Fields& fields) {
    FIELDS(clip, volume, pitch, pan, loops, isMuted, spatialBlend, nearDistance, farDistance);
}

void AudioSource::Play(float delay) {
    // The old voice is left to fade by itself while the new one starts.
    Stop();
    if (clip && clip->Frames() > 0 && IsActiveAndEnabled()) {
        AudioOutput::Current().Begin(*this, delay);
    }
}

void AudioSource::Pause() {
    if (voice) {
        voice->isPaused = true;
    }
}

void AudioSource::UnPause() {
    if (voice) {
        voice->isPaused = false;
    }
}

void AudioSource::Stop() {
    if (voice) {
        AudioOutput::Current().End(*this);
    }
}

bool AudioSource::IsPlaying() const { return voice && !voice->isPaused; }
