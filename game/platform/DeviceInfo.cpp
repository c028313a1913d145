/*
 * Asks uname for the system's release, and gives an empty text on failure.
 */
#include "DeviceInfo.h"

#include <sys/utsname.h>

std::string DeviceInfo::OperationSystemVersion() {
    utsname system;
    return uname(&system) == 0 ? system.release : "";
}
