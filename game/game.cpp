#include "Application.h"
#include "GameManager.h"
#include "KxNotificationManager.h"
#include "StartGame.h"

static void WarnOfLowMemory() {
    if (GameManager* const manager = GameManager::InstanceIfExist()) {
        manager->WarnOfLowMemory();
    }
}

int main() {
    Application application({.title = "Artillery", .onLowMemory = WarnOfLowMemory});
    KxNotificationManager::run = KxNotificationManager::RunOnDesktop;
    StartGame();
    application.Run();
}
