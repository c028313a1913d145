#include "StartGame.h"

#include "GameManager.h"
#include "LevelManager.h"
#include "Screen.h"
#include "World.h"

void StartGame() {
    constexpr float HIGHEST = 3 / 4.0f;  // on a higher window, controls would lie outside of it
    Screen::SetHighest(HIGHEST);
    GameManager::services.startTutorial = [] { LevelManager::Instance()->StartTutorial(0, false); };
    World::Current().LoadScene("scenes/Main");
}
