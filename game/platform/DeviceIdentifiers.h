#pragma once

#include <functional>
#include <string>

// The numbers by which others know this device. A desktop has only its own; a platform that has the rest hands its
// functions over before the game starts.
class DeviceIdentifiers {
public:
    using AdvertisingAnswer = std::function<void(const std::string& id, bool isTrackingAllowed)>;
    using FirebaseAnswer = std::function<void(const std::string& id)>;

    static inline std::function<void(const AdvertisingAnswer&)> requestAdvertisingId =
        [](const AdvertisingAnswer& answer) { answer("", false); };
    static inline std::function<void(const FirebaseAnswer&)> requestFirebaseId = [](const FirebaseAnswer&) {};

    // Of this installation. It says nothing about the machine, and goes with the player's data.
    static std::string UniqueId();
};
