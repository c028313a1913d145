/*
 * Lists a clip's fields and draws its volume, pitch and delay within their random ranges.
 */
#include "SoundSubItem.h"

static constexpr float SEMITONES = 12;  // in an octave, which doubles the frequency

void SoundSubItem::Describe(Fields& fields) {
    FIELDS(clip, clipref, Probability, Volume, PitchShift, Pan2D, Delay, RandomPitch, RandomVolume, RandomDelay, FadeIn,
           FadeOut);
}

float SoundSubItem::GetVolume() const { return Clamp01(Volume + soundDice.Range(-RandomVolume, RandomVolume)); }

float SoundSubItem::GetPitch() const {
    // A shift of 12 semitones gives 2, twice the frequency; -12 gives 0.5, and 0 leaves it at 1.
    return std::exp2((PitchShift + soundDice.Range(-RandomPitch, RandomPitch)) / SEMITONES);
}

float SoundSubItem::GetDelay() const { return Delay + soundDice.Range(0.0f, RandomDelay); }
