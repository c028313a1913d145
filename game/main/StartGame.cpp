/*
 * Limits the window's proportions, fills in the services through which GameManager leaves the game
 * or starts the tutorial, and then loads the scene. The services are set first, so the scene can
 * use them from its beginning.
 */
#include "StartGame.h"

#include "Application.h"
#include "CustomDebug.h"
#include "GameManager.h"
#include "KxActivity.h"
#include "LevelManager.h"
#include "Screen.h"
#include "World.h"

void StartGame(const std::string& scene) {
    constexpr float HIGHEST = 3 / 4.0f, WIDEST = 9 / 4.0f;  // beyond, controls would lie outside of the window
    Screen::SetMaxHeightToWidth(HIGHEST);
    Screen::SetMaxWidthToHeight(WIDEST);
    KxActivity::SetDebugEnable(CustomDebug::Enable);
    GameManager::services.leave = Application::Quit;
    GameManager::services.startTutorial = [] { LevelManager::Instance()->StartTutorial(0, false); };
    World::Current().LoadScene(scene);
}
