#include "Screen.h"

#include "GraphicsCard.h"

static int width = 2208;
static int height = 1242;
static int windowHeight = height;
static float maxHeightToWidth = INFINITY;

int Screen::Width() { return width; }
int Screen::Height() { return height; }

void Screen::SetSize(int newWidth, int newHeight) {
    newWidth = std::max(newWidth, 1);
    windowHeight = std::max(newHeight, 1);
    newHeight = static_cast<int>(
        std::min(static_cast<float>(windowHeight), std::max(maxHeightToWidth * static_cast<float>(newWidth), 1.0f)));
    if (newWidth != width || newHeight != height) {
        width = newWidth;
        height = newHeight;
        OnSizeChanged();
    }
}

float Screen::MaxHeightToWidth() { return maxHeightToWidth; }

void Screen::SetMaxHeightToWidth(float value) {
    maxHeightToWidth = value;
    SetSize(width, windowHeight);
}

Vector2 Screen::PixelAt(Vector2 placeInWindow) {
    const float bar = static_cast<float>(windowHeight - height) / 2;
    return placeInWindow * Vector2(width, windowHeight) - Vector2(0, bar);
}

Image Screen::Capture() {
    const GraphicsCard* const card = GraphicsCard::Current();
    return card ? card->ReadFrame() : Image();
}
