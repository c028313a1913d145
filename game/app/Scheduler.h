#pragma once

#include <memory>

#include "Event.h"
#include "SingletonComponent.h"

// A call that is due after some game time. Who may want to take it back keeps it.
struct SchedulerTask {
    Ref<Object> Target;  // once it is destroyed the call never comes
    ListenerKey Method;  // none for calls that can't be named
    std::function<void()> Call;
    float Interval = 0;
    float Elapsed = 0;
    bool Autoremove = false;
    bool Paused = false;
};

// Delayed and repeated calls, counted in game time:
//
//     shot = Scheduler::CallMethodWithDelay(this, &Gun::Fire, 0.3f);
//     Scheduler::UnscheduleTask(shot);
//
// What is added is first counted in the next frame; what is taken back may still come in this one.
class Scheduler : public SingletonComponent<Scheduler> {
public:
    using Task = std::shared_ptr<SchedulerTask>;

    static Task CallMethodWithDelay(Object* target, std::function<void()> method, float delay);
    template <class T, class C>
    static Task CallMethodWithDelay(T* target, void (C::*method)(), float delay) {
        return CallMethodWithDelay(target, std::function<void()>([=] { (target->*method)(); }), delay);
    }
    // For other threads: the call comes with the next frame.
    static void CallOnMainThread(std::function<void()> method);
    // None, or one that is over, does no harm.
    static void UnscheduleTask(const Task& task);

    // Calls again and again; in every frame without an interval. A method that is there already gets the new interval.
    template <class T>
    static void ScheduleMethod(T* target, void (T::*method)(), float interval = 0) {
        Schedule({target, ListenerKey::Of(target, method), [=] { (target->*method)(); }, interval});
    }
    template <class T>
    static void UnscheduleMethod(T* target, void (T::*method)()) {
        Unschedule(Find(ListenerKey::Of(target, method)));
    }
    static void UnscheduleAllMethodForTarget(const Object* target) { Unschedule(Find(target)); }

    // Its time stands still meanwhile.
    template <class T>
    static void PauseMethod(T* target, void (T::*method)()) {
        SetPaused(Find(ListenerKey::Of(target, method)), true);
    }
    template <class T>
    static void UnpauseMethod(T* target, void (T::*method)()) {
        SetPaused(Find(ListenerKey::Of(target, method)), false);
    }
    static void PauseAllMethodForTarget(const Object* target) { SetPaused(Find(target), true); }
    static void UnpauseAllMethodForTarget(const Object* target) { SetPaused(Find(target), false); }

protected:
    void Update() override;

private:
    static void Schedule(SchedulerTask task);
    static std::vector<Task> Find(const ListenerKey& method);
    static std::vector<Task> Find(const Object* target);
    static std::vector<Task> FindIf(const std::function<bool(const SchedulerTask&)>& isMeant);
    static void Unschedule(const std::vector<Task>& tasks);
    static void SetPaused(const std::vector<Task>& tasks, bool value);
    void TakeForeignCalls();
    void Tick(const Task& task);

    std::vector<Task> mSchedulers;
    std::vector<Task> addList;
    std::vector<Task> removeList;
};
