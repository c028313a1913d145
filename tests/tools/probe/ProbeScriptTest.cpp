/*
 * Plays probe scripts against a tiny game and checks that they repeat exactly and name the line at
 * fault. CoinGame turns touches into a stored number and random places into a moving line, so a
 * script can be judged by a preference and by a picture. The fixture writes a scene with this game
 * into a temporary folder, and Play runs one script on it.
 */
#include "ProbeScript.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Files.h"
#include "Input.h"
#include "LineRenderer.h"
#include "Preferences.h"
#include "Random.h"
#include "Screen.h"
#include "TemporaryFolder.h"

namespace {

// Earns a coin for each touch of the left half of the window, and jumps about meanwhile.
class CoinGame : public Component {
protected:
    void Update() override {
        // Drawn anew in each frame, so a picture depends on the seed and on the number of frames
        // before it.
        const Vector3 place(Random::Range(-500, 500), 0, 0);
        Get<LineRenderer>()->points = {place, place + Vector3(100, 0, 0)};
        for (const Touch& touch : Input::Touches()) {
            // Just the end of a touch counts, so a drag pays by where it is let go and not by
            // where it began.
            if (touch.phase == Touch::Phase::Ended && touch.position.x * 2 < static_cast<float>(Screen::Width())) {
                Preferences::SetInt("coins", Preferences::GetInt("coins") + 1);
            }
        }
    }
    // Lets the coins outlast the restart in the script.
    void OnApplicationQuit() override { Preferences::Save(); }
};
COMPONENT(CoinGame);

class ProbeScriptTest : public testing::Test {
protected:
    void SetUp() override {
        WriteFileSafely(folder / "scenes/Main.json", R"({ "children": [
            { "name": "Camera", "Camera": {} },
            { "name": "Game", "CoinGame": {}, "LineRenderer": { "width": 100 } } ] })");
    }

    bool Play(const std::string& script) {
        WriteFileSafely(folder / "script", script);
        // The last folder is where the scene was written; pictures go to a folder of their own
        // below it.
        return ProbeScript(folder / "script", folder / "pictures", folder).Play();
    }
    std::string Picture(const std::string& name) {
        return ReadFile(folder / "pictures" / (name + ".png")).value_or("");
    }

    const TemporaryFolder folder;
};

TEST_F(ProbeScriptTest, PlaysWithTheSameResultEachTime) {
    // Five coins at the start, one for the tap and one for the drag that ends at the left make 7;
    // the drag to the right earns nothing. The tap after the restart makes 8. The last expectation
    // would fail if quit didn't end the script.
    const std::string script = R"(
        prefer coins 5       # as if five had been earned before
        window 640 360
        wait 0.3
        tap 300 600
        drag 1900 600 300 600 0.2
        drag 300 600 1900 600 0.2
        expect coins 7
        picture end
        restart
        wait 0.1
        tap 300 600
        expect coins 8
        quit
        expect coins 100     # nobody plays any more
    )";
    EXPECT_TRUE(Play(script));
    const std::string picture = Picture("end");
    EXPECT_EQ(Image::Decode(picture).value_or(Image()).width, 640);
    EXPECT_TRUE(Play(script));
    // Compared inside EXPECT_TRUE, so a failure doesn't print two whole picture files.
    EXPECT_TRUE(Picture("end") == picture);
    EXPECT_TRUE(Play("seed 2\n" + script));
    // Another seed has to change the picture, which shows that the equality above isn't true of
    // just any two runs.
    EXPECT_FALSE(Picture("end") == picture);
}

TEST_F(ProbeScriptTest, NamesTheLineAtFault) {
    const struct {
        const char *script, *message;
    } cases[] = {
        {"wait 1\njump 3", "script:2: there is no such action"},
        {"drag 1 2", "script:1: expected 5 values"},
        {"wait long", "script:1: \"long\" is no number"},
        {"wait 0.1\nexpect coins 3", "script:2: coins is 0, not 3"},
        {"clock tomorrow noon", "script:1: \"tomorrow noon\" is no date and time"},
    };
    for (const auto& [script, message] : cases) {
        // A new capture for each case, so a message of an earlier script can't satisfy a later
        // one.
        LogCapture log;
        EXPECT_FALSE(Play(script));
        EXPECT_TRUE(log.Mentions(message)) << script;
    }
}

}  // namespace
