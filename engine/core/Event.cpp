/*
 * Keeps an event's listeners and calls them. The first Add creates the list, which subscriptions
 * hold only weakly and so may outlive. Tell walks the vector that it found at the start; Add and
 * Remove go through Change, which copies that vector while a call holds it.
 */
#include "Event.h"

#include <vector>

#include "Log.h"

class ListenerList {
public:
    using Listener = EventBase::Listener;

    std::shared_ptr<std::vector<Listener>> entries = std::make_shared<std::vector<Listener>>();

    // Calls under way keep the list that they began with.
    std::vector<Listener>& Change() {
        // In place, the change would break the loop of a Tell that still holds the vector.
        if (entries.use_count() > 1) {
            entries = std::make_shared<std::vector<Listener>>(*entries);
        }
        return *entries;
    }
    void Remove(const ListenerKey& key) {
        // From the back, so that of two equal subscriptions the later one ends.
        for (size_t i = entries->size(); i-- > 0;) {
            if ((*entries)[i].key == key) {
                std::vector<Listener>& changed = Change();
                changed.erase(changed.begin() + static_cast<std::ptrdiff_t>(i));
                return;
            }
        }
    }
};

void Subscription::End() {
    if (const std::shared_ptr<ListenerList> listeners = list.lock()) {
        listeners->Remove(key);
    }
    // A second End, as from the destructor, then finds nothing.
    list.reset();
}

EventBase::~EventBase() = default;

bool EventBase::HasSubscribers() const { return listeners && !listeners->entries->empty(); }

void EventBase::Add(Listener listener) {
    if (!listeners) {
        listeners = std::make_shared<ListenerList>();
    }
    listeners->Change().push_back(std::move(listener));
}

Subscription EventBase::AddFunction(void (*call)(), std::shared_ptr<const void> function) {
    ListenerKey key;
    // The function's own address makes the key unique, as the listener keeps it alive.
    key.receiver = function.get();
    Add({key, call, std::move(function)});
    return Subscription(listeners, key);
}

void EventBase::Remove(const ListenerKey& key) {
    if (listeners) {
        listeners->Remove(key);
    }
}

void EventBase::Tell(void (*call)(const Listener&, const void* parameters), const void* parameters) const {
    if (!HasSubscribers()) {
        return;
    }
    const std::shared_ptr<const std::vector<Listener>> snapshot = listeners->entries;
    for (const Listener& listener : *snapshot) {
        // Subscribed as an object and destroyed since, perhaps by an earlier handler of this call.
        if (listener.isObject && !listener.object) {
            continue;
        }
        try {
            call(listener, parameters);
        } catch (const std::exception& failure) {
            Log::Error("A handler failed: {}", failure.what());
        }
    }
}
