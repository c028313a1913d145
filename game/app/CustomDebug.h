#pragma once

#include "Log.h"

// What developers follow while they look for a fault. It costs nothing and says nothing unless the build defines
// DEBUG_TARGET; what designers and players must know goes to Log.
class CustomDebug {
public:
#ifdef DEBUG_TARGET
    static constexpr bool Enable = true;
#else
    static constexpr bool Enable = false;
#endif

    template <class... Args>
    static void Log(fmt::format_string<Args...> text, Args&&... args) {
        Write(::Log::Level::Info, text, std::forward<Args>(args)...);
    }
    template <class... Args>
    static void LogWarning(fmt::format_string<Args...> text, Args&&... args) {
        Write(::Log::Level::Warning, text, std::forward<Args>(args)...);
    }
    template <class... Args>
    static void LogError(fmt::format_string<Args...> text, Args&&... args) {
        Write(::Log::Level::Error, text, std::forward<Args>(args)...);
    }

private:
    template <class... Args>
    static void Write([[maybe_unused]] ::Log::Level level, [[maybe_unused]] fmt::format_string<Args...> text,
                      [[maybe_unused]] Args&&... args) {
        if constexpr (Enable) {
            ::Log::Write(level, fmt::format(text, std::forward<Args>(args)...));
        }
    }
};
