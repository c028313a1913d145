#pragma once

#include <map>
#include <string>
#include <vector>

#include "Math.h"

// The groups of an SVG file that have an id, and where they stand. Places are in the file's units, y downwards.
struct SvgOutline {
    struct Group {
        std::string id;
        std::vector<std::string> ancestors;
        Vector2 origin{0.0f}, right{1, 0}, down{0, 1};  // of its own coordinates

        Vector2 Place(Vector2 own) const { return origin + right * own.x + down * own.y; }
        std::map<std::string, Vector2> marks;
    };
    std::vector<Group> groups;  // in drawing order

    // Throws std::runtime_error when the text isn't well-formed.
    explicit SvgOutline(const std::string& text);

    const Group* Find(const std::string& id) const;
};
