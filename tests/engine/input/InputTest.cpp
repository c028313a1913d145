/*
 * Checks how touches and typed text that arrive at any time are handed out frame by frame. Tests
 * report events to the static Input, and NextFrame begins a frame and writes down its touches as
 * one line of text. What doesn't fit into a frame has to wait for the next one.
 */
#include "Input.h"

#include <gtest/gtest.h>

#include <fmt/format.h>

namespace {

class InputTest : public testing::Test {
protected:
    // Input is shared by all tests, so fingers or text of the one before must not remain.
    void SetUp() override { Input::Reset(); }

    // The touches of the next frame, such as "0 Began 10,20 | 1 Moved 5,5".
    static std::string NextFrame() {
        Input::BeginFrame(0.02f);
        // Looked up by the number of the phase, so the order has to be that of the enum.
        const char* const phases[] = {"Began", "Moved", "Stationary", "Ended", "Canceled"};
        std::string touches;
        for (const Touch& touch : Input::Touches()) {
            touches += fmt::format("{}{} {} {},{}", touches.empty() ? "" : " | ", touch.finger,
                                   phases[static_cast<int>(touch.phase)], touch.position.x, touch.position.y);
        }
        return touches;
    }
};

TEST_F(InputTest, AQuickTapTakesTwoFrames) {
    Input::Press(0, {10, 20});
    Input::Move(0, {11, 20});
    Input::Release(0, {12, 20});
    Input::Press(0, {30, 30});
    EXPECT_EQ(NextFrame(), "0 Began 10,20");
    // A finger has one phase in a frame, so the release waits. The move is merged into it, which
    // makes the movement 12 - 10 = 2.
    EXPECT_EQ(NextFrame(), "0 Ended 12,20");
    EXPECT_EQ(Input::Touches()[0].movement, Vector2(2, 0));
    EXPECT_EQ(NextFrame(), "0 Began 30,30") << "the second tap of a double tap";
    EXPECT_EQ(NextFrame(), "0 Stationary 30,30");
}

TEST_F(InputTest, SeveralFingersAtOnce) {
    Input::Press(0, {1, 1});
    Input::Press(1, {2, 2});
    EXPECT_EQ(NextFrame(), "0 Began 1,1 | 1 Began 2,2");
    Input::Move(1, {3, 2});
    Input::Move(1, {4, 2});
    EXPECT_EQ(NextFrame(), "0 Stationary 1,1 | 1 Moved 4,2");
    Input::CancelTouches();
    EXPECT_EQ(NextFrame(), "0 Canceled 1,1 | 1 Canceled 4,2");
}

TEST_F(InputTest, TheKeyboardWritesWholeCharacters) {
    // The limit of 4 counts characters, not bytes: 坦 alone has three bytes in UTF-8.
    Input::OpenKeyboard("坦", 4);
    Input::Type("克x");
    Input::DeleteLastCharacter();
    Input::DeleteLastCharacter();
    NextFrame();
    EXPECT_EQ(Input::Text(), "坦");
    Input::Type("Böden");
    NextFrame();
    // Three more characters fit, and ö is one of them although it has two bytes.
    EXPECT_EQ(Input::Text(), "坦Böd");
    Input::EndText();
    Input::Type("!");
    NextFrame();
    EXPECT_FALSE(Input::IsKeyboardOpen());
    EXPECT_EQ(Input::Text(), "坦Böd");

    Input::OpenKeyboard("", 4);
    Input::Type("Boden");
    // The order within a frame is kept: "Boden" is cut to four characters first, and "!" comes
    // after the end.
    Input::EndText();
    Input::Type("!");
    NextFrame();
    EXPECT_EQ(Input::Text(), "Bode") << "all of it in one frame";
}

}  // namespace
