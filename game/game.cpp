#include "Application.h"
#include "GameManager.h"
#include "StartGame.h"

static void WarnOfLowMemory() {
    if (GameManager* const manager = GameManager::InstanceIfExist()) {
        manager->WarnOfLowMemory();
    }
}

int main() {
    Application application({.title = "Artillery", .onLowMemory = WarnOfLowMemory});
    StartGame();
    application.Run();
}
