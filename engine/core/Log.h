#pragma once

#include <functional>
#include <string>
#include <vector>

#include <fmt/format.h>

// The one place where the game says that something is wrong. Messages name the content at fault.
class Log {
public:
    enum class Level { Info, Warning, Error };
    using Sink = std::function<void(Level, const std::string&)>;

    template <class... Args>
    static void Info(fmt::format_string<Args...> text, Args&&... args) {
        Write(Level::Info, fmt::format(text, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void Warning(fmt::format_string<Args...> text, Args&&... args) {
        Write(Level::Warning, fmt::format(text, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void Error(fmt::format_string<Args...> text, Args&&... args) {
        Write(Level::Error, fmt::format(text, std::forward<Args>(args)...));
    }

    static void Write(Level level, const std::string& message);

    // Replaces the way out (standard error at first) and returns the former one.
    static Sink SetSink(Sink sink);
};

// Keeps the messages of its lifetime instead of printing them: for tests.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();

    std::vector<std::string> messages;
    bool Mentions(std::string_view text) const;

private:
    Log::Sink former;
};
