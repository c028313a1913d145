#include "StartGame.h"

#include "Screen.h"
#include "World.h"

void StartGame() {
    constexpr float HIGHEST = 3 / 4.0f;  // on a higher window, controls would lie outside of it
    Screen::SetHighest(HIGHEST);
    World::Current().LoadScene("scenes/Main");
}
