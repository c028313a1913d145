#pragma once

#include <cstdint>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

// As it stands in the source, without its namespaces.
std::string ReadableTypeName(const std::type_info& info);

// Whatever others may hold a Ref to: scene objects, components, and assets such as textures.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    // Unique for the whole run.
    int32_t InstanceId() const { return instanceId; }
    bool IsDestroyed() const { return isDestroyed; }

protected:
    // From now on every Ref to this object reads as none, though its memory is still there.
    void MarkDestroyed();

private:
    friend class RefBase;
    friend class CopyMap;

    struct Life {
        Object* object;
        uint32_t holders;
    };

    Life* life = nullptr;
    mutable Object* copy = nullptr;  // while a tree is being copied: see CopyMap
    int32_t instanceId;
    bool isDestroyed = false;
};

class RefBase {
public:
    RefBase() = default;
    RefBase(const RefBase& other) : life(other.life) { Hold(); }
    RefBase(RefBase&& other) noexcept : life(std::exchange(other.life, nullptr)) {}
    ~RefBase() { Release(); }
    RefBase& operator=(const RefBase& other) {
        if (life != other.life) {
            Release();
            life = other.life;
            Hold();
        }
        return *this;
    }
    RefBase& operator=(RefBase&& other) noexcept {
        std::swap(life, other.life);
        return *this;
    }

    Object* Target() const { return life ? life->object : nullptr; }

protected:
    explicit RefBase(Object* object);
    [[noreturn]] static void FailWithoutTarget(const std::type_info& type);

private:
    void Hold() {
        if (life) {
            ++life->holders;
        }
    }
    void Release();

    Object::Life* life = nullptr;
};

// Points to an object that somebody else keeps, and reads as none once that object is destroyed.
// T is a class of objects or an interface that some of them implement. To use what isn't there throws: the hook that
// did it ends with a message, and the game goes on.
template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : RefBase(ToObject(object)), pointer(object) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return Target() ? pointer : nullptr; }
    T* operator->() const {
        if (!Target()) [[unlikely]] {
            FailWithoutTarget(typeid(T));
        }
        return pointer;
    }
    T& operator*() const { return *operator->(); }
    operator T*() const { return Get(); }

private:
    static Object* ToObject(T* object) {
        if constexpr (std::is_convertible_v<T*, Object*>) {
            return object;
        } else {
            return dynamic_cast<Object*>(object);
        }
    }

    T* pointer = nullptr;
};
