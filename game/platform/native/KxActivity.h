#pragma once

#include "Event.h"

// A button of a dialog that the phone itself shows.
struct KxAndroidButtonOnPopup {
    enum class ButtonIndex { Positive = 0, Negative = 1, Neutral = 2 };

    std::string label;
    std::function<void()> clickCallback;
    ButtonIndex index = ButtonIndex::Positive;
};

// The phone's window with the game in it.
class KxActivity {
public:
    using Buttons = std::vector<KxAndroidButtonOnPopup>;

    // False when the game goes out of sight. The phone is asked to tell as soon as somebody wants to listen.
    static Event<bool>& OnChangeVisibleState();
    static void InvokeOnChangeVisibleState(bool isVisible) { changeVisibleState(isVisible); }

    static void SetDebugEnable(bool value);
    static bool IsNeedUpdate();

    // Without a platform that can, nothing is shown and no button ever called.
    static void ShowPopup(const std::string& title, const std::string& message, bool isCancelable,
                          const Buttons& buttons, bool isBoldAcceptButton);
    static inline std::function<void(const std::string& title, const std::string& message, bool isCancelable,
                                     const Buttons& buttons, bool isBoldAcceptButton)>
        showPopup;

private:
    static inline Event<bool> changeVisibleState;
};
