/*
 * Moves tweens between a begin and an end state inside a simulated world and compares positions,
 * state flags and callback calls after set stretches of time. The fixture owns the world. A test
 * takes a tween, gives it a direction and lets the world run, so nearly all results depend on the
 * order of those calls. At one unit a second, a tolerance of 0.021 is the way covered in 0.021
 * seconds. The easing formulas, the curve library and the equation solvers need no world and are
 * called directly.
 */
#include <gtest/gtest.h>

#include "CubicFunction.h"
#include "CurveLibrary.h"
#include "QuadraticFunction.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "TweenScale.h"
#include "World.h"

namespace {

// Gives the TweenColor on the same object something to paint. The colour is a plain field, so a
// test can preset it and see which channels were written.
class Painted : public Component, public ITweenColor {
public:
    Color color;
    Color GetColor() const override { return color; }
    void SetColor(const Color& value) override { color = value; }
};

class TweenTest : public testing::Test {
protected:
    // One unit a second from 0 to 1.
    TweenPosition* Runner() {
        TweenPosition* const tween = SceneObject::Create("Runner")->Add<TweenPosition>();
        tween->beginPosition = {0, 0, 0};
        tween->endPosition = {1, 0, 0};
        return tween;
    }
    static float X(const Component* component) { return component->GetTransform().LocalPosition().x; }

    // Built anew with the fixture for each test, so a test may leave its tweens running.
    World world;
};

TEST_F(TweenTest, RunsThereAndBackFromWhereItStands) {
    TweenPosition* const tween = Runner();
    int arrivals = 0;
    tween->SetEndState(0.2f, [&] { ++arrivals; });
    // These 0.2 seconds are used up by the delay, so the tween still stands at 0. The next 0.5
    // seconds carry it halfway, where neither state counts as set.
    world.Run(0.2f);
    EXPECT_FLOAT_EQ(X(tween), 0);
    world.Run(0.5f);
    EXPECT_NEAR(X(tween), 0.5f, 0.021f);
    EXPECT_FALSE(tween->IsBeginStateSet() || tween->IsEndStateSet());

    // Turns round at about 0.5 instead of jumping to the end first: 0.4 seconds later it is near
    // 0.1, and another 0.2 seconds are more than the rest of the way needs.
    tween->SetBeginState();
    world.Run(0.4f);
    EXPECT_NEAR(X(tween), 0.1f, 0.041f);
    world.Run(0.2f);
    EXPECT_TRUE(tween->IsBeginStateSet());
    EXPECT_EQ(arrivals, 0) << "a new direction replaces the callback";
}

TEST_F(TweenTest, RestsBeforeItTellsSoThatTheCallbackCanStartItAgain) {
    TweenPosition* const tween = Runner();
    tween->duration = 0.1f;
    int rounds = 0;
    // The lambda captures its own std::function by reference, so that variable has to live for as
    // long as the world runs.
    const std::function<void()> again = [&] {
        if (++rounds < 3) {
            // Puts the tween back at its begin so that the next round has a way to go. This works
            // only if the tween has finished its own arrival before it calls back; otherwise the
            // new start would be overwritten.
            tween->SetBeginStateImmediately();
            tween->SetEndState(0, again);
        }
    };
    tween->SetEndState(0, again);
    // Three rounds of 0.1 seconds fit easily into one second. The third call starts nothing, so
    // the tween is left resting at its end.
    world.Run(1);
    EXPECT_EQ(rounds, 3);
    EXPECT_TRUE(tween->IsEndStateSet());
}

TEST_F(TweenTest, ArrivesAtOnceWithoutTimeOrActivity) {
    TweenPosition* const tween = Runner();
    // A duration of zero gives no span to divide the elapsed time by, yet a single step must be
    // enough to arrive.
    tween->duration = 0;
    tween->SetEndState();
    world.Step(0.02f);
    EXPECT_TRUE(tween->IsEndStateSet());

    tween->Owner().SetActive(false);
    bool hasArrived = false;
    // No step of the world follows, so the call itself must jump to the begin and report the
    // arrival, in spite of the delay of 5 seconds.
    tween->SetBeginState(5, [&] { hasArrived = true; });
    EXPECT_TRUE(hasArrived);
    EXPECT_FLOAT_EQ(X(tween), 0);
}

TEST_F(TweenTest, StandsStillWithTheGameOnlyWhenItIsTold) {
    TweenPosition* const real = Runner();
    TweenPosition* const game = Runner();
    game->ignoreTimeScale = false;
    // Only the tween that gave up ignoreTimeScale stands still at scale 0. The other keeps the
    // default and covers its 0.5 units.
    world.timeScale = 0;
    real->Play(true);
    game->Play(true);
    world.Run(0.5f);
    EXPECT_NEAR(X(real), 0.5f, 0.021f);
    EXPECT_FLOAT_EQ(X(game), 0);
}

TEST_F(TweenTest, LoopsAndPingPongsUntilTheyAreStopped) {
    TweenPosition* const loop = Runner();
    loop->style = Tweener::Style::Loop;
    TweenPosition* const pingPong = Runner();
    pingPong->style = Tweener::Style::PingPong;
    loop->Play(true);
    pingPong->Play(true);
    // After 1.3 seconds the loop has started over and is 0.3 along, while the ping-pong has turned
    // at 1 and come back to 0.7. One second later the loop is at 0.3 again, and the ping-pong has
    // turned at 0 and climbed to 0.3.
    world.Run(1.3f);
    EXPECT_NEAR(X(loop), 0.3f, 0.021f);
    EXPECT_NEAR(X(pingPong), 0.7f, 0.021f);
    world.Run(1);
    EXPECT_NEAR(X(loop), 0.3f, 0.041f);
    EXPECT_NEAR(X(pingPong), 0.3f, 0.041f);

    loop->Play(false);
    // Frames of changing length must not make it jump back to its begin.
    for (int i = 0; i < 12; ++i) {
        // Going backwards, the factor must fall with every step except where it wraps from the
        // begin to the end. The longest step is 0.1, so a wrap can start only from below 0.1. The
        // twelve steps add up to 0.66 seconds, enough to wrap once from about 0.3.
        const float former = loop->Factor();
        world.Step(i % 2 == 0 ? 0.1f : 0.01f);
        EXPECT_TRUE(loop->Factor() < former || former < 0.1f) << former << " to " << loop->Factor();
    }
}

TEST_F(TweenTest, TimedCallbacksComeOnceAndOnlyForwards) {
    TweenPosition* const tween = Runner();
    std::string calls;
    tween->AddTimedCallback("half", 0.51f, [&] { calls += "half "; });
    // The key is already taken, so this call changes nothing: the first callback keeps both its
    // time and its action.
    tween->AddTimedCallback("half", 0.2f, [&] { calls += "second under the same key "; });
    tween->AddTimedCallback("late", 0.71f, [&] {
        calls += "late ";
        // Clears the list from inside one of its own callbacks. The next one is due at the same
        // moment and must not be called any more.
        tween->ClearAllTimedCallbacks();
    });
    tween->AddTimedCallback("never", 0.71f, [&] { calls += "never "; });
    tween->SetEndState();
    // Going forwards to 0.6 passes 0.51 and gives the first "half". The way back to 0.3 passes it
    // silently, and the last run passes 0.51 again and then 0.71.
    world.Run(0.6f);
    tween->SetBeginState();
    world.Run(0.3f);
    tween->SetEndState();
    world.Run(2);
    EXPECT_EQ(calls, "half half late ");
}

TEST_F(TweenTest, CallbacksCanBeTakenOutAgain) {
    TweenPosition* const tween = Runner();
    std::string calls;
    // Kept in a variable because the same callback is handed in here and named again for its
    // removal.
    const TweenCallback first = [&] { calls += "first "; };
    tween->SetEndState(0, first);
    tween->AddOnFinishedDelegate([&](ITweener& arrived) {
        calls += &arrived == tween ? "second " : "stranger ";
        // Empties the list while this very delegate is being called. The second arrival below
        // therefore adds nothing to the string.
        arrived.SetOnFinishedDelegate({});
    });
    // An empty delegate is accepted and must not be called on arrival.
    tween->AddOnFinishedDelegate({});
    tween->RemoveOnFinishedDelegate(first);
    world.Run(1.1f);
    tween->ResetTween();
    tween->Play(true);
    world.Run(1.1f);
    EXPECT_EQ(calls, "second ");
}

TEST(TweenEasingTest, KeepsTheEndsAndTheMiddle) {
    for (const Method method : {Method::Linear, Method::EaseIn, Method::EaseOut, Method::EaseInOut}) {
        for (const bool isSteep : {false, true}) {
            EXPECT_NEAR(Ease(method, isSteep, 0), 0, 1e-5);
            EXPECT_NEAR(Ease(method, isSteep, 1), 1, 1e-5);
            // The curve is symmetrical about its middle, so the values at 0.3 and 0.7 add up to 1.
            EXPECT_NEAR(Ease(Method::EaseInOut, isSteep, 0.3f), 1 - Ease(Method::EaseInOut, isSteep, 0.7f), 1e-5);
        }
    }
    // 1 - sin(45 degrees) is 0.29289, and the steep form squares it to 0.08579. Easing out mirrors
    // this: 1 - 0.08579 = 0.91421.
    EXPECT_NEAR(Ease(Method::EaseIn, false, 0.5f), 0.29289f, 1e-4);
    EXPECT_NEAR(Ease(Method::EaseIn, true, 0.5f), 0.08579f, 1e-4);
    EXPECT_NEAR(Ease(Method::EaseOut, true, 0.5f), 0.91421f, 1e-4);
    // 0.25 - sin(90 degrees) / (2 pi) is 0.09085. The steep form doubles, squares and halves it:
    // 0.1817 * 0.1817 / 2 = 0.01651.
    EXPECT_NEAR(Ease(Method::EaseInOut, false, 0.25f), 0.09085f, 1e-4);
    EXPECT_NEAR(Ease(Method::EaseInOut, true, 0.25f), 0.01651f, 1e-4);
}

TEST_F(TweenTest, OvershootingCurvesReachScalesButNotColours) {
    SceneObject* const object = SceneObject::Create("Star");
    Painted* const painted = object->Add<Painted>();
    painted->color = {0.2f, 0.4f, 0.6f, 1};
    TweenScale* const scale = object->Add<TweenScale>();
    TweenColor* const color = object->Add<TweenColor>();
    for (Tweener* const tween : std::initializer_list<Tweener*>{scale, color}) {
        tween->useCurve = true;
        // The curve ends a tenth beyond the end state. The scale follows it to 1.1, but an alpha
        // going from 1 to 0.5 must stop at 0.5 and not go on to 0.45.
        tween->animationCurve = Curve::Linear(0, 0, 1, 1.1f);
    }
    color->beginColor = {0, 0, 0, 1};
    color->endColor = {1, 1, 1, 0.5f};
    // Only the alpha is let through, so red, green and blue keep the values painted before.
    color->useChanelMask = {false, false, false, true};
    scale->SetEndStateImmediately();
    color->SetEndStateImmediately();
    EXPECT_FLOAT_EQ(object->GetTransform().LocalScale().x, 1.1f);
    EXPECT_EQ(painted->color, (Color{0.2f, 0.4f, 0.6f, 0.5f}));
}

TEST_F(TweenTest, DesignersPixelsAreDoubledOnceOnARetinaScreen) {
    SceneObject* const templateObject = SceneObject::Create("Panel");
    // The template stays inactive, so its end position is still in the designer's units when it is
    // cloned.
    templateObject->SetActive(false);
    TweenPosition* const original = templateObject->Add<TweenPosition>();
    original->endPosition = {10, 20, 30};
    TweenPosition* const tween = Clone(original);
    tween->Owner().SetActive(true);
    EXPECT_EQ(tween->endPosition, Vector3(20, 40, 30));
    // A clone of a tween that has been adapted must not be doubled again to 40 and 80. The z value
    // is a depth and is not doubled at all.
    EXPECT_EQ(Clone(tween)->endPosition, Vector3(20, 40, 30));
}

TEST(CurveLibraryTest, KeepsEveryNameOnce) {
    CurveLibrary library;
    const Curve straight = Curve::Linear(0, 0, 1, 1);
    // "default" is taken from the start, so even its first addition is renamed, just like the
    // second "x".
    for (const char* const id : {"default", "x", "x"}) {
        library.AddCurve(id, straight);
    }
    EXPECT_EQ(library.IdList(), (std::vector<std::string>{"default", "default_new", "x", "x_new"}));
    EXPECT_EQ(library.GetCurve("x"), straight);
    // The old name still leads to the built-in curve; the added one is found under the new name
    // only. An unknown name gives an empty result.
    EXPECT_EQ(library.GetCurve("default"), CurvesData::DefaultCurve());
    EXPECT_FALSE(library.GetCurve("y"));
}

void ExpectRoots(const std::vector<float>& found, const std::vector<float>& expected) {
    // The sizes are settled first because the loop indexes both lists. A failure here leaves only
    // this helper, and the calling test goes on.
    ASSERT_EQ(found.size(), expected.size());
    for (size_t i = 0; i < found.size(); ++i) {
        EXPECT_NEAR(found[i], expected[i], 1e-3);
    }
}

TEST(EquationsTest, GiveTheirRootsInOrder) {
    // The roots are compared place by place, so their order counts too. This is (x - 1)(x - 2)(x -
    // 3); the next, 2x^3 + 2, has a single real root.
    ExpectRoots(CubicFunction::Solutions(1, -6, 11, -6), {1, 3, 2});
    ExpectRoots(CubicFunction::Solutions(2, 0, 0, 2), {-1});
    // Five coefficients make this an equation of the fourth degree: (x^2 - 1)(x^2 - 4).
    ExpectRoots(QuadraticFunction::Solutions(1, 0, -5, 0, 4), {2, -2, 1, -1});
    // (x - 1)(x - 2)(x - 3)(x + 4)
    std::vector<float> roots = QuadraticFunction::Solutions(1, -2, -13, 38, -24);
    std::ranges::sort(roots);
    ExpectRoots(roots, {-4, 1, 2, 3});
}

}  // namespace
