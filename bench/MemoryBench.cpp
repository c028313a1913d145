#include <fstream>

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "DrawSystem.h"
#include "GraphicsWindow.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "Measure.h"
#include "MenuEvents.h"
#include "MenuTour.h"
#include "OpenMenu.h"
#include "TankType.h"
#include "TerrainManager.h"

namespace {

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

class Visitor {
public:
    Visitor() { OpenMenu(world); }

    void PlayBattle(BackgroundType landscape) {
        LevelManager& manager = *LevelManager::Instance();
        manager.currentLevelType = LevelType::VsAILevel;
        manager.currentSessionTankTypeLeftPlayer = RandomObject(ContentManager::Instance()->allTanks).type;
        manager.currentSessionTankTypeRightPlayer = TankType::None;
        MenuEvents::OnPlayButtonClick(manager.currentLevelType);
        TerrainManager::Instance()->SetCurrentBackgroundType(landscape);
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
        while (!manager.CurrentLevel() || GUIScreenManager::Instance()->VersusScreen()) {
            Run(3);
        }
        const Ref<Level> level = manager.CurrentLevel();
        level->AddAi(*level->FirstTeamTanks().front());
        while (level) {  // until its result stands
            Run(5);
        }
    }

    void VisitMenus() {
        ::VisitMenus([this](std::string_view, float seconds) { Run(seconds); });
    }

private:
    // Draws only the last frame: that takes longer than all the others.
    void Run(float seconds) {
        bool& isDrawing = world.System<DrawSystem>().isDrawing;
        isDrawing = false;
        world.Run(seconds - STEP);
        isDrawing = true;
        world.Step(STEP);
    }

    GraphicsWindow window{1472, 828};
    World world;
};

// Battles on all landscapes, and all menus in between. With the software driver, which keeps the graphics card's
// pictures in our memory.
TEST(MemoryBench, Evening) {
    constexpr BackgroundType LANDSCAPES[] = {BackgroundType::Canyon, BackgroundType::Chinatown, BackgroundType::Port};
    constexpr int BATTLES = 3;
    Visitor visitor;
    for (int i = 0; i < BATTLES; ++i) {
        visitor.PlayBattle(LANDSCAPES[i % std::size(LANDSCAPES)]);
        visitor.VisitMenus();
    }
    EXPECT_LT(Figure("megabytes", LargestMemory()), 450);
}

}  // namespace
