#pragma once

#include "Event.h"

// The phone's own sheet on which a player chooses how to send something to friends. A desktop has none: nobody answers.
class KxSharingManager {
public:
    static inline Event<int> OnShareComplete;
    static inline Event<int> OnShareDismiss;
    static inline std::function<void(bool isSuccessful)> OnSeriveOpened;

    static void Initialize();
    static void ShareAll(const std::string& text, const std::string& link);
    // Past the sheet, to the one service that a scheme names: no phone lets us.
    static void ShareService(std::string_view /*scheme*/, std::string_view /*text*/, std::string_view /*link*/) {}
    static bool AvaliableService(std::string_view scheme) { return scheme.find("instagram") != scheme.npos; }
};
