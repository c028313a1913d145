#include "Scheduler.h"

#include <mutex>

#include "Time.h"

static std::mutex foreignCallsMutex;
static std::vector<std::function<void()>> foreignCalls;

Scheduler::Task Scheduler::CallMethodWithDelay(Object* target, std::function<void()> method, float delay) {
    const Task task =
        std::make_shared<SchedulerTask>(SchedulerTask{target, {}, std::move(method), delay, 0, true, false});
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
    bool isKnown = false;
    for (const std::vector<Task>* list : {&scheduler->mSchedulers, &scheduler->addList}) {
        for (const Task& known : *list) {
            if (known->Method == task.Method) {
                known->Interval = task.Interval;
                known->Elapsed = 0;
                std::erase(scheduler->removeList, known);
                isKnown = true;
            }
        }
    }
    if (!isKnown) {
        scheduler->addList.push_back(std::make_shared<SchedulerTask>(std::move(task)));
    }
}

void Scheduler::UnscheduleAllMethodForTarget(const Object* target) {
    Unschedule([&](const SchedulerTask& task) { return task.Target == target; });
}

void Scheduler::Unschedule(const std::function<bool(const SchedulerTask&)>& isMeant) {
    if (Scheduler* const scheduler = InstanceIfExist()) {
        for (const std::vector<Task>* list : {&scheduler->mSchedulers, &scheduler->addList}) {
            std::copy_if(list->begin(), list->end(), std::back_inserter(scheduler->removeList),
                         [&](const Task& task) { return isMeant(*task); });
        }
    }
}

void Scheduler::TakeForeignCalls() {
    const std::lock_guard lock(foreignCallsMutex);
    for (std::function<void()>& method : std::exchange(foreignCalls, {})) {
        CallMethodWithDelay(this, std::move(method), 0);
    }
}

void Scheduler::Update() {
    TakeForeignCalls();
    mSchedulers.insert(mSchedulers.end(), addList.begin(), addList.end());
    addList.clear();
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
    if (!task->Target || task->Paused) {
        return;
    }
    task->Elapsed += Time::Delta();
    if (task->Elapsed < task->Interval) {
        return;
    }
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
