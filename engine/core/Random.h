#pragma once

#include <cstdint>
#include <random>

// Draws the same numbers from the same seed on every machine.
class RandomGenerator {
public:
    explicit RandomGenerator(uint32_t seed = 1) : engine(seed) {}

    void Seed(uint32_t seed) { engine.seed(seed); }
    float Value() { return Range(0.0f, 1.0f); }
    // Both ends can be drawn.
    float Range(float from, float to);
    // The upper end can't be drawn; equal ends give that number.
    int Range(int from, int to);

private:
    std::mt19937 engine;
};

// The generator that the whole game shares.
class Random {
public:
    static void Seed(uint32_t seed) { Shared().Seed(seed); }
    static float Value() { return Shared().Value(); }
    static float Range(float from, float to) { return Shared().Range(from, to); }
    static int Range(int from, int to) { return Shared().Range(from, to); }

private:
    static RandomGenerator& Shared();
};
