#pragma once

#include "AudioClip.h"
#include "Random.h"

// Sounds draw for themselves, so that a battle goes on in the same way with and without them.
inline RandomGenerator soundDice;

// One of the clips that a key may play, and how it sounds each time.
class SoundSubItem {
public:
    void Describe(Fields& fields);

    Ref<AudioClip> clip;  // always at hand...
    std::string clipref;  // ... or the path of one that is loaded when it is played: sounds/KEY when it is empty
    float Probability = 1;
    float Volume = 1;
    float PitchShift = 0;  // semitones
    float Pan2D = 0;
    float Delay = 0;         // seconds
    float RandomPitch = 0;   // up to this many semitones up or down
    float RandomVolume = 0;  // up to this much louder or quieter
    float RandomDelay = 0;
    float FadeIn = 0;
    float FadeOut = 0;

    // Drawn anew each time.
    float GetVolume() const;
    float GetPitch() const;
    float GetDelay() const;
};
