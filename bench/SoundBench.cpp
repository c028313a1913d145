/*
 * Times one second of a world in which thirty looping sources share one clip, recorded instead of
 * played.
 */
#include "AudioOutput.h"
#include "Measure.h"
#include "SceneObject.h"

namespace {

// One second of a lively battle: at most 2 % of one core.
TEST(SoundBench, MixThirtySounds) {
    World world;
    AudioOutput::Current().OpenRecorder();
    AudioClip clip(std::vector<float>(44100, 0.01f), 1, 44100);
    for (int i = 0; i < 30; ++i) {
        AudioSource* const source = SceneObject::Create("Source")->Add<AudioSource>();
        source->clip = &clip;
        // The clip lasts one second, so without looping the sources would fall silent during the
        // tries.
        source->loops = true;
        source->pitch = 0.9f + 0.01f * static_cast<float>(i);
        source->Play();
    }
    const double shortest = ShortestOf(20, [&] {
        world.Run(1);
        // An empty recording would mean that nothing had been mixed.
        EXPECT_FALSE(AudioOutput::Current().TakeRecording().empty());
    });
    ExpectTime("ms of a second", shortest, 20);
}

}  // namespace
