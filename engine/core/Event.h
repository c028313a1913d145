#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>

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

class ListenerList;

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

    void End();

private:
    std::weak_ptr<ListenerList> list;
    ListenerKey key;
};

// All that doesn't depend on the parameters of an event: compiled once, not in each file that includes one.
class EventBase {
public:
    EventBase(const EventBase&) = delete;
    EventBase& operator=(const EventBase&) = delete;

    bool HasSubscribers() const;
    std::weak_ptr<ListenerList> Listeners() const { return listeners; }

protected:
    friend class ListenerList;

    struct Listener {
        ListenerKey key;
        void (*call)();  // in truth void(const Listener&, Args...)
        std::shared_ptr<const void> function = {};
        Ref<Object> object = {};
        bool isObject = false;
    };

    constexpr EventBase() = default;
    ~EventBase();

    void Add(Listener listener);
    [[nodiscard]] Subscription AddFunction(void (*call)(), std::shared_ptr<const void> function);
    void Remove(const ListenerKey& key);
    void Tell(void (*call)(const Listener&, const void* parameters), const void* parameters) const;

private:
    std::shared_ptr<ListenerList> listeners;  // none until somebody listens
};

// Calls its listeners in the order in which they came. Each call goes to those who listened when it began:
// handlers may subscribe, unsubscribe, raise the event again and destroy other listeners meanwhile.
template <class... Args>
class Event : public EventBase {
public:
    template <class T, class... Parameters>
    void Subscribe(T* receiver, void (T::*handler)(Parameters...)) {
        Object* object = nullptr;
        if constexpr (std::is_convertible_v<T*, Object*>) {
            object = receiver;
        }
        Add({ListenerKey::Of(receiver, handler),
             reinterpret_cast<void (*)()>(&CallMember<T, Parameters...>),
             {},
             object,
             object != nullptr});
    }

    template <class T, class... Parameters>
    void Unsubscribe(T* receiver, void (T::*handler)(Parameters...)) {
        Remove(ListenerKey::Of(receiver, handler));
    }

    // For listeners that are no objects.
    [[nodiscard]] Subscription Subscribe(std::function<void(Args...)> handler) {
        return AddFunction(reinterpret_cast<void (*)()>(&CallFunction),
                           std::make_shared<std::function<void(Args...)>>(std::move(handler)));
    }

    void operator()(Args... args) const {
        const auto call = [&](const Listener& listener) {
            reinterpret_cast<void (*)(const Listener&, Args...)>(listener.call)(listener, args...);
        };
        Tell([](const Listener& listener,
                const void* parameters) { (*static_cast<decltype(&call)>(parameters))(listener); },
             &call);
    }

private:
    template <class T, class... Parameters>
    static void CallMember(const Listener& listener, Args... args) {
        void (T::*handler)(Parameters...);
        std::memcpy(&handler, listener.key.function.data(), sizeof(handler));
        (static_cast<T*>(const_cast<void*>(listener.key.receiver))->*handler)(std::forward<Args>(args)...);
    }
    static void CallFunction(const Listener& listener, Args... args) {
        (*static_cast<const std::function<void(Args...)>*>(listener.function.get()))(std::forward<Args>(args)...);
    }
};
