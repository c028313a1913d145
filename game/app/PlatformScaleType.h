#pragma once

#include "Retina.h"

// Whether something is twice or half as large on the screens of double resolution, or on all others.
enum class PlatformScaleType {
    None = 0,
    RetinaUpScale = 1,
    RetinaDownScale = 2,
    NonRetinaUpScale = 3,
    NonRetinaDownScale = 4,
};

inline float MultiplierOf(PlatformScaleType type) {
    switch (type) {
        case PlatformScaleType::RetinaUpScale:
            return Retina::IsOn() ? 2.0f : 1.0f;
        case PlatformScaleType::RetinaDownScale:
            return Retina::IsOn() ? 0.5f : 1.0f;
        case PlatformScaleType::NonRetinaUpScale:
            return Retina::IsOn() ? 1.0f : 2.0f;
        case PlatformScaleType::NonRetinaDownScale:
            return Retina::IsOn() ? 1.0f : 0.5f;
        default:
            return 1;
    }
}
