/*
 * Lets a Ref notice that its object is gone. The object and its Refs share one small Life record,
 * made with the first Ref: the object clears its pointer there when it is destroyed, and the last
 * Ref to go deletes the record.
 */
#include "Object.h"

#include <cxxabi.h>

#include <cstdlib>
#include <stdexcept>

std::string ReadableTypeName(const std::type_info& info) {
    int status = 0;
    char* const name = abi::__cxa_demangle(info.name(), nullptr, nullptr, &status);
    const std::string readable = name ? name : info.name();
    std::free(name);
    const size_t space = readable.rfind("::");
    return space == std::string::npos ? readable : readable.substr(space + 2);
}

static int32_t lastInstanceId = 0;

Object::Object() : instanceId(++lastInstanceId) {}

Object::~Object() { MarkDestroyed(); }

// May run before the destructor, which calls it again: life is null by then.
void Object::MarkDestroyed() {
    isDestroyed = true;
    if (life) {
        life->object = nullptr;
        if (life->holders == 0) {
            delete life;
        }
        life = nullptr;
    }
}

RefBase::RefBase(Object* object) {
    if (!object || object->isDestroyed) {
        return;
    }
    if (!object->life) {
        object->life = new Object::Life{object, 0};
    }
    life = object->life;
    Hold();
}

void RefBase::Release() {
    if (!life || --life->holders > 0) {
        return;
    }
    // The object outlives its last Ref here, so a later Ref has to make a new record.
    if (life->object) {
        life->object->life = nullptr;
    }
    delete life;
    life = nullptr;
}

void RefBase::FailWithoutTarget(const std::type_info& type) {
    throw std::runtime_error("it needs a " + ReadableTypeName(type) + ", but there is none");
}
