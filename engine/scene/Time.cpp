/*
 * Answers from the clocks of the current world, switching to those of the fixed step while one
 * runs.
 */
#include "Time.h"

#include "World.h"

float Time::Delta() {
    const World& world = World::Current();
    return world.isInFixedStep ? world.fixedStep : world.delta;
}

float Time::UnscaledDelta() {
    const World& world = World::Current();
    return world.isInFixedStep ? world.fixedStep : world.realDelta;
}

float Time::Now() {
    const World& world = World::Current();
    return static_cast<float>(world.isInFixedStep ? world.fixedNow : world.now);
}

float Time::RealNow() { return static_cast<float>(World::Current().realNow); }
float Time::FixedStep() { return World::Current().fixedStep; }
int64_t Time::Frame() { return World::Current().frame; }
float Time::Scale() { return World::Current().timeScale; }
// A negative scale becomes 0, at which game time stands still. The new scale counts from the next
// World::Step, which works out delta at its start.
void Time::SetScale(float scale) { World::Current().timeScale = std::max(scale, 0.0f); }
