#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include <fmt/format.h>

#include "Math.h"
#include "Picture.h"
#include "Value.h"

// One definition of the designers and what becomes of it. Jobs run side by side and share nothing.
struct PackJob {
    std::string name;               // the definition's path below the content folder without extension
    Value definition;               // what it says
    std::filesystem::path content;  // the source folder
    std::filesystem::path output;   // the packed folder
    std::vector<std::string> faults;

    // Packing goes on after a fault, with a stand-in where something is missing.
    template <class... Args>
    void Fault(fmt::format_string<Args...> text, Args&&... args) {
        faults.push_back(fmt::format("content/{}.json: {}", name, fmt::format(text, std::forward<Args>(args)...)));
    }

    // The files of a content folder that fit a pattern such as "tanks/*.svg", in alphabetical order.
    std::vector<std::filesystem::path> Files(const std::string& folder, const std::string& pattern) const;

    // Writes a texture next to the table and returns the table's entry for it.
    Value SavePage(const Picture& picture, const std::string& ending);
    void SaveTable(const Value& table);
};

// Sprites that share textures.
void PackAtlas(PackJob& job);
// Sprites with a texture each: for what is large or repeats.
void PackImages(PackJob& job);
void PackFont(PackJob& job);

// Readable numbers for the tables.
Value Rounded(float number);
Value Rounded(Vector2 vector);

Vector2 ToVector(const Value& value);
Rect ToRect(const Value& value);
uint32_t ToColor(const Value& value);  // "#RRGGBB"
