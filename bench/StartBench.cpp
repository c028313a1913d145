#include "Application.h"
#include "Folders.h"
#include "GUIScreenManager.h"
#include "Measure.h"
#include "Resources.h"
#include "SplashScreen.h"
#include "StartGame.h"
#include "TemporaryFolder.h"

namespace {

const TemporaryFolder PLAYER;

ApplicationOptions Options(int width, int height) {
    return {.title = "Start",
            .width = width,
            .height = height,
            .hasFixedClock = true,
            .contentFolder = BuiltContentFolder(),
            .playerFolder = PLAYER};
}

// Too small for the colouring of pixels to count.
const ApplicationOptions SMALL = Options(32, 18);

void OpenEmptyWindow() {
    GraphicsWindow window("Empty", SMALL.width, SMALL.height);
    window.Show();
}

double SecondsSince(double start) { return (ProcessMilliseconds() - start) / 1000; }

bool IsButtonInView() {
    const SplashScreen* const splash = World::Current().FindFirst<SplashScreen>();
    return splash && splash->continueButton->IsActiveAndEnabled();
}

// The menu is made behind the curtain, which opens behind the picture.
bool IsMenuInView() {
    const GUIScreenManager& screens = *GUIScreenManager::Instance();
    return screens.ActiveScreen() && !screens.switchScreen->control->IsShown();
}

// A frame lasts until the next one is due, or as long as it takes.
double SecondsUntil(Application& application, const std::function<bool()>& isThere) {
    double seconds = 0;
    do {
        const double start = ProcessMilliseconds();
        application.RunFrame();
        seconds += std::max(SecondsSince(start), static_cast<double>(application.GetWorld().fixedStep));
    } while (!isThere());
    return seconds;
}

// What a player waits for: the picture of the start, beyond what an empty window takes, the button on it, and after his
// tap the menu.
TEST(StartBench, OpeningTheGame) {
    OpenEmptyWindow();  // loads the graphics driver
    const double beforeEmptyWindow = ProcessMilliseconds();
    OpenEmptyWindow();
    const double emptyWindow = SecondsSince(beforeEmptyWindow);

    const double start = ProcessMilliseconds();
    Application application(SMALL);
    ASSERT_TRUE(application.CanRun());
    StartGame();
    application.RunFrame();
    ExpectTime("seconds until the picture", SecondsSince(start) - emptyWindow, 0.3);

    ExpectTime("seconds until the button", SecondsUntil(application, IsButtonInView), 0.5);
    application.RunFrame();
    application.GetWorld().FindFirst<SplashScreen>()->continueButton->SimulateClick();
    ExpectTime("seconds until the menu", SecondsUntil(application, IsMenuInView), 0.5);
}

// While the player looks at the picture, and there is no graphics card.
TEST(StartBench, CoresThatThePictureKeepsBusy) {
    constexpr int FRAMES = 50;
    Application application(Options(1472, 828));
    ASSERT_TRUE(application.CanRun());
    StartGame();
    SecondsUntil(application, IsButtonInView);
    const double start = ProcessMilliseconds();
    for (int i = 0; i < FRAMES; ++i) {
        application.RunFrame();
    }
    ExpectTime("cores", SecondsSince(start) / (FRAMES * application.GetWorld().fixedStep), 1.5);
}

}  // namespace
