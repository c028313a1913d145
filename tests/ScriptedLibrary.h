#pragma once

#include <map>

#include "NativeLibrary.h"

// Stands in for the phone's library as long as it lives: notes each call, such as "KxTapjoyInit(key, true)", and gives
// the answers that a test has prepared.
class ScriptedLibrary {
public:
    ScriptedLibrary() {
        NativeLibrary::call = [this](const std::string& javaClass, const std::string& method, const auto& args) {
            if (isBroken) {
                throw std::runtime_error("no such service");
            }
            lastClass = javaClass;
            std::string call = method + "(";
            for (const NativeValue& argument : args) {
                call += (&argument == args.data() ? "" : ", ") +
                        std::visit([](const auto& v) { return Text(v); }, argument);
                if (const auto* callback = std::get_if<NativeProxyCallback>(&argument)) {
                    callbacks[method].push_back(*callback);
                }
            }
            calls.push_back(call + ")");
            return answers[method];
        };
    }
    ~ScriptedLibrary() { NativeLibrary::call = former; }
    ScriptedLibrary(const ScriptedLibrary&) = delete;

    bool isBroken = false;  // a call throws, and isn't noted
    std::string lastClass;
    std::vector<std::string> calls;
    std::map<std::string, NativeValue> answers;                         // by method
    std::map<std::string, std::vector<NativeProxyCallback>> callbacks;  // by method, in the order of its arguments

private:
    static std::string Text(std::monostate) { return "none"; }
    static std::string Text(bool value) { return value ? "true" : "false"; }
    static std::string Text(const std::string& value) { return value; }
    static std::string Text(const std::vector<std::string>& value) {
        return fmt::format("[{}]", fmt::join(value, ", "));
    }
    static std::string Text(const NativeProxyCallback&) { return "callback"; }
    template <class Number>
    requires std::is_arithmetic_v<Number>
    static std::string Text(Number value) { return fmt::format("{}", value); }

    const NativeLibrary::Call former = NativeLibrary::call;
};
