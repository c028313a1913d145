/*
 * Sets one common scale for x and y whenever the component is enabled or the window changes its
 * size.
 */
#include "WindowFitter.h"

#include "Screen.h"
#include "ScreenDimensions.h"

COMPONENT(WindowFitter);

void WindowFitter::Describe(Fields& fields) { FIELDS(isFilling); }

void WindowFitter::OnEnable() {
    Listen(Screen::OnSizeChanged, &WindowFitter::Fit);
    Fit();
}

void WindowFitter::Fit() {
    const Vector2 window(ScreenDimensions::Width(), ScreenDimensions::Height());
    const Vector2 share = window / ScreenDimensions::ANDROID_REFERENCE_SCREEN;
    // Shares of 0.5 and 1 give 0.5 when fitting and 1 when filling.
    const float scale = isFilling ? std::max(share.x, share.y) : std::min(share.x, share.y);
    GetTransform().SetLocalScale({scale, scale, 1});
}
