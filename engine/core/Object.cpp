#include "Object.h"

static int32_t lastInstanceId = 0;

Object::Object() : instanceId(++lastInstanceId) {}

Object::~Object() { MarkDestroyed(); }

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
    if (life->object) {
        life->object->life = nullptr;
    }
    delete life;
    life = nullptr;
}
