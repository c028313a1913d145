#pragma once

#include <string>
#include <vector>

#include "Math.h"

struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };

    int finger = 0;
    Phase phase = Phase::Began;
    Vector2 position{0.0f};  // pixels from the lower left of the window
    Vector2 movement{0.0f};  // since the last frame
    float deltaTime = 0;     // real seconds since the last frame
};

enum class DeviceOrientation { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown };

// What the player does, frame by frame. The mouse is finger 0. The beginning and the end of a quick tap never come in
// the same frame.
class Input {
public:
    static const std::vector<Touch>& Touches();
    static Vector2 MousePosition();
    static float WheelMovement();  // clicks since the last frame, up is positive
    static DeviceOrientation Orientation();

    // Opens the text keyboard; what is written appears in Text(), until the player or CloseKeyboard ends it. Lengths
    // are in characters.
    static void OpenKeyboard(const std::string& text, size_t maximumLength);
    static void CloseKeyboard();
    static bool IsKeyboardOpen();
    static const std::string& Text();

    // How the window, a replay and tests feed it. Events wait here until the next frame begins.
    static void Press(int finger, Vector2 position);
    static void Move(int finger, Vector2 position);
    static void Release(int finger, Vector2 position);
    // The system took the touches away: no finger ends where it was meant to.
    static void CancelTouches();
    static void Scroll(float clicks);
    static void Type(const std::string& text);
    static void DeleteLastCharacter();
    static void EndText();
    static void SetOrientation(DeviceOrientation orientation);
    static void BeginFrame(float realSeconds);
    static void Reset();
};
