#pragma once

#include <chrono>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "FolderLock.h"
#include "GraphicsWindow.h"
#include "World.h"

struct ApplicationOptions {
    std::string title;  // also names the player's folder
    int width = 1472;
    int height = 828;
    std::string icon = {};                      // a picture of the content, for the task bar
    bool isVisible = true;                      // else it draws in memory, and is silent
    bool hasFixedClock = false;                 // each frame is one fixed step, as fast as the machine can
    std::filesystem::path contentFolder = {};   // beside the program, or one above it, when empty
    std::filesystem::path playerFolder = {};    // in the user's own data folder when empty
    std::function<void()> onLowMemory = [] {};  // the system runs short
};

// A program with a window, its clock and its input. Without a sound device it runs as well.
class Application {
public:
    explicit Application(ApplicationOptions options);

    // Else there is no display, or the player has the game open already, and he was told so.
    bool CanRun() const;

    World& GetWorld() { return world; }

    // Frame after frame until the player leaves or Quit is called.
    void Run();
    // One frame; false once it is time to leave.
    bool RunFrame();
    static void Quit();

private:
    using RealClock = std::chrono::steady_clock;

    std::unique_ptr<GraphicsWindow> OpenWindow() const;
    void OpenFolders();
    void SetPaused(bool isPaused);
    // What has passed since the last time; false when that is no whole frame yet.
    bool Play(float seconds);
    void PlayFrame(float seconds);
    void Pace();

    const ApplicationOptions options;
    const std::filesystem::path playerFolder;
    const FolderLock lock;                         // two games would overwrite each other's values
    const std::unique_ptr<GraphicsWindow> window;  // outlives what is drawn in it
    World world;
    RealClock::time_point frameStart = RealClock::now(), nextFrame;
    float secondsLeft = 0;  // of the last even frame
    bool isPaused = false;
    bool wasSoundPaused = false;
};
