#pragma once

#include "GUIControl.h"
#include "ScreenType.h"

// One of the full screens. It is made from its template when it is entered, and destroyed when it is left.
class GUIScreen : public GUIControl {
public:
    void Describe(Fields& fields);

    ScreenType type = ScreenType::None;

    bool IsOpen() const { return isOpen; }

    // Around the curtain and the tweens. Screens that do more extend these.
    virtual void OpenAnimationStart() {}
    virtual void OpenAnimationEnd() { isOpen = true; }
    virtual void CloseAnimationStart() {}
    virtual void CloseAnimationEnd() { isOpen = false; }

private:
    bool isOpen = false;
};
