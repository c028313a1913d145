#pragma once

#include <string>

// What the game runs on.
struct DeviceInfo {
    static std::string OperationSystemVersion();
};
