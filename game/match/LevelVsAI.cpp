#include "LevelVsAI.h"

#include "Tank.h"

COMPONENT(LevelVsAI);

void LevelVsAI::Start() {
    Level::Start();
    for (Tank* tank : tanks) {
        if (tank != PlayerTank()) {
            AddAi(*tank);
            tank->InitializeTank();  // once more: its level is known only now
        }
    }
}
