#pragma once

#include "Event.h"

struct KxMemoryWarningManager {
    static inline Event<> OnMemoryWarning;  // told by the platform
};
