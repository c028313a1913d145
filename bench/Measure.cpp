/*
 * Reads processor clocks, times pieces of work with them, and holds the figures against promises.
 * Times are measured on the calling thread, so work that is handed to other threads is missing
 * from MillisecondsOf and ShortestOf.
 */
#include "Measure.h"

#include <ctime>
#include <limits>

#include <fmt/format.h>

static double MillisecondsOn(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double ThreadMilliseconds() { return MillisecondsOn(CLOCK_THREAD_CPUTIME_ID); }
double ProcessMilliseconds() { return MillisecondsOn(CLOCK_PROCESS_CPUTIME_ID); }

double MillisecondsOf(const std::function<void()>& work) {
    const double start = ThreadMilliseconds();
    work();
    return ThreadMilliseconds() - start;
}

// With no tries at all, the result is the largest double, which fails any sensible promise.
double ShortestOf(int tries, const std::function<void()>& work, const std::function<void()>& tidyUp) {
    double shortest = std::numeric_limits<double>::max();
    for (int i = 0; i < tries; ++i) {
        shortest = std::min(shortest, MillisecondsOf(work));
        tidyUp();
    }
    return shortest;
}

static void Print(std::string_view name, double value, double promise) {
    fmt::print("{}: {:.3g} (promised: {:.3g})\n", name, value, promise);
}

void ExpectTime(std::string_view name, double value, double promise) {
    // With a promise of 4, a value of 6 is only pointed out, while 20 or more fails the test.
    constexpr double FAR = 5;
    Print(name, value, promise);
    if (value > promise) {
        // This is null outside a running test, so a slow figure may only be reported from within
        // one.
        const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
        fmt::print("Slower than promised: {}.{}, {:.3g} {}\n", test.test_suite_name(), test.name(), value, name);
    }
    EXPECT_LT(value, FAR * promise) << name;
}

void ExpectAmount(std::string_view name, double value, double promise) {
    Print(name, value, promise);
    EXPECT_LT(value, promise) << name;
}
