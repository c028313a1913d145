#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <variant>
#include <vector>

using NativeAnswers = std::vector<std::variant<bool, int32_t, std::string>>;

// A function of the game for the library to call, from any thread. The last copy must go on the main one.
using NativeProxyCallback = std::function<void(const NativeAnswers&)>;

using NativeValue = std::variant<std::monostate, bool, int32_t, int64_t, float, double, std::string,
                                 std::vector<std::string>, NativeProxyCallback>;

// The phone's own library, which speaks for all of its services. A desktop has none: no call has an effect or a result,
// and no callback ever comes. A platform that has one hands its function over before the game starts.
struct NativeLibrary {
    using Call = std::function<NativeValue(const std::string& javaClass, const std::string& methodName,
                                           const std::vector<NativeValue>& args)>;

    static inline Call call = [](const auto&...) { return NativeValue(); };
};
