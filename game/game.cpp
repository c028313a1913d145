#include "Application.h"
#include "StartGame.h"

int main() {
    Application application({.title = "Artillery"});
    StartGame();
    application.Run();
}
