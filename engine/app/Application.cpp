/*
 * Opens the window, the folders and the sound of a program, and then drives its world frame by
 * frame. A frame reads the window's events, measures the time since the last one, plays it in one
 * or several steps, shows the picture and waits for the next frame to be due. Events can pause the
 * world or ask to leave; leaving is a static flag that is looked at only at the end of a frame, so
 * the frame in progress is finished first.
 */
#include "Application.h"

#include <SDL.h>

#include <thread>

#include "AudioOutput.h"
#include "Input.h"
#include "Preferences.h"
#include "Resources.h"
#include "Texture.h"
#include "WebRequest.h"
#include "WindowEvents.h"

namespace fs = std::filesystem;

constexpr std::chrono::microseconds USUAL_FRAME(16667);

// Shared by all applications of the process, because Quit is static. The constructor resets it, or
// an earlier application's Quit would end a later one after its first frame.
static bool isLeaving = false;

// SDL hands over the text, which has to be freed with SDL_free once it is copied. A failed call
// gives null, which becomes an empty path.
static fs::path Take(char* text) {
    const fs::path path = text ? text : "";
    SDL_free(text);
    return path;
}

// The members are made in the order of their declaration: OpenWindow reads the options and the
// lock, so both must come before the window.
Application::Application(ApplicationOptions givenOptions)
    : options(std::move(givenOptions)),
      playerFolder(options.playerFolder.empty() ? Take(SDL_GetPrefPath(nullptr, options.title.c_str()))
                                                : options.playerFolder),
      lock(playerFolder),
      window(OpenWindow()) {
    isLeaving = false;
    if (!CanRun()) {
        return;
    }
    // The mouse comes as a finger. One that comes as the mouse as well would press twice, and every tap take longer.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Has to come before the icon is loaded, which is looked up in the content folder.
    OpenFolders();
    if (const Texture* const icon = options.icon.empty() ? nullptr : Resources::Load<Texture>(options.icon)) {
        window->SetIcon(icon->Pixels());
    }
    Input::Reset();
    if (options.isVisible) {
        world.System<AudioOutput>().OpenSpeakers();
    }
}

// Null when another game holds the lock. A window in memory is made without asking the lock.
std::unique_ptr<GraphicsWindow> Application::OpenWindow() const {
    if (!options.isVisible) {
        return std::make_unique<GraphicsWindow>(options.width, options.height);
    }
    if (lock.IsTaken()) {
        static constexpr const char* MESSAGE = "The game is already open";
        Log::Error(MESSAGE);
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, options.title.c_str(), MESSAGE, nullptr);
        return nullptr;
    }
    return std::make_unique<GraphicsWindow>(options.title, options.width, options.height);
}

bool Application::CanRun() const { return window && (window->CanDraw() || !options.isVisible); }

void Application::OpenFolders() {
    fs::path content = options.contentFolder;
    if (content.empty()) {
        const fs::path program = Take(SDL_GetBasePath());
        // The base path ends with a separator, so the first parent_path only removes that one and
        // the second goes up: "/game/build/" leads to "/game/content".
        content =
            fs::exists(program / "content") ? program / "content" : program.parent_path().parent_path() / "content";
    }
    if (!fs::is_directory(content)) {
        Log::Error("There is no content in {}", content.string());
    }
    Resources::SetFolder(content);
    Preferences::Open(playerFolder);
}

void Application::Run() {
    while (RunFrame()) {
    }
}

bool Application::RunFrame() {
    const WindowEvents events{
        Quit,
        [this] { window->UpdateSize(); },
        [this](bool hasFocus) { world.SetFocus(hasFocus); },
        [this](bool isHidden) { SetPaused(isHidden); },
        options.onLowMemory,
    };
    if (options.isVisible) {
        // While paused this sleeps until an event comes, so a hidden game takes no processor time
        // in between.
        events.Read(isPaused);
    }
    float seconds = world.fixedStep;
    if (!options.hasFixedClock) {
        const RealClock::time_point now = RealClock::now();
        // The exchange stores the new start and gives back the old one, so that no time is lost
        // between two frames.
        seconds = std::chrono::duration<float>(now - std::exchange(frameStart, now)).count();
    }
    // While paused nothing is played, but the picture is shown again after each event.
    const bool isNew = isPaused || Play(seconds);
    if (options.isVisible) {
        if (isNew) {
            window->Show();
        }
        Pace();
    }
    if (isLeaving) {
        world.Quit();
    }
    return !isLeaving;
}

bool Application::Play(float seconds) {
    if (!world.hasEvenFrames) {
        // Otherwise a rest from even frames would be played later, when they are switched on
        // again.
        secondsLeft = 0;
        PlayFrame(seconds);
        return true;
    }
    // With a step of 0.02 s, 0.05 s make two steps and leave 0.01 s for the next call. The upper
    // limit keeps a long halt from being followed by a long row of steps.
    secondsLeft = std::min(secondsLeft + seconds, world.longestFrame);
    const bool isNew = secondsLeft >= world.fixedStep;
    for (; secondsLeft >= world.fixedStep; secondsLeft -= world.fixedStep) {
        PlayFrame(world.fixedStep);
    }
    return isNew;
}

// Input and the answers from the web come before the step, so that the world sees them in this
// frame.
void Application::PlayFrame(float seconds) {
    Input::BeginFrame(seconds);
    WebRequest::DeliverAnswers();
    world.Step(seconds);
}

void Application::Quit() { isLeaving = true; }

// While nobody can see the game, it stands still and is silent.
void Application::SetPaused(bool value) {
    // A second call with true would otherwise store the silence made below as the earlier state,
    // and the sound would never come back.
    if (value == isPaused) {
        return;
    }
    isPaused = value;
    world.SetPaused(value);
    if (!value) {
        AudioListener::SetPaused(wasSoundPaused);
        return;
    }
    wasSoundPaused = AudioListener::IsPaused();
    AudioListener::SetPaused(true);
    // Sounds fade in one frame, and stand still from the next one on.
    for (int frame = 0; frame < 2; ++frame) {
        // No frame is played during a pause, so the sound output has to be driven from here.
        world.System<AudioOutput>().BeforeDraw();
        std::this_thread::sleep_for(USUAL_FRAME);
    }
}

// How long the display shows a picture; a little less, so that one that waits for its next picture itself is never
// kept waiting.
static std::chrono::microseconds ShortestFrame() {
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(SDL_GL_GetCurrentWindow()), &mode);
    // At 60 pictures a second this is 16333 microseconds instead of 16667. The mode starts as
    // zeros, so a display that can't be asked counts as one of 60.
    return std::chrono::microseconds(980000 / (mode.refresh_rate > 0 ? mode.refresh_rate : 60));
}

void Application::Pace() {
    if (options.hasFixedClock) {
        return;
    }
    // A late frame may be made up for by the next one, but no more than that.
    const std::chrono::microseconds length = ShortestFrame();
    // With a length of 16 ms and the last frame due at 100: at 120 the next is due at 116 and
    // starts at once, and the one after it at 132. At 200 it is due at 184, so that the missed
    // frames are not all made up for. The first call doesn't wait, since nextFrame starts at zero.
    nextFrame = std::max(nextFrame + length, RealClock::now() - length);
    std::this_thread::sleep_until(nextFrame);
}
