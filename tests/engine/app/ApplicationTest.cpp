/*
 * Feeds SDL events into a real Application and checks what the game notices of them. Events are
 * pushed into SDL's queue and take effect in the next RunFrame, so several pushed together are met
 * in a single frame. Witness writes the application's callbacks into the shared diary, whose text
 * also proves their order. Two tests start a further Application beside the fixture's own, to see
 * when it refuses to run.
 */
#include "Application.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "AudioListener.h"
#include "Input.h"
#include "Preferences.h"
#include "TemporaryFolder.h"
#include "Time.h"

namespace {

std::string diary;

class Witness : public Component {
protected:
    void OnApplicationPause(bool isPaused) override { diary += isPaused ? "pause " : "resume "; }
    void OnApplicationFocus(bool hasFocus) override { diary += hasFocus ? "focus " : "blur "; }
    void OnApplicationQuit() override { diary += "quit "; }
};

class ApplicationTest : public testing::Test {
protected:
    // The application is a member and therefore already exists here, which the witness needs. The
    // first frame uses up the events of the new window, and clearing afterwards keeps them out of
    // the tests.
    ApplicationTest() {
        diary.clear();
        SceneObject::Create("Witness")->Add<Witness>();
        application.RunFrame();  // with what opening the window brought
        diary.clear();
    }

    static ApplicationOptions Options(const std::filesystem::path& folder) {
        return {.title = "Test",
                .width = 400,
                .height = 200,
                .hasFixedClock = true,
                .contentFolder = folder,
                .playerFolder = folder};
    }

    static void Push(SDL_Event event) {
        event.window.windowID = SDL_GetWindowID(SDL_GL_GetCurrentWindow());
        SDL_PushEvent(&event);
    }
    static void PushWindowEvent(uint8_t kind) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = kind;
        Push(event);
    }

    // In the middle of the upper half.
    static void PushTouch(SDL_TouchID device, SDL_FingerID number) {
        SDL_Event event{};
        event.type = SDL_FINGERDOWN;
        event.tfinger.touchId = device;
        event.tfinger.fingerId = number;
        event.tfinger.x = 0.5f;
        event.tfinger.y = 0.25f;
        SDL_PushEvent(&event);
    }

    // Declared before the application, so it is created earlier and removed later than its user.
    const TemporaryFolder folder;
    Application application{Options(folder)};
};

TEST_F(ApplicationTest, TheMouseIsAFinger) {
    PushTouch(SDL_MOUSE_TOUCHID, 0);
    PushTouch(1, 4711);
    application.RunFrame();
    ASSERT_EQ(Input::Touches().size(), 1u) << "both are finger 0";
    // The touch lies at 0.25 of 200 pixels, 50 from the top, while Input counts from the bottom:
    // 200 - 50 = 150.
    EXPECT_EQ(Input::Touches()[0].position, Vector2(200, 150));
}

TEST_F(ApplicationTest, TouchesEndWhenTheGameIsHidden) {
    PushTouch(1, 4711);
    application.RunFrame();
    PushWindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    PushWindowEvent(SDL_WINDOWEVENT_RESTORED);
    // Arrives in the same frame as the loss of the first touch. That frame reports the
    // cancellation, and the new touch begins one frame later.
    PushTouch(1, 4712);
    application.RunFrame();
    ASSERT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Phase::Canceled);
    application.RunFrame();
    ASSERT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(Input::Touches()[0].phase, Touch::Phase::Began);
    EXPECT_EQ(Input::Touches()[0].finger, 0) << "the number of the lost one is free";
}

TEST_F(ApplicationTest, ASecondGameLeavesThePlayersValuesAlone) {
    for (const char* const display : {"DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"}) {
        unsetenv(display);  // its message would wait for somebody
    }
    Preferences::SetInt("coins", 5);
    const LogCapture log;
    // Uses the folder of the running application. The temporary is destroyed within this line, so
    // the value below has survived its end too.
    EXPECT_FALSE(Application(Options(folder)).CanRun());
    EXPECT_TRUE(log.Mentions("already open"));
    EXPECT_EQ(Preferences::GetInt("coins"), 5);
}

TEST_F(ApplicationTest, OnlyWhoAsksForItPlaysUnseen) {
    // A copy, because unsetenv may invalidate what getenv returned. The variable must be set when
    // the test begins.
    const std::string driver = getenv("SDL_VIDEODRIVER");
    unsetenv("SDL_VIDEODRIVER");
    // A folder of its own, or the refusal could come from the game that is already open.
    const TemporaryFolder other;
    const LogCapture log;
    EXPECT_FALSE(Application(Options(other)).CanRun());
    EXPECT_TRUE(log.Mentions("no display"));
    setenv("SDL_VIDEODRIVER", driver.c_str(), true);
    EXPECT_TRUE(Application(Options(other)).CanRun());
}

TEST_F(ApplicationTest, TheGameHearsWhatHappensToItsWindow) {
    PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    PushWindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    const float before = Time::Now();
    EXPECT_TRUE(application.RunFrame());
    EXPECT_EQ(Time::Now(), before) << "nobody sees it: the game stands still";
    EXPECT_TRUE(AudioListener::IsPaused());
    PushWindowEvent(SDL_WINDOWEVENT_RESTORED);
    PushWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_TRUE(application.RunFrame());
    EXPECT_GT(Time::Now(), before);
    EXPECT_FALSE(AudioListener::IsPaused());

    SDL_Event event{};
    event.type = SDL_QUIT;
    Push(event);
    EXPECT_FALSE(application.RunFrame());
    // Window events are told in the order in which they were pushed, and quit comes last.
    EXPECT_EQ(diary, "blur pause resume focus quit ");
}

}  // namespace
