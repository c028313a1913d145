/*
 * Keeps the enabled listeners in the AudioOutput of the current world, in the order they were
 * enabled: when the last is disabled, the one before it hears again. Volume and pause lie there
 * too, so they outlast any listener.
 */
#include "AudioListener.h"

#include "AudioOutput.h"

COMPONENT(AudioListener);

AudioListener* AudioListener::Current() {
    const std::vector<AudioListener*>& listeners = AudioOutput::Current().listeners;
    return listeners.empty() ? nullptr : listeners.back();
}

float AudioListener::Volume() { return AudioOutput::Current().volume; }
void AudioListener::SetVolume(float volume) { AudioOutput::Current().volume = volume; }
bool AudioListener::IsPaused() { return AudioOutput::Current().isPaused; }
void AudioListener::SetPaused(bool isPaused) { AudioOutput::Current().isPaused = isPaused; }
void AudioListener::OnEnable() { AudioOutput::Current().listeners.push_back(this); }
void AudioListener::OnDisable() { std::erase(AudioOutput::Current().listeners, this); }
