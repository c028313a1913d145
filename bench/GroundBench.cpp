#include <benchmark/benchmark.h>

#include "Ground.h"

namespace {

constexpr float STEP = 48.0f;
constexpr Ground::Limits LIMITS;

// A crater wanders over the field, and the ground that it took comes back.
void CutCrater(benchmark::State& state) {
    Ground ground(460, STEP, -2280.0f);
    ground.ShapeSurface(Curve::EaseInOut(0, 0, 1, 1), 1200, 3000);
    int point = 0;
    for (auto _ : state) {
        point = (point + 7) % 440 + 10;
        const Vector2 center(STEP * point, ground.SurfaceHeight(point));
        benchmark::DoNotOptimize(ground.CutCrater(center, 400, LIMITS));
        benchmark::DoNotOptimize(ground.Raise(center, 400, LIMITS));
    }
}
BENCHMARK(CutCrater);

}  // namespace
