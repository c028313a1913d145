#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

// A line by which a tester sees what an outside service answers, or makes it do something.
struct ServiceRow {
    float top = 0;  // percent of the window
    std::string label;
    std::function<std::string()> value = {};  // stands behind the label
    std::function<void()> action = {};        // of a press
    bool isPlain = false;                     // a text without a button, half as long
    float height = 6;
    float left = 10;
    float width = 80;

    // The last four letters of a key are enough to know it by.
    std::string Text() const;
};

// What testers do with the sheet for sharing, beside a log of what it answers.
std::vector<ServiceRow> SharingRows();

// By the names of the panels: "TestTapjoy".
const std::map<std::string, std::vector<ServiceRow>>& ServiceRows();
