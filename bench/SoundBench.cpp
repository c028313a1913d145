#include <benchmark/benchmark.h>

#include "AudioOutput.h"
#include "SceneObject.h"

namespace {

// One second of a lively battle. It may take 20 ms: 2 % of one core.
void MixThirtySounds(benchmark::State& state) {
    World world;
    AudioOutput::Current().OpenRecorder();
    AudioClip clip(std::vector<float>(44100, 0.01f), 1, 44100);
    for (int i = 0; i < 30; ++i) {
        AudioSource* const source = SceneObject::Create("Source")->Add<AudioSource>();
        source->clip = &clip;
        source->loops = true;
        source->pitch = 0.9f + 0.01f * static_cast<float>(i);
        source->Play();
    }
    for (auto _ : state) {
        world.Run(1);
        benchmark::DoNotOptimize(AudioOutput::Current().TakeRecording());
    }
}
BENCHMARK(MixThirtySounds)->Unit(benchmark::kMillisecond);

}  // namespace
