/*
 * Sends each message to one replaceable sink, which prints to standard error until SetSink puts
 * another in place. LogCapture installs its own sink and puts the former one back at its end, so
 * nested captures must end in reverse order.
 */
#include "Log.h"

#include <cstdio>
#include <utility>

static void Print(Log::Level level, const std::string& message) {
    const char* const names[] = {"", "Warning: ", "Error: "};
    std::fprintf(stderr, "%s%s\n", names[static_cast<int>(level)], message.c_str());
}

// Made on first use, so that code running before main can log too.
static Log::Sink& CurrentSink() {
    static Log::Sink sink = Print;
    return sink;
}

void Log::Write(Level level, const std::string& message) { CurrentSink()(level, message); }

Log::Sink Log::SetSink(Sink sink) { return std::exchange(CurrentSink(), std::move(sink)); }

LogCapture::LogCapture() {
    former = Log::SetSink([this](Log::Level, const std::string& message) { messages.push_back(message); });
}

LogCapture::~LogCapture() { Log::SetSink(former); }

bool LogCapture::Mentions(std::string_view text) const {
    for (const std::string& message : messages) {
        if (message.find(text) != std::string::npos) {
            return true;
        }
    }
    return false;
}
