#pragma once

#include <memory>
#include <string>

#include "GraphicsCard.h"

struct SDL_Rect;
struct SDL_Window;

// The window that a world is drawn in, and the size of the Screen. A hidden one draws in memory and needs no display,
// so that tests can look at pictures:
//
//     GraphicsWindow window(640, 360);
//     world.Step(0.02f);
//     Screen::Capture().At(320, 180);
//
// Without graphics there is a message, and nothing is drawn.
class GraphicsWindow {
public:
    GraphicsWindow(int width, int height);
    GraphicsWindow(const std::string& title, int width, int height);
    ~GraphicsWindow();
    GraphicsWindow(const GraphicsWindow&) = delete;

    bool CanDraw() const { return card != nullptr; }
    // Puts the last frame into the window, and waits for the display.
    void Show();
    void SetIcon(const Image& picture);
    // After the player changed its size.
    void UpdateSize();

private:
    void Open(const std::string& title, const SDL_Rect& place, unsigned flags);

    SDL_Window* window = nullptr;
    void* context = nullptr;
    std::unique_ptr<GraphicsCard> card;
};
