/*
 * Collects what the player does and releases it frame by frame. Presses, moves, releases, typing
 * and scrolling only add to what waits in the shared state; BeginFrame turns that into the
 * touches, the text and the wheel movement that the readers return. Opening and closing the
 * keyboard and setting the orientation act at once.
 */
#include "Input.h"

#include <set>
#include <utility>

namespace {

using Phase = Touch::Phase;

struct TouchEvent {
    int finger;
    Phase phase;
    Vector2 position;
};

constexpr char DELETE_LAST = '\b', END = '\n';

struct State {
    std::vector<TouchEvent> touchEvents;
    std::string typed;  // also holds the signs above
    float scrolled = 0;

    std::vector<Touch> touches;
    Vector2 mousePosition{0.0f};
    float wheelMovement = 0;
    DeviceOrientation orientation = DeviceOrientation::LandscapeLeft;

    bool isKeyboardOpen = false;
    std::string text;
    size_t maximumLength = 0;
};

State state;

bool HasEnded(const Touch& touch) { return touch.phase == Phase::Ended || touch.phase == Phase::Canceled; }

void Apply(const TouchEvent& event) {
    if (event.finger == 0) {
        state.mousePosition = event.position;
    }
    const auto touch = std::find_if(state.touches.begin(), state.touches.end(),
                                    [&](const Touch& other) { return other.finger == event.finger; });
    if (touch == state.touches.end()) {
        if (event.phase == Phase::Began) {
            state.touches.push_back({event.finger, Phase::Began, event.position, Vector2(0.0f), 0});
        }
        // A move or an end without a beginning is dropped, such as a release that still comes
        // after CancelTouches has ended the touch.
        return;
    }
    // A second beginning of a finger that is already down counts as a move.
    touch->phase = event.phase == Phase::Began ? Phase::Moved : event.phase;
    touch->movement += event.position - touch->position;
    touch->position = event.position;
}

// What follows the beginning or the end of a touch waits for the next frame.
void UpdateTouches(float realSeconds) {
    // Ended touches were seen for one frame. They must go before new events come, or a new press
    // of the same finger would be taken for a move.
    std::erase_if(state.touches, HasEnded);
    for (Touch& touch : state.touches) {
        touch.phase = Phase::Stationary;
        touch.movement = Vector2(0.0f);
        touch.deltaTime = realSeconds;
    }
    std::set<int> busy;
    // If a press, a move and a release come together, the first frame takes the press and makes
    // the finger busy; the next one takes the move and the release. Later events of a busy finger
    // all wait, so their order holds, while other fingers go on.
    std::erase_if(state.touchEvents, [&](const TouchEvent& event) {
        if (busy.contains(event.finger)) {
            return false;
        }
        Apply(event);
        if (event.phase != Phase::Moved) {
            busy.insert(event.finger);
        }
        return true;
    });
}

// The later bytes of a UTF-8 character are 10xxxxxx in bits: of C3 A9, which is "é", only A9 is
// one.
bool IsInsideCharacter(char part) { return (part & 0xC0) == 0x80; }

void UpdateText() {
    for (const char part : std::exchange(state.typed, {})) {
        std::string& text = state.text;
        if (!state.isKeyboardOpen) {
            // The queue is already emptied, so whatever follows the end is lost.
            break;
        }
        if (part == END) {
            state.isKeyboardOpen = false;
        } else if (part == DELETE_LAST) {
            while (!text.empty() && IsInsideCharacter(text.back())) {
                text.pop_back();
            }
            text.resize(text.empty() ? 0 : text.size() - 1);
        } else {
            text += part;
        }
    }
    // A limit is kept by what was written last.
    size_t length = 0;
    for (size_t i = 0; i < state.text.size(); ++i) {
        length += IsInsideCharacter(state.text[i]) ? 0 : 1;
        // With a limit of 2, "aéb" passes it at byte 3 and is cut to "aé", so no character is
        // split.
        if (length > state.maximumLength) {
            state.text.resize(i);
        }
    }
}

}  // namespace

const std::vector<Touch>& Input::Touches() { return state.touches; }
Vector2 Input::MousePosition() { return state.mousePosition; }
float Input::WheelMovement() { return state.wheelMovement; }
DeviceOrientation Input::Orientation() { return state.orientation; }

void Input::OpenKeyboard(const std::string& text, size_t maximumLength) {
    state.text = text;
    state.maximumLength = maximumLength;
    // An end left from before would close the new keyboard in the next frame.
    state.typed.clear();
    state.isKeyboardOpen = true;
}
void Input::CloseKeyboard() { state.isKeyboardOpen = false; }
bool Input::IsKeyboardOpen() { return state.isKeyboardOpen; }
const std::string& Input::Text() { return state.text; }

void Input::Press(int finger, Vector2 position) { state.touchEvents.push_back({finger, Phase::Began, position}); }
void Input::Move(int finger, Vector2 position) { state.touchEvents.push_back({finger, Phase::Moved, position}); }
void Input::Release(int finger, Vector2 position) { state.touchEvents.push_back({finger, Phase::Ended, position}); }

void Input::CancelTouches() {
    // Presses that no frame has shown yet vanish; touches that were shown are canceled when the
    // next frame begins.
    state.touchEvents.clear();
    for (const Touch& touch : state.touches) {
        if (!HasEnded(touch)) {
            state.touchEvents.push_back({touch.finger, Phase::Canceled, touch.position});
        }
    }
}

void Input::Scroll(float clicks) { state.scrolled += clicks; }
void Input::Type(const std::string& text) { state.typed += text; }
void Input::DeleteLastCharacter() { state.typed += DELETE_LAST; }
void Input::EndText() { state.typed += END; }
void Input::SetOrientation(DeviceOrientation orientation) { state.orientation = orientation; }

void Input::BeginFrame(float realSeconds) {
    UpdateTouches(realSeconds);
    UpdateText();
    state.wheelMovement = std::exchange(state.scrolled, 0.0f);
}

void Input::Reset() { state = {}; }
