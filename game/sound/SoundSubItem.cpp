#include "SoundSubItem.h"

static constexpr float SEMITONES = 12;  // in an octave, which doubles the frequency

void SoundSubItem::Describe(Fields<SoundSubItem>& fields) {
    fields.Add("clip", &SoundSubItem::clip);
    fields.Add("clipref", &SoundSubItem::clipref);
    fields.Add("Probability", &SoundSubItem::Probability);
    fields.Add("Volume", &SoundSubItem::Volume);
    fields.Add("PitchShift", &SoundSubItem::PitchShift);
    fields.Add("Pan2D", &SoundSubItem::Pan2D);
    fields.Add("Delay", &SoundSubItem::Delay);
    fields.Add("RandomPitch", &SoundSubItem::RandomPitch);
    fields.Add("RandomVolume", &SoundSubItem::RandomVolume);
    fields.Add("RandomDelay", &SoundSubItem::RandomDelay);
    fields.Add("FadeIn", &SoundSubItem::FadeIn);
    fields.Add("FadeOut", &SoundSubItem::FadeOut);
}

float SoundSubItem::GetVolume() const { return Clamp01(Volume + soundDice.Range(-RandomVolume, RandomVolume)); }

float SoundSubItem::GetPitch() const {
    return std::exp2((PitchShift + soundDice.Range(-RandomPitch, RandomPitch)) / SEMITONES);
}

float SoundSubItem::GetDelay() const { return Delay + soundDice.Range(0.0f, RandomDelay); }
