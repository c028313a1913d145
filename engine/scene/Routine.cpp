/*
 * Runs coroutines in stretches, from one wait to the next. Execute resumes the innermost coroutine
 * of a run; a co_await then either leaves a RoutinePause in the run and returns to Execute, or
 * passes control straight into another routine. BeginFrame has to set the clocks before
 * ResumeAfterUpdate tests the waits, and ResumeAtEndOfFrame serves those that the first pass
 * leaves alone. Ended runs stay in `runs` until a pass is over, so indices hold while routines
 * start and stop others.
 */
#include "Routine.h"

#include "Component.h"

bool RoutineHandle::IsRunning() const { return run && run->isRunning; }

std::coroutine_handle<> Routine::promise_type::Finish::await_suspend(Handle finished) const noexcept {
    promise_type& promise = finished.promise();
    // Control goes back to the routine that waited, within the same stretch. The outermost one has
    // none: `innermost` becomes empty, which tells Execute that the run has ended.
    promise.run->innermost = promise.outer;
    return promise.outer ? std::coroutine_handle<>(promise.outer) : std::noop_coroutine();
}

void Routine::promise_type::WaitPoint::await_suspend(Handle handle) { handle.promise().run->wait = std::move(wait); }

std::coroutine_handle<> Routine::promise_type::Inner::await_suspend(Handle waiting) {
    const Handle inner = routine.Current();
    // Both routines share one run, so a wait inside the inner one holds up the whole chain.
    inner.promise().run = waiting.promise().run;
    inner.promise().outer = waiting;
    waiting.promise().run->innermost = inner;
    return inner;
}

void Routine::promise_type::unhandled_exception() const {
    try {
        throw;
    } catch (const std::exception& failure) {
        // The failed routine then counts as finished, and a routine that waits for it goes on.
        run->owner.Report(failure);
    }
}

// A condition that fails holds nobody up for ever.
static bool IsFulfilled(const RoutineRun& run) {
    try {
        return run.wait.condition();
    } catch (const std::exception& failure) {
        run.owner.Report(failure);
        return true;
    }
}

RoutineHandle RoutineRunner::Start(Routine routine, const Component& owner) {
    if (!routine.Current()) {
        return {};
    }
    const std::shared_ptr<RoutineRun> run(new RoutineRun{owner, std::move(routine)});
    run->innermost = run->routine.Current();
    run->innermost.promise().run = run.get();
    // Listed before the first stretch, so that StopAll called inside it finds this run.
    runs.push_back(run);
    Execute(run);
    return RoutineHandle(run);
}

void RoutineRunner::Execute(const std::shared_ptr<RoutineRun>& run) {
    run->isExecuting = true;
    run->innermost.resume();
    run->isExecuting = false;
    if (!run->isRunning || !run->innermost) {
        StopRun(*run);
        return;
    }
    run->waitFrame = frame;
    // Seconds(0.5) begun at time 2.0 ends at 2.5.
    run->waitEnd = run->wait.seconds + (run->wait.kind == RoutinePause::Kind::RealSeconds ? realTime : time);
}

// A routine that stops itself goes on to its next wait, and is taken apart there.
void RoutineRunner::StopRun(RoutineRun& run) {
    run.isRunning = false;
    if (!run.isExecuting) {
        // Destroying the coroutine runs the destructors of its locals, which may call back into
        // the runner. The run is emptied first, so they find nothing left to destroy.
        run.innermost = {};
        const Routine last = std::move(run.routine);
    }
}

void RoutineRunner::Stop(const RoutineHandle& handle) {
    if (handle.run && handle.run->isRunning) {
        StopRun(*handle.run);
    }
}

// What ends may start others: they end as well.
void RoutineRunner::StopAll(const Component& owner) {
    for (size_t i = 0; i < runs.size(); ++i) {
        if (&runs[i]->owner == &owner) {
            Stop(RoutineHandle(runs[i]));
        }
    }
}

void RoutineRunner::BeginFrame(int64_t currentFrame, double currentTime, double currentRealTime) {
    frame = currentFrame;
    time = currentTime;
    realTime = currentRealTime;
}

void RoutineRunner::ResumeAfterUpdate() {
    constexpr double ROUNDING = 1e-9;  // so that a wait takes the same number of frames whenever it begins
    for (size_t i = 0; i < runs.size(); ++i) {
        // A resumed routine may start others and make `runs` reallocate; the copy keeps this run
        // alive.
        const std::shared_ptr<RoutineRun> run = runs[i];
        // A wait begun in frame 7 is first tested in frame 8.
        if (!run->isRunning || run->isExecuting || run->waitFrame >= frame) {
            continue;
        }
        bool isOver = false;
        switch (run->wait.kind) {
            case RoutinePause::Kind::Frame:
                isOver = true;
                break;
            case RoutinePause::Kind::EndOfFrame:
                break;
            case RoutinePause::Kind::Seconds:
                isOver = time + ROUNDING >= run->waitEnd;
                break;
            case RoutinePause::Kind::RealSeconds:
                isOver = realTime + ROUNDING >= run->waitEnd;
                break;
            case RoutinePause::Kind::Condition:
                isOver = IsFulfilled(*run);
                break;
        }
        // The condition itself may have stopped the run, and then there is no coroutine left to
        // resume.
        if (isOver && run->isRunning) {
            Execute(run);
        }
    }
    ForgetEnded();
}

void RoutineRunner::ResumeAtEndOfFrame() {
    // Routines started during this pass lie beyond `count` and wait for the end of the next frame.
    const size_t count = runs.size();
    for (size_t i = 0; i < count; ++i) {
        const std::shared_ptr<RoutineRun> run = runs[i];
        if (run->isRunning && !run->isExecuting && run->wait.kind == RoutinePause::Kind::EndOfFrame) {
            Execute(run);
        }
    }
    ForgetEnded();
}

void RoutineRunner::ForgetEnded() {
    std::erase_if(runs, [](const std::shared_ptr<RoutineRun>& run) { return !run->isRunning && !run->isExecuting; });
}
