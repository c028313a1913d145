#pragma once

#include <gtest/gtest.h>

#include "ProgressManager.h"

// A player without a past, whose clock the test sets. Each run of the game finds what the last one saved.
class DayFixture : public testing::Test {
protected:
    DayFixture() {
        SetZone("UTC");
        CustomPrefs::DeleteAll();
        StartWorld();
    }
    ~DayFixture() override {
        world.reset();
        unsetenv("TZ");
        tzset();
        Clock::Set(std::nullopt);
        CustomPrefs::DeleteAll();
    }

    static void SetZone(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
    // The last run was killed, without a word of goodbye.
    void StartWorld() {
        world.reset();
        world = std::make_unique<World>();
        progress = SceneObject::Create("Progress")->Add<ProgressManager>();
    }
    void Frame() { world->Step(0.02f); }

    std::unique_ptr<World> world;
    ProgressManager* progress = nullptr;
};
