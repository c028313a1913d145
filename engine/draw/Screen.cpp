#include "Screen.h"

#include "GraphicsCard.h"

static int width = 2208;
static int height = 1242;

int Screen::Width() { return width; }
int Screen::Height() { return height; }

void Screen::SetSize(int newWidth, int newHeight) {
    newWidth = std::max(newWidth, 1);
    newHeight = std::max(newHeight, 1);
    if (newWidth != width || newHeight != height) {
        width = newWidth;
        height = newHeight;
        OnSizeChanged();
    }
}

Image Screen::Capture() {
    const GraphicsCard* const card = GraphicsCard::Current();
    return card ? card->ReadFrame() : Image();
}
