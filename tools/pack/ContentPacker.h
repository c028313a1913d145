#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "PackJob.h"

// Turns the designers' content folder into the one that the game loads:
//
//     atlases/*.json, images/*.json, fonts/*.json    become textures and tables
//     drawings/                                      is only their source
//     faces/                                         gets the typefaces of the fonts
//     everything else                                is copied
//
// What hasn't changed since the last time is left alone.
class ContentPacker {
public:
    ContentPacker(const std::filesystem::path& source, const std::filesystem::path& output)
        : source(source), output(output) {}

    // Returns what was wrong. The rest is done nevertheless.
    std::vector<std::string> Run();
    // Of the last run: none when nothing had changed.
    int FilesCopied() const { return filesCopied; }
    int JobsDone() const { return jobsDone; }

private:
    struct Task {
        PackJob job;
        void (*pack)(PackJob& job);
        std::string stamp;  // changes with everything that the result depends on
    };
    void Copy(const std::filesystem::path& original, const std::filesystem::path& path);
    void AddTasks(const std::filesystem::path& path, void (*pack)(PackJob& job));
    std::string StampOf(const PackJob& job) const;
    void DoTasks();
    void RemoveLeftovers();

    std::filesystem::path source, output;
    std::vector<Task> tasks;
    std::set<std::filesystem::path> copies;
    std::vector<std::string> faults;
    int filesCopied = 0, jobsDone = 0;
};
