#pragma once

// A window of double resolution: sizes that designers enter in pixels count twice there.
class Retina {
public:
    static bool IsOn() { return isOn; }
    static void Set(bool value) { isOn = value; }
    static float Multiplier() { return isOn ? 2.0f : 1.0f; }

private:
    static inline bool isOn = true;
};
