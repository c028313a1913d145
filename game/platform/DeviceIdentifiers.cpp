/*
 * Makes the installation's number at the first request, 32 hexadecimal digits from four random
 * values, and reads it back afterwards.
 */
#include "DeviceIdentifiers.h"

#include <random>

#include "CustomPrefs.h"

static const std::string KEY = "device_id";

std::string DeviceIdentifiers::UniqueId() {
    if (!CustomPrefs::HasKey(KEY)) {
        std::random_device random;
        CustomPrefs::SetString(KEY, fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random()));
    }
    return CustomPrefs::GetString(KEY);
}
