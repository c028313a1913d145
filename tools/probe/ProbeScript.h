#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "Application.h"
#include "DateTime.h"
#include "Log.h"
#include "ProbeStore.h"

// Plays the real game by a script, as fast as the machine can, and takes pictures. The same script has the same result:
// time goes in fixed steps, and the date, the chance and the player's saved values are the same at each start.
// tools/README.md lists the actions.
class ProbeScript {
public:
    // The content beside the program is played when the folder is empty.
    ProbeScript(std::filesystem::path script, std::filesystem::path pictures,
                const std::filesystem::path& content = {});
    ~ProbeScript();
    ProbeScript(const ProbeScript&) = delete;

    // False when the script has a mistake, an expectation wasn't met, or the game reported an error.
    bool Play();

private:
    using Words = std::vector<std::string>;
    struct Action {
        size_t valueCount;
        void (ProbeScript::*play)(const Words& values);
    };
    struct Line {
        int number;
        const Action* action;
        Words values;
    };

    std::vector<Line> Read() const;
    void Report(int line, const std::string& message) const;
    float ToNumber(const std::string& word) const;
    int ToFinger(const std::string& word) const;
    Vector2 ToPixel(const std::string& x, const std::string& y) const;
    void OpenGame(int width, int height);
    void RunFrames(float seconds);

    void Window(const Words& values);
    void Seed(const Words& values);
    void Prefer(const Words& values);
    void BeNewcomer(const Words& values);
    void AttachStore(const Words& values);
    void Splash(const Words& values);
    void Expect(const Words& values);
    void StartBattle(const Words& values);
    void Steer(const Words& values);
    void Win(const Words& values);
    void Arm(const Words& values);
    void Lay(const Words& values);
    void OpenPopup(const Words& values);
    void ShowPanel(const Words& values);
    void Wait(const Words& values);
    void Tap(const Words& values);
    void Drag(const Words& values);
    void Press(const Words& values);
    void Move(const Words& values);
    void Release(const Words& values);
    void Wheel(const Words& values);
    void Type(const Words& values);
    void TakePicture(const Words& values);
    void SetClock(const Words& values);
    void Restart(const Words& values);
    void Quit(const Words& values);

    const std::filesystem::path script;
    const std::filesystem::path pictures;
    const std::filesystem::path content;
    const std::filesystem::path playerFolder;  // only for this run
    ProbeStore store;
    std::optional<Application> application;
    std::string firstScene = "scenes/Main";
    Log::Sink formerSink;
    int errorCount = 0;
    int currentLine = 0;
    DateTime firstMoment;
    int frameCount = 0;  // since then
    bool isStarted = false;
    bool isOver = false;
};
