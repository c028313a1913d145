#pragma once

#include <functional>

// What has happened to the window since the last call. Touches, keys and texts go straight to Input.
struct WindowEvents {
    std::function<void()> onQuit;
    std::function<void()> onSizeChanged;
    std::function<void(bool hasFocus)> onFocus;
    std::function<void(bool isHidden)> onHidden;
    std::function<void()> onLowMemory;

    // Waits for the next event when there is nothing else to do.
    void Read(bool waits) const;
};
