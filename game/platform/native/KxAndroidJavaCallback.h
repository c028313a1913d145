#pragma once

#include "Log.h"
#include "NativeLibrary.h"

// Wraps the game's functions for the phone's library:
//
//     KxAndroidJavaCallback::ProxyCallback([](const std::string& id, bool isGranted) { ... })
class KxAndroidJavaCallback {
public:
    // What a platform's library takes them for.
    static constexpr const char* KXCORE_INTERFACE_CALLBACK = "com.kxcore.KxActivity.IKxcoreCallback";

    // The function always runs on the main thread: inside of the library's call when that is there as well, else in the
    // next frame. A `time` that isn't negative is a further delay, in seconds of game time.
    template <class Function>
    static NativeProxyCallback ProxyCallback(Function callback, float time = -1) {
        return ToMainThread(Unpack(std::function(std::move(callback))), time);
    }

private:
    static NativeProxyCallback ToMainThread(NativeProxyCallback callback, float time);

    template <class... Args>
    static NativeProxyCallback Unpack(std::function<void(Args...)> callback) {
        return [callback = std::move(callback)](const NativeAnswers& answers) {
            [&]<size_t... I>(std::index_sequence<I...>) {
                if (answers.size() == sizeof...(Args) &&
                    (std::holds_alternative<std::decay_t<Args>>(answers[I]) && ...)) {
                    callback(std::get<std::decay_t<Args>>(answers[I])...);
                } else {
                    Log::Error("The phone's library gave a callback {} values of the wrong kinds", answers.size());
                }
            }
            (std::index_sequence_for<Args...>());
        };
    }
};
