/*
 * Empties the system's queue of events and sorts them: those about the program and its window go
 * to the callbacks, and touches, the mouse, keys and texts go to Input. Places are turned into
 * pixels of the Screen on the way, and fingers get small numbers that they keep while they are
 * down. These numbers are kept for the whole process, between calls of Read.
 */
#include "WindowEvents.h"

#include <SDL.h>

#include <map>

#include "Input.h"
#include "Screen.h"

namespace {

constexpr int MOUSE = 0;

// The system counts from the upper left, for the mouse in units of the window that may hold several pixels.
Vector2 MousePixel(uint32_t windowNumber, int x, int y) {
    // Stays 1 when the window isn't found, so that the division below is never by zero.
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowNumber), &width, &height);
    // In a window of 1280 by 720, the point 320, 180 becomes 0.25, 0.75, with the height counted
    // from below.
    return Screen::PixelAt(
        {static_cast<float>(x) / static_cast<float>(width), 1 - static_cast<float>(y) / static_cast<float>(height)});
}

// The system's numbers for fingers are arbitrary. Ours are the lowest free ones.
std::map<SDL_FingerID, int> fingers;

int FingerOf(const SDL_TouchFingerEvent& event) {
    if (event.touchId == SDL_MOUSE_TOUCHID) {
        return MOUSE;
    }
    const auto known = fingers.find(event.fingerId);
    int finger = 0;
    if (known != fingers.end()) {
        finger = known->second;
    } else {
        // With fingers 0 and 1 down, lifting the first frees 0, and the next finger gets it while
        // the other one stays 1.
        while (std::any_of(fingers.begin(), fingers.end(), [&](const auto& other) { return other.second == finger; })) {
            ++finger;
        }
        fingers[event.fingerId] = finger;
    }
    // Only after its number was read, since the release has to be reported under it.
    if (event.type == SDL_FINGERUP) {
        fingers.erase(event.fingerId);
    }
    return finger;
}

void ReadInput(const SDL_Event& event) {
    switch (event.type) {
        case SDL_MOUSEMOTION:
            // Only the movement is read here. Presses of the mouse come as finger events with
            // SDL's touch number for the mouse, and get the same number in FingerOf.
            Input::Move(MOUSE, MousePixel(event.motion.windowID, event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEWHEEL:
            Input::Scroll(event.wheel.preciseY);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            // Fingers come as shares of the window already, so only the height is turned over.
            const Vector2 place = Screen::PixelAt({event.tfinger.x, 1 - event.tfinger.y});
            const int finger = FingerOf(event.tfinger);
            event.type == SDL_FINGERDOWN ? Input::Press(finger, place)
            : event.type == SDL_FINGERUP ? Input::Release(finger, place)
                                         : Input::Move(finger, place);
            break;
        }
        case SDL_KEYDOWN:
            // These keys give no text event, so they are read as keys.
            if (event.key.keysym.sym == SDLK_BACKSPACE) {
                Input::DeleteLastCharacter();
            } else if (event.key.keysym.sym == SDLK_RETURN || event.key.keysym.sym == SDLK_KP_ENTER) {
                Input::EndText();
            }
            break;
        case SDL_TEXTINPUT:
            Input::Type(event.text.text);
            break;
    }
}

}  // namespace

void WindowEvents::Read(bool waits) const {
    // Input decides whether the keyboard is open, and SDL follows here. Comparing both first means
    // that SDL is only called on a change.
    if (Input::IsKeyboardOpen() != (SDL_IsTextInputActive() == SDL_TRUE)) {
        Input::IsKeyboardOpen() ? SDL_StartTextInput() : SDL_StopTextInput();
    }
    SDL_Event event;
    // At most the first event is waited for. The others are only polled, so that the call returns
    // once the queue is empty.
    for (bool isThere = waits ? SDL_WaitEvent(&event) : SDL_PollEvent(&event); isThere;
         isThere = SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) {
            onQuit();
        } else if (event.type == SDL_APP_LOWMEMORY) {
            onLowMemory();
        } else if (event.type != SDL_WINDOWEVENT) {
            ReadInput(event);
        } else if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
            onSizeChanged();
        } else if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED ||
                   event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
            onFocus(event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED);
        } else if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) {
            // Without this, the old entries would hold their numbers, and new fingers would not
            // start at 0 again.
            fingers.clear();  // nobody tells when they are lifted
            Input::CancelTouches();
            onHidden(true);
        } else if (event.window.event == SDL_WINDOWEVENT_RESTORED) {
            onHidden(false);
        }
    }
}
