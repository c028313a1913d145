#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

// A flow that goes on over many frames:
//
//     Routine Grave::Fall() {
//         while (!hasLanded) {
//             MoveDown(fallSpeed * Time::Delta());
//             co_await NextFrame();
//         }
//     }
//
// StartRoutine(Fall()) runs the stretch up to the first wait at once. A routine may wait for another one:
// `co_await Fall()`. Parameters live as long as the routine only when they are taken by value.

// What a routine waits for. It never ends in the frame in which it began, save for the end of that frame.
struct RoutinePause {
    enum class Kind { Frame, EndOfFrame, Seconds, RealSeconds, Condition };

    Kind kind = Kind::Frame;
    double seconds = 0;
    std::function<bool()> condition = {};
};

inline RoutinePause NextFrame() { return {}; }
inline RoutinePause EndOfFrame() { return {RoutinePause::Kind::EndOfFrame}; }
inline RoutinePause Seconds(float gameTime) { return {RoutinePause::Kind::Seconds, gameTime}; }
inline RoutinePause RealSeconds(float realTime) { return {RoutinePause::Kind::RealSeconds, realTime}; }
inline RoutinePause Until(std::function<bool()> condition) {
    return {RoutinePause::Kind::Condition, 0, std::move(condition)};
}

class Component;
struct RoutineRun;

class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    explicit Routine(Handle handle) : handle(handle) {}
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) {
            handle.destroy();
        }
    }

    Handle Current() const { return handle; }

private:
    Handle handle;
};

// A started routine, as others see it.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}

    bool IsRunning() const;
    bool operator==(const RoutineHandle&) const = default;

private:
    friend class RoutineRunner;
    std::shared_ptr<RoutineRun> run;
};

struct RoutineRun {
    const Component& owner;
    Routine routine;
    Routine::Handle innermost = {};  // the one that waits, when routines wait for routines
    RoutinePause wait = {};
    double waitEnd = 0;
    int64_t waitFrame = 0;
    bool isRunning = true;     // false once it ended or was stopped
    bool isExecuting = false;  // inside a stretch right now
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    Handle outer;

    struct Finish {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle finished) const noexcept;
        void await_resume() const noexcept {}
    };
    struct WaitPoint {
        RoutinePause wait;
        bool await_ready() const noexcept { return false; }
        void await_suspend(Handle handle);
        void await_resume() const noexcept {}
    };
    struct Inner {
        Routine routine;
        bool await_ready() const noexcept { return !routine.Current(); }
        std::coroutine_handle<> await_suspend(Handle waiting);
        void await_resume() const noexcept {}
    };

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    Finish final_suspend() const noexcept { return {}; }
    void return_void() const noexcept {}
    void unhandled_exception() const;

    WaitPoint await_transform(RoutinePause wait) const { return {std::move(wait)}; }
    Inner await_transform(Routine routine) const { return {std::move(routine)}; }
    WaitPoint await_transform(RoutineHandle other) const {
        return {Until([other] { return !other.IsRunning(); })};
    }
};

// Keeps the routines of a world and resumes them when their waits are over.
class RoutineRunner {
public:
    RoutineHandle Start(Routine routine, const Component& owner);
    void Stop(const RoutineHandle& handle);
    void StopAll(const Component& owner);

    void BeginFrame(int64_t frame, double time, double realTime);
    void ResumeAfterUpdate();
    void ResumeAtEndOfFrame();

private:
    void Execute(const std::shared_ptr<RoutineRun>& run);
    void StopRun(RoutineRun& run);
    void ForgetEnded();

    std::vector<std::shared_ptr<RoutineRun>> runs;
    int64_t frame = 0;
    double time = 0;
    double realTime = 0;
};
