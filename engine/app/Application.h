#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "World.h"

// A program with a window, its clock and its input. Without a display, a picture can still be taken; without
// graphics or sound at all, the game runs on.
struct ApplicationOptions {
    std::string title;
    int width = 1472;
    int height = 828;
    bool isVisible = true;
    bool hasFixedClock = false;           // each frame is one fixed step, as fast as the machine can
    std::filesystem::path contentFolder;  // beside the program when empty
    std::filesystem::path playerFolder;   // the user's own data folder when empty
};

class Application {
public:
    explicit Application(const ApplicationOptions& options);
    ~Application();

    World& GetWorld() { return world; }

    // Frame after frame until the player leaves or Quit is called.
    void Run();
    // One frame; false once it is time to leave.
    bool RunFrame();
    static void Quit();

private:
    struct Window;

    void ReadEvents();

    World world;
    std::unique_ptr<Window> window;
    ApplicationOptions options;
};
