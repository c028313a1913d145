#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string_view>

// What we promise of speed and memory, as tests that print each figure beside its promise:
//
//     ExpectTime("ms of a crater", ShortestOf(100, [&] { ... }), 1);
//
// Each runs in a process of its own, in a release build. What counts is the time that a core worked, so that other
// programs matter little.

double ThreadMilliseconds();   // so far, by this thread: without the sounds, and without the colouring of pixels
double ProcessMilliseconds();  // by all threads

// Of this thread, for one call.
double MillisecondsOf(const std::function<void()>& work);
// Whatever else the machine does makes some tries longer, but none shorter. Tidying up in between isn't counted.
double ShortestOf(
    int tries, const std::function<void()>& work, const std::function<void()>& tidyUp = [] {});

// A picture without a graphics card: 11 ms on 8 cores.
constexpr double MILLISECONDS_OF_A_PICTURE = 88;

// A machine may be slow or busy: a time that is longer than promised is only pointed out, and fails when it is several
// times as long. Times of other times belong here, too.
void ExpectTime(std::string_view name, double value, double promise);
// Whatever else is the same on every machine, as memory.
void ExpectAmount(std::string_view name, double value, double promise);
