#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CustomDebug.h"
#include "Event.h"

// What a tester reads, or presses when it has an action.
struct DebugItem {
    std::string text;
    std::function<void()> action = {};
};

using DebugRows = std::vector<std::vector<DebugItem>>;

// What testers see over the running game. Whoever has something for them listens, and adds his rows each time anew:
//
//     void Level::CustomGUI_OnDebugGUI(DebugRows& rows) {
//         rows.push_back({{fmt::format("{:.0f} wind", windVelocity)}, {"Zoom -", [this] { Zoom(-1); }}});
//     }
//
// Only builds that define DEBUG_TARGET ever ask.
class CustomGUI {
public:
    static inline Event<DebugRows&> OnDebugGUI;

    static constexpr bool NeedShowDebugGUI() { return CustomDebug::Enable; }
};
