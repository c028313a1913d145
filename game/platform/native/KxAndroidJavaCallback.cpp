#include "KxAndroidJavaCallback.h"

#include <thread>

#include "Scheduler.h"

NativeProxyCallback KxAndroidJavaCallback::ToMainThread(NativeProxyCallback callback, float time) {
    Scheduler::Instance();  // another thread couldn't create it
    // What the callback holds is not for other threads, not even to be copied.
    const auto shared = std::make_shared<const NativeProxyCallback>(std::move(callback));
    return [shared, time, mainThread = std::this_thread::get_id()](const NativeAnswers& answers) {
        const auto deliver = [=] {
            if (time >= 0) {
                Scheduler::CallMethodWithDelay(
                    Scheduler::Instance(), [=] { (*shared)(answers); }, time);
            } else {
                (*shared)(answers);
            }
        };
        if (std::this_thread::get_id() == mainThread) {
            deliver();
        } else {
            Scheduler::CallOnMainThread(deliver);
        }
    };
}
