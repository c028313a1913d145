#pragma once

#include <functional>
#include <vector>

// Knows whether the device is in the European Economic Area, where players must be asked.
class KxEeaLocationManager {
public:
    using Callback = std::function<void(bool isThere)>;

    // Never calls back without a phone that answers. Who asks meanwhile gets the same answer.
    static void RequestIsEeaLocation(Callback callback);

private:
    static void LocationReceived(bool isThere);

    static inline std::vector<Callback> requestCallbacks;
};
