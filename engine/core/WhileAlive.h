#pragma once

#include "Object.h"

// For an answer that may come when whoever waits for it is gone: then nobody is called.
//
//     videos.ShowVideo(WhileAlive(this, [this](bool isRewarded) { ... }));
//     videos.ShowVideo(WhileAlive(this, &ChestShop::Reward));
template <class Function>
auto WhileAlive(Object* listener, Function function) {
    return [listener = Ref<Object>(listener), function = std::move(function)](auto&&... answer) {
        if (listener) {
            function(std::forward<decltype(answer)>(answer)...);
        }
    };
}
template <class T, class... Args>
auto WhileAlive(T* listener, void (T::*method)(Args...)) {
    return WhileAlive(static_cast<Object*>(listener), [=](Args... answer) { (listener->*method)(answer...); });
}
