#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class ITweener;

// What follows when a tween ends or passes a point: one call or several, in their order. A copy stands for the same
// calls, so that what was added can be taken out again.
class TweenCallback {
public:
    using Function = std::function<void(ITweener&)>;

    TweenCallback() = default;
    TweenCallback(std::nullptr_t) {}
    template <class Call>
    requires(std::invocable<Call&, ITweener&> && !std::same_as<Call, TweenCallback>) TweenCallback(Call call)
        : TweenCallback(Function(std::move(call)), 0) {}
    template <class Call>
    requires(std::invocable<Call&> && !std::same_as<Call, TweenCallback>) TweenCallback(Call call)
        : TweenCallback(WithoutArgument(std::move(call)), 0) {}

    explicit operator bool() const { return !calls.empty(); }
    // The calls may change this very callback.
    void operator()(ITweener& tween) const {
        for (const auto& call : std::vector(calls)) {
            (*call)(tween);
        }
    }

    TweenCallback& operator+=(const TweenCallback& other) {
        calls.insert(calls.end(), other.calls.begin(), other.calls.end());
        return *this;
    }
    TweenCallback& operator-=(const TweenCallback& other) {
        for (const auto& call : other.calls) {
            std::erase(calls, call);
        }
        return *this;
    }

private:
    TweenCallback(Function function, int) {
        if (function) {
            calls.push_back(std::make_shared<const Function>(std::move(function)));
        }
    }
    static Function WithoutArgument(std::function<void()> call) {
        return call ? Function([call = std::move(call)](ITweener&) { call(); }) : Function();
    }

    std::vector<std::shared_ptr<const Function>> calls;
};

// Whatever ends some time and tells of it.
class ITweener {
public:
    virtual ~ITweener() = default;
    virtual void SetOnFinishedDelegate(TweenCallback onFinished) = 0;
};

class ITweenerMini {
public:
    virtual ~ITweenerMini() = default;
    virtual void SetEndState(float delay = 0, TweenCallback onFinished = {}) = 0;
    virtual void SetBeginStateImmediately() = 0;
};

struct TimedCallback {
    TweenCallback callback;
    float time = 0;  // the factor at which it comes
};
