/*
 * Counts delayed and repeated calls in game time and makes them when they are due. New tasks wait
 * in addList and cancelled ones in removeList; Update merges the first, takes out the second and
 * then ticks what is left. So a call may add or cancel tasks while it runs without changing the
 * list that is being walked. Calls from other threads wait in a list of their own behind a mutex,
 * which Update empties first.
 */
#include "Scheduler.h"

#include <mutex>

#include "Time.h"

// Guards foreignCalls. Both are outside the instance, so another thread can leave a call without
// looking up the Scheduler, which takes no lock.
static std::mutex foreignCallsMutex;
static std::vector<std::function<void()>> foreignCalls;

Scheduler::Task Scheduler::CallMethodWithDelay(Object* target, std::function<void()> method, float delay) {
    const Task task =
        std::make_shared<SchedulerTask>(SchedulerTask{target, {}, std::move(method), delay, 0, true, false});
    // Without a Scheduler the caller still gets a task, but nothing will run it.
    if (Scheduler* const scheduler = Instance()) {
        scheduler->addList.push_back(task);
    }
    return task;
}

void Scheduler::CallOnMainThread(std::function<void()> method) {
    const std::lock_guard lock(foreignCallsMutex);
    foreignCalls.push_back(std::move(method));
}

void Scheduler::UnscheduleTask(const Task& task) {
    Scheduler* const scheduler = InstanceIfExist();
    if (scheduler && task) {
        scheduler->removeList.push_back(task);
    }
}

void Scheduler::Schedule(SchedulerTask task) {
    Scheduler* const scheduler = Instance();
    if (!scheduler) {
        return;
    }
    const std::vector<Task> known = Find(task.Method);
    // A known task starts its count again with the new interval; whether it is paused stays as it
    // was.
    for (const Task& former : known) {
        former->Interval = task.Interval;
        former->Elapsed = 0;
        // Otherwise a method unscheduled and scheduled again before the next Update would still be
        // taken out.
        std::erase(scheduler->removeList, former);
    }
    if (known.empty()) {
        scheduler->addList.push_back(std::make_shared<SchedulerTask>(std::move(task)));
    }
}

std::vector<Scheduler::Task> Scheduler::Find(const ListenerKey& method) {
    return FindIf([&](const SchedulerTask& task) { return task.Method == method; });
}

std::vector<Scheduler::Task> Scheduler::Find(const Object* target) {
    return FindIf([=](const SchedulerTask& task) { return task.Target == target; });
}

std::vector<Scheduler::Task> Scheduler::FindIf(const std::function<bool(const SchedulerTask&)>& isMeant) {
    std::vector<Task> found;
    if (const Scheduler* const scheduler = InstanceIfExist()) {
        // Both lists, so that a task can be paused or taken back before its first frame.
        for (const std::vector<Task>* list : {&scheduler->mSchedulers, &scheduler->addList}) {
            std::ranges::copy_if(*list, std::back_inserter(found), [&](const Task& task) { return isMeant(*task); });
        }
    }
    return found;
}

void Scheduler::Unschedule(const std::vector<Task>& tasks) { std::ranges::for_each(tasks, UnscheduleTask); }

void Scheduler::SetPaused(const std::vector<Task>& tasks, bool value) {
    for (const Task& task : tasks) {
        task->Paused = value;
    }
}

void Scheduler::TakeForeignCalls() {
    const std::lock_guard lock(foreignCallsMutex);
    // The calls are only queued under the lock and run later in Tick. Run here, one that uses
    // CallOnMainThread itself would lock the same mutex twice.
    for (std::function<void()>& method : std::exchange(foreignCalls, {})) {
        CallMethodWithDelay(this, std::move(method), 0);
    }
}

void Scheduler::Update() {
    TakeForeignCalls();
    mSchedulers.insert(mSchedulers.end(), addList.begin(), addList.end());
    addList.clear();
    // After the merge, so a task added and cancelled between two updates is gone before it is ever
    // counted.
    for (const Task& task : std::exchange(removeList, {})) {
        if (const auto place = std::find(mSchedulers.begin(), mSchedulers.end(), task); place != mSchedulers.end()) {
            mSchedulers.erase(place);
        }
    }
    std::erase_if(mSchedulers, [](const Task& task) { return !task->Target; });
    for (size_t i = 0; i < mSchedulers.size(); ++i) {
        Tick(mSchedulers[i]);
    }
}

// One failing call costs the others nothing, and doesn't come again when it was to come once.
void Scheduler::Tick(const Task& task) {
    // A call earlier in this frame may have destroyed the target since Update sorted out the dead
    // ones.
    if (!task->Target || task->Paused) {
        return;
    }
    task->Elapsed += Time::Delta();
    if (task->Elapsed < task->Interval) {
        return;
    }
    // The rest is carried over: with an interval of 0.1 and a frame of 0.25, one call is made now
    // and 0.15 stays, enough for another in the next frame.
    task->Elapsed -= task->Interval;
    if (task->Autoremove) {
        UnscheduleTask(task);
    }
    try {
        task->Call();
    } catch (const std::exception& failure) {
        Log::Error("A scheduled call failed: {}", failure.what());
    }
}
