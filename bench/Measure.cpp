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

double ShortestOf(int tries, const std::function<void()>& work, const std::function<void()>& tidyUp) {
    double shortest = std::numeric_limits<double>::max();
    for (int i = 0; i < tries; ++i) {
        shortest = std::min(shortest, MillisecondsOf(work));
        tidyUp();
    }
    return shortest;
}

double Figure(std::string_view name, double value) {
    fmt::print("{}: {:.3g}\n", name, value);
    return value;
}
