#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "Log.h"
#include "Object.h"

// Who listens, and with which function: the same pair is found again to end the listening.
struct ListenerKey {
    const void* receiver = nullptr;
    std::array<unsigned char, 2 * sizeof(void*)> function{};

    template <class T, class... Args>
    static ListenerKey Of(const T* receiver, void (T::*handler)(Args...)) {
        ListenerKey key{receiver, {}};
        static_assert(sizeof(handler) <= sizeof(key.function));
        std::memcpy(key.function.data(), &handler, sizeof(handler));
        return key;
    }
    bool operator==(const ListenerKey&) const = default;
};

class ListenerList {
public:
    virtual ~ListenerList() = default;
    virtual void Remove(const ListenerKey& key) = 0;
};

// Ends its listening when it goes away.
class Subscription {
public:
    Subscription() = default;
    Subscription(std::weak_ptr<ListenerList> list, ListenerKey key) : list(std::move(list)), key(key) {}
    Subscription(Subscription&& other) noexcept : list(std::exchange(other.list, {})), key(other.key) {}
    Subscription& operator=(Subscription&& other) noexcept {
        std::swap(list, other.list);
        std::swap(key, other.key);
        return *this;
    }
    ~Subscription() { End(); }

    void End() {
        if (const std::shared_ptr<ListenerList> listeners = list.lock()) {
            listeners->Remove(key);
        }
        list.reset();
    }

private:
    std::weak_ptr<ListenerList> list;
    ListenerKey key;
};

// Calls its listeners in the order in which they came. Each call goes to those who listened when it began:
// handlers may subscribe, unsubscribe, raise the event again and destroy other listeners meanwhile.
template <class... Args>
class Event {
public:
    template <class T, class... Parameters>
    void Subscribe(T* receiver, void (T::*handler)(Parameters...)) {
        const Object* object = nullptr;
        if constexpr (std::is_convertible_v<T*, const Object*>) {
            object = receiver;
        }
        Add({ListenerKey::Of(receiver, handler), const_cast<Object*>(object), object != nullptr,
             [receiver, handler](Args... args) { (receiver->*handler)(args...); }});
    }

    template <class T, class... Parameters>
    void Unsubscribe(T* receiver, void (T::*handler)(Parameters...)) {
        listeners->Remove(ListenerKey::Of(receiver, handler));
    }

    // For listeners that are no objects.
    [[nodiscard]] Subscription Subscribe(std::function<void(Args...)> handler) {
        const auto number = ++listeners->lastNumber;
        ListenerKey key;
        std::memcpy(key.function.data(), &number, sizeof(number));
        Add({key, {}, false, std::move(handler)});
        return Subscription(listeners, key);
    }

    bool HasSubscribers() const { return !listeners->entries->empty(); }

    void operator()(Args... args) const {
        const std::shared_ptr<const std::vector<Entry>> snapshot = listeners->entries;
        for (const Entry& entry : *snapshot) {
            if (entry.isObject && !entry.object) {
                continue;
            }
            try {
                entry.handler(args...);
            } catch (const std::exception& failure) {
                Log::Error("A handler failed: {}", failure.what());
            }
        }
    }

    std::weak_ptr<ListenerList> Listeners() const { return listeners; }

private:
    struct Entry {
        ListenerKey key;
        Ref<Object> object;
        bool isObject;
        std::function<void(Args...)> handler;
    };

    struct List : ListenerList {
        std::shared_ptr<std::vector<Entry>> entries = std::make_shared<std::vector<Entry>>();
        uint64_t lastNumber = 0;

        // Calls under way keep the list that they began with.
        std::vector<Entry>& Change() {
            if (entries.use_count() > 1) {
                entries = std::make_shared<std::vector<Entry>>(*entries);
            }
            return *entries;
        }
        void Remove(const ListenerKey& key) override {
            for (size_t i = entries->size(); i-- > 0;) {
                if ((*entries)[i].key == key) {
                    std::vector<Entry>& changed = Change();
                    changed.erase(changed.begin() + static_cast<std::ptrdiff_t>(i));
                    return;
                }
            }
        }
    };

    void Add(Entry entry) { listeners->Change().push_back(std::move(entry)); }

    std::shared_ptr<List> listeners = std::make_shared<List>();
};
