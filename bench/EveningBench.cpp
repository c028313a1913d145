#include <cstdlib>
#include <fstream>
#include <thread>

#include <fmt/format.h>

#include "AudioOutput.h"
#include "EnumNames.h"
#include "GUIPopupManager.h"
#include "GUIScreenManager.h"
#include "GameManager.h"
#include "GraphicsWindow.h"
#include "IBattle.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "OpenMenu.h"
#include "PopupType.h"
#include "Tank.h"
#include "TerrainManager.h"

namespace {

constexpr double LONGEST_HALT = 100;  // milliseconds of the game's thread

// The most that this process ever had, in megabytes.
double LargestMemory() {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;) {
        if (word == "VmHWM:") {
            double kilobytes = 0;
            status >> kilobytes;
            return kilobytes / 1024;
        }
    }
    return 0;
}

// As players have it who lack a graphics card, whose pictures then lie in our memory: with sound, and with each frame
// drawn. The window is so small that the colouring of pixels takes no time.
class Evening {
public:
    Evening() { world.System<AudioOutput>().OpenSpeakers(); }

    void PlayBattle(BackgroundType landscape) {
        constexpr float SECONDS = 40;  // some shots of both
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        TerrainManager::Instance()->SetCurrentBackgroundType(landscape);
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        Run(EnumToText(landscape), 6);
        Level& level = *manager.CurrentLevel();
        level.AddAi(*level.FirstTeamTanks().front());
        Run("Battle", SECONDS);
        if (manager.CurrentLevel()) {
            DamageInfo blow;
            blow.hitDamage = 100'000;
            level.ApplyHit(level.SecondTeamTanks().front(), blow, nullptr, nullptr);
        }
        while (manager.CurrentLevel()) {
            Run("Result", 1);
        }
        Run("Result", 2);
        Show(GameState::Menu);
    }

    // Every screen of the menus, and every popup that there is.
    void VisitMenus() {
        GUIScreenManager& screens = *GUIScreenManager::Instance();
        for (const auto& [number, name] : EnumNames<ScreenType>()) {
            const ScreenType type = static_cast<ScreenType>(number);
            if (type != ScreenType::Versus && type != ScreenType::Game && screens.GetScreenByType(type)) {
                screens.ShowNextScreen(type);
                Run(name, 2);
            }
        }
        Show(GameState::Menu);
        GUIPopupManager& popups = *GUIPopupManager::Instance();
        for (const auto& [number, name] : EnumNames<PopupType>()) {
            const PopupType type = static_cast<PopupType>(number);
            if (popups.ReturnPopupWithId(type)) {
                popups.ShowPopup(type);
                Run(name, 2);
                popups.ClearPopups();
                Run("Menu", 0.5f);
            }
        }
    }

    double LongestHalt() const { return longest; }

private:
    void Show(GameState state) {
        GameManager::Instance()->SetCurrentGameState(state);
        Run(EnumToText(state), 3);
    }

    // What comes into view is told when it holds up a frame.
    void Run(std::string_view view, float seconds) {
        // At first pictures are read meanwhile: frames last nearly as long as a display shows them.
        constexpr float READING_TIME = 1;
        constexpr std::chrono::milliseconds FRAME(15);
        double halt = 0;
        for (float time = 0; time < seconds; time += STEP) {
            const auto end = std::chrono::steady_clock::now() + FRAME;
            halt = std::max(halt, MillisecondsOf([&] {
                                world.Step(STEP);
                                window.Show();
                            }));
            if (time < READING_TIME) {
                std::this_thread::sleep_until(end);
            }
        }
        if (halt > LONGEST_HALT) {
            ExpectTime(fmt::format("ms of a halt at {}", view), halt, LONGEST_HALT);
        }
        longest = std::max(longest, halt);
    }

    GraphicsWindow window{"Evening", 32, 18};
    World world;
    LevelManager& manager = OpenMenu(world);
    double longest = 0;
};

TEST(EveningBench, HaltsAndMemory) {
    setenv("ALSOFT_DRIVERS", "null", false);
    Evening evening;
    for (const BackgroundType landscape : {BackgroundType::Canyon, BackgroundType::Chinatown, BackgroundType::Port}) {
        evening.PlayBattle(landscape);
    }
    evening.VisitMenus();
    ExpectTime("ms of the longest halt", evening.LongestHalt(), LONGEST_HALT);
    // 450 are promised in a window of the usual size, which takes 15 more.
    ExpectAmount("megabytes", LargestMemory(), 435);
}

}  // namespace
