#include "LevelVsAI.h"

#include "Tank.h"

COMPONENT(LevelVsAI);
COMPONENT(OneVsOneLevel);

void LevelVsAI::Start() {
    Level::Start();
    for (Tank* tank : tanks) {
        if (tank != PlayerTank()) {
            AddAi(*tank);
            tank->InitializeTank();  // once more: its level is known only now
        }
    }
}

// Both keep the levels of their own weapons.
void OneVsOneLevel::SetAvailableWeapons(Tank& tank, bool /*isRight*/, const WeaponBar& list) {
    Level::SetAvailableWeapons(tank, false, list);
}
