#include "GraphicsWindow.h"

#include <SDL.h>
#include <malloc.h>

#include "Log.h"
#include "Screen.h"

// It draws in memory.
static bool IsUnseen() { return std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen"; }

static bool FindDisplay() {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Log::Error("There is no display: {}", SDL_GetError());
        return false;
    }
    if (IsUnseen() && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
        Log::Error("There is no display");
        return false;
    }
    return true;
}

// In the middle of the screen; smaller where there is no room for all of it and its title.
static SDL_Rect Place(int width, int height) {
    SDL_Rect room;
    if (IsUnseen() || SDL_GetDisplayUsableBounds(0, &room) != 0) {
        return {0, 0, width, height};
    }
    room.h = room.h * 92 / 100;  // the rest is for the title
    const float part = std::min({1.0f, static_cast<float>(room.w) / static_cast<float>(width),
                                 static_cast<float>(room.h) / static_cast<float>(height)});
    width = static_cast<int>(part * static_cast<float>(width));
    height = static_cast<int>(part * static_cast<float>(height));
    return {room.x + (room.w - width) / 2, room.y + (room.h - height) / 2, width, height};
}

GraphicsWindow::GraphicsWindow(int width, int height) {
    // Pictures are the same on every machine when no graphics card takes part.
    SDL_setenv("LIBGL_ALWAYS_SOFTWARE", "1", false);
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    Screen::SetSize(width, height);
    if (FindDisplay()) {
        Open("", {0, 0, width, height}, SDL_WINDOW_HIDDEN);
    }
}

GraphicsWindow::GraphicsWindow(const std::string& title, int width, int height) {
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());  // who keeps the screen lit
    if (!FindDisplay()) {
        return;
    }
    Open(title, Place(width, height), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    UpdateSize();
}

void GraphicsWindow::Open(const std::string& title, const SDL_Rect& place, unsigned flags) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    // Pictures come and go, ours and the copies of a driver without a card. Each has its memory for itself, which goes
    // back to the system with it. Smaller things share one place, also those of the driver's threads; else the gaps
    // that they leave grow from battle to battle. What is asked for in each frame stays.
    constexpr int LARGE = 1 << 20;
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_THRESHOLD, LARGE);
    mallopt(M_TRIM_THRESHOLD, 8 * LARGE);
    // Loaded once more than it is unloaded, so that it stays: what it keeps until the end of the program is no leak.
    SDL_GL_LoadLibrary(nullptr);
    window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h, flags | SDL_WINDOW_OPENGL);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    if (!context) {
        Log::Error("There are no graphics: {}", SDL_GetError());
        return;
    }
    SDL_GL_SetSwapInterval(1);
    card = GraphicsCard::Create();
}

GraphicsWindow::~GraphicsWindow() {
    card.reset();
    if (context) {
        SDL_GL_DeleteContext(context);
    }
    if (window) {
        SDL_DestroyWindow(window);
    }
}

void GraphicsWindow::SetIcon(const Image& picture) {
    SDL_Surface* const surface =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color32*>(picture.pixels.data()), picture.width, picture.height,
                                           32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

void GraphicsWindow::Show() {
    if (card) {
        card->ShowFrame();
        SDL_GL_SwapWindow(window);
    }
}

void GraphicsWindow::UpdateSize() {
    if (window) {
        int width = 0, height = 0;
        SDL_GL_GetDrawableSize(window, &width, &height);
        Screen::SetSize(width, height);
        if (card) {
            card->SetWindowSize(width, height);
        }
    }
}
