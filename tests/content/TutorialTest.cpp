/*
 * Plays the tutorial battles with simulated fingers in a running game and checks that they can be
 * finished, lost, repeated and saved. A test calls StartTutorial and then lets frames pass. Obey
 * reads the active screen, popup and tutorial state afresh at every call and does what leads on,
 * so the tests repeat it until the state they want is reached. TouchAnything plays at random
 * instead, and PlayToTheMenu then shows whether the way to the end is still open.
 */
#include "GameManager.h"
#include "GameScreen.h"
#include "LevelManager.h"
#include "LevelTutorial.h"
#include "ProgressManager.h"
#include "Random.h"
#include "ResultScreen.h"
#include "Tank.h"
#include "TrajectoryDrawer.h"
#include "WeaponsBar.h"
#include "WholeGame.h"

namespace {

// The lessons, played with fingers on the screen.
class TutorialTest : public WholeGame {
protected:
    // The base sets 1280 x 720, so the larger size must come after it. The seed comes before the
    // scene is loaded, so that the start draws the same numbers every time.
    void SetUp() override {
        WholeGame::SetUp();
        Screen::SetSize(2208, 1242);
        Random::Seed(1);
        StartGame();
        Run(2);  // until the menu stands
    }

    // The press gets a frame of its own before the finger jumps to its goal, where it stays for
    // the given time. With 0 seconds no frame passes between move and release.
    void Drag(Vector2 from, Vector2 to, float seconds) {
        Input::Press(0, from);
        Run(STEP);
        Input::Move(0, to);
        Run(seconds);
        Input::Release(0, to);
        Run(STEP);
    }

    // Null while another kind of level, or none, is current; Step turns that into None.
    static LevelTutorial* Lesson() { return dynamic_cast<LevelTutorial*>(LevelManager::Instance()->CurrentLevel()); }
    static TutorialState Step() { return Lesson() ? Lesson()->CurrentTutorialState() : TutorialState::None; }
    static GameScreen* Battle() { return dynamic_cast<GameScreen*>(GUIManager::ActiveScreen()); }
    static int Battles() { return ProgressManager::Instance()->BattleCount(); }

    // What the screen asks for just now.
    void Obey() {
        // The order matters: a popup is tapped before the lesson's state is looked at. Where no
        // branch fits, for instance while fire is disabled, the call merely lets half a second
        // pass and the caller's loop tries again.
        GameScreen* const screen = Battle();
        if (auto* const result = dynamic_cast<ResultScreen*>(GUIManager::ActiveScreen())) {
            Tap(result->openButton);
        } else if (GUIManager::ActivePopup()) {
            Tap(GUIManager::ActivePopup());
        } else if (screen && Lesson() && Step() == TutorialState::SecondTutorialTargeting) {
            const Vector2 stick = Pixel(screen->controlTankSpriteHorizontal);
            Drag(stick, stick + Vector2(100, 0), 1);
        } else if (screen && Lesson() && Step() == TutorialState::SecondTutorialChooseWeapon) {
            Tap(screen->weaponSelectButton);
            Run(0.5f);
            Tap(screen->WeaponSlots().back());
        } else if (screen && Lesson() && !Lesson()->IsDisableFire()) {
            Aim();
            Tap(screen->fireButton);
        }
        Run(0.5f);
    }
    // Along the dots.
    static void Aim() {
        Tank& tank = *Lesson()->PlayerTank();
        // Tries 30 to 68 degrees with 30 to 98 percent, at most 20 x 18 = 360 pulls. The inner
        // condition is asked before each pull, so after a match the weapon isn't moved again and
        // the remaining angles pass idly.
        for (int degrees = 30; degrees < 70; degrees += 2) {
            for (int percent = 30; percent <= 100 && !tank.TrajectoryDrawer()->AimEqualTutorial(); percent += 4) {
                Lesson()->OnDragWeapon(static_cast<float>(percent) / 100, static_cast<float>(degrees));
            }
        }
    }
    // Mostly a control. Another finger may rest somewhere meanwhile.
    void TouchAnything() {
        const auto anywhere = [this] { return Vector2(chance.Range(0.0f, 2208.0f), chance.Range(0.0f, 1242.0f)); };
        Vector2 place = anywhere();
        if (const GameScreen* const screen = Battle()) {
            const Component* const controls[] = {screen->fireButton, screen->weaponSelectButton,
                                                 screen->controlTankSpriteHorizontal,
                                                 screen->controlWeaponSpriteHorizontalBackground};
            // The four controls have the indexes 0 to 3; a 4 keeps the random place.
            const int which = chance.Range(0, static_cast<int>(std::size(controls)) + 1);
            place = which < static_cast<int>(std::size(controls)) ? Pixel(controls[which]) : place;
        }
        if (chance.Range(0, 3) == 0) {
            // Finger 1 stays down after this call, while Tap and Drag go on with finger 0.
            Input::Release(1, place);
            Input::Press(1, place);
        } else if (chance.Range(0, 2) == 0) {
            Tap(place);
        } else {
            Drag(place, Lerp(place, anywhere(), 0.2f), chance.Range(0.0f, 1.5f));
        }
        Run(chance.Range(0.0f, 2.0f));
    }
    void PlayToTheMenu() {
        constexpr int PATIENCE = 600;
        // The limit turns a dead end into a failed expectation instead of an endless loop: 600
        // rounds of at least half a second are 300 seconds of play or more.
        for (int i = 0; i < PATIENCE && GameManager::Instance()->CurrentGameState() != GameState::Menu; ++i) {
            Obey();
        }
        EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Menu);
        EXPECT_EQ(Battles(), 2);
    }

    RandomGenerator chance;
};

// Wherever somebody touches the screen, and whatever he does there: afterwards the lessons still lead to their end.
TEST_F(TutorialTest, NoOrderOfTouchesClosesTheWayOn) {
    constexpr int PLAYERS = 16;
    constexpr int TOUCHES = 60;
    for (int player = 1; player <= PLAYERS; ++player) {
        SCOPED_TRACE(player);
        // Odd players begin with one battle behind them, even ones with none.
        ProgressManager::Instance()->SetBattleCount(player % 2);
        LevelManager::Instance()->StartTutorial(0, false);
        // The number in the trace is thus enough to repeat a failing player's touches.
        chance.Seed(static_cast<uint32_t>(player));
        for (int i = 0; i < TOUCHES && GameManager::Instance()->CurrentGameState() != GameState::Menu; ++i) {
            chance.Range(0, 8) == 0 ? Obey() : TouchAnything();
        }
        // Finger 1 may still be down from TouchAnything.
        Input::Reset();
        PlayToTheMenu();
    }
}

TEST_F(TutorialTest, ALessonLetsThePlayerDoOnlyWhatItIsAbout) {
    ProgressManager::Instance()->SetBattleCount(1);
    LevelManager::Instance()->StartTutorial(0, false);
    while (Step() != TutorialState::SecondTutorialTargeting) {
        Obey();
    }
    const GameScreen& screen = *Battle();
    const Vector2 stick = Pixel(screen.controlTankSpriteHorizontal);
    const float start = Lesson()->PlayerTank()->Position().x;
    Drag(stick, stick - Vector2(100, 0), 1);
    Tap(screen.fireButton);
    EXPECT_EQ(Lesson()->PlayerTank()->Position().x, start);
    Input::Press(0, stick);
    Run(STEP);
    // The finger stays down from right to left, so the second round also shows that a moving tank
    // stops.
    for (const auto& [side, expected] : {std::pair(1, MovingState::MoveRight), std::pair(-1, MovingState::None)}) {
        Input::Move(0, stick + Vector2(100 * side, 0));
        Run(2 * STEP);
        EXPECT_EQ(Lesson()->PlayerTank()->MovingState(), expected);
    }
    Input::Release(0, stick);
    Run(STEP);
    EXPECT_EQ(Step(), TutorialState::SecondTutorialTargeting);

    while (Step() != TutorialState::SecondTutorialChooseWeapon) {
        Obey();
    }
    Tap(screen.weaponSelectButton);
    Run(0.5f);
    // Obey takes the last slot; the first one must not lead on.
    Tap(Battle()->WeaponSlots().front());
    EXPECT_EQ(Step(), TutorialState::SecondTutorialChooseWeapon);
    PlayToTheMenu();
}

TEST_F(TutorialTest, ALostLessonBeginsAgain) {
    LevelManager::Instance()->StartTutorial(0, false);
    while (!Lesson() || Lesson()->IsDisableFire()) {
        Obey();
    }
    // Turns false once its level is destroyed, which tells a newly built lesson from an old one
    // that was merely reset.
    const Ref<LevelTutorial> lost = Lesson();
    lost->PlayerTank()->SetHealthPoints(0);
    Run(15);
    EXPECT_FALSE(lost);
    EXPECT_EQ(Step(), TutorialState::FirstTutorialPopup);
    EXPECT_EQ(Battles(), 0);
}

// Over the cheering, or before the result was seen.
TEST_F(TutorialTest, ALessonIsWonAlsoWhenTheGameIsClosed) {
    for (const LevelState moment : {LevelState::PreFinish, LevelState::Finish}) {
        ProgressManager::Instance()->SetBattleCount(0);
        LevelManager::Instance()->StartTutorial(0, false);
        while (!Lesson() || Lesson()->IsDisableFire()) {
            Obey();
        }
        Lesson()->EnemyTank()->SetHealthPoints(0);
        // Frame by frame, since a longer run could step past the wanted state.
        while (Lesson()->CurrentLevelState() != moment) {
            Run(STEP);
        }
        // Destroys the world and builds a new one. The preferences aren't deleted in between, so
        // the next start finds what was saved until now.
        world.emplace();
        StartGame();
        Run(1);
        EXPECT_EQ(Battles(), 1);
        EXPECT_EQ(GameManager::Instance()->CurrentGameState(), GameState::Result);
    }
}

}  // namespace
