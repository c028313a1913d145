#pragma once

#include <filesystem>
#include <string>
#include <vector>

// A typeface of this machine.
struct InstalledFace {
    std::filesystem::path file;  // empty when it isn't installed
    int index = 0;               // in a file of several

    static InstalledFace Find(const std::string& family, const std::string& style);
    // Where the game finds its copy, below the content folder.
    std::filesystem::path PackedFile() const { return "faces" / file.filename(); }

    struct Kerning {
        char32_t left = 0, right = 0;
        float shift = 0;
    };
    std::vector<Kerning> KerningAmong(const std::vector<char32_t>& characters, float size) const;
};
