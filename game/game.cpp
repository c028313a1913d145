#include "Application.h"
#include "KxMemoryWarningManager.h"
#include "KxNotificationManager.h"
#include "StartGame.h"

int main() {
    Application application({.title = "Artillery", .icon = "images/icon-game", .onLowMemory = [] {
                                 KxMemoryWarningManager::OnMemoryWarning();
                             }});
    KxNotificationManager::run = KxNotificationManager::RunOnDesktop;
    StartGame();
    application.Run();
}
