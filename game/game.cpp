/*
 * Starts the program: ends with code 1 if the application can't run, otherwise sets the desktop
 * notification handler before StartGame and enters the main loop.
 */
#include "Application.h"
#include "KxMemoryWarningManager.h"
#include "KxNotificationManager.h"
#include "StartGame.h"

int main() {
    Application application({.title = "Artillery", .icon = "images/icon-game", .onLowMemory = [] {
                                 KxMemoryWarningManager::OnMemoryWarning();
                             }});
    if (!application.CanRun()) {
        return 1;
    }
    KxNotificationManager::run = KxNotificationManager::RunOnDesktop;
    StartGame();
    application.Run();
}
