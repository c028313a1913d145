#pragma once

#include <filesystem>

#include "AndroidBuildSettings.h"

// Brings the needs of the services into the files from which the phone's package is built. Files are named by their
// path below the content folder.
class AndroidSettingUtils {
public:
    // At tabs, with empty pieces.
    static std::vector<std::string> SplitString(const std::string& text);
    // Each at the tag of its type.
    static void AddGradleElements(const std::vector<AndroidGradleElement>& elements);
    // Above each such tag, unless the file has the text already.
    static void PutTextByTag(const std::string& tag, const std::string& text, const std::filesystem::path& file);
    // Those of the folders below come first.
    static std::vector<std::filesystem::path> GetAllFilesInDirectory(const std::filesystem::path& directory,
                                                                     const std::string& mask);
};
