/*
 * Converts the window's size so that its longer side measures about 2208 reference pixels, or a
 * tenth more on a tall screen, at a retina multiplier of 2. Sides count as at least 1 where they
 * divide, so an empty window causes no division by zero.
 */
#include "ScreenDimensions.h"

#include "Retina.h"
#include "Screen.h"

static constexpr float TALL_ASPECT = 1.9f;
static constexpr float TALL_MULTIPLIER = 1.1f;

static float ShorterSide() { return static_cast<float>(std::max(std::min(Screen::Width(), Screen::Height()), 1)); }

static float LongerSide() { return static_cast<float>(std::max({Screen::Width(), Screen::Height(), 1})); }

static int InReferencePixels(int pixels) {
    return static_cast<int>(static_cast<float>(pixels) * ScreenDimensions::AndroidScreenMultiplier() *
                            Retina::Multiplier() / 2);
}

bool ScreenDimensions::IsAndroidDeviceTall() { return ShorterSide() * TALL_ASPECT <= LongerSide(); }

float ScreenDimensions::AndroidScreenMultiplier() {
    // 1920x1080 gives 1.15, so 1080 becomes about 1242. 2400x1080 is tall and gives 0.92 * 1.1 =
    // 1.012.
    return ANDROID_REFERENCE_SCREEN.x / LongerSide() * (IsAndroidDeviceTall() ? TALL_MULTIPLIER : 1.0f);
}

int ScreenDimensions::Width() { return InReferencePixels(Screen::Width()); }

int ScreenDimensions::Height() { return InReferencePixels(Screen::Height()); }

float ScreenDimensions::GuiScale() {
    // Taken from the truncated height, and never 0, because callers divide by it.
    return static_cast<float>(std::max(Height(), 1)) / static_cast<float>(std::max(Screen::Height(), 1));
}
