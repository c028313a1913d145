#pragma once

#include <string>

struct DeviceInfo {
    static std::string OperationSystemVersion();
};
