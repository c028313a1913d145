#include "StartGame.h"

#include "World.h"

void StartGame() { World::Current().LoadScene("scenes/Main"); }
