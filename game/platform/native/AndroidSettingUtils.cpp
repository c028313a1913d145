/*
 * Inserts the services' texts into the gradle template above the tags of their types, and offers
 * helpers for splitting text and listing files. A file is read whole, changed in memory and
 * written only if a tag was found.
 */
#include "AndroidSettingUtils.h"

#include <fnmatch.h>

#include "Files.h"
#include "GradleBuldSettings.h"

namespace fs = std::filesystem;

static const char* const GRADLE_TEMPLATE = "Plugins/Android/mainTemplate.gradle";

std::vector<std::string> AndroidSettingUtils::SplitString(const std::string& text) {
    // Starts with one piece, so the empty text gives one empty piece, and "a", two tabs, "b" give
    // three.
    std::vector<std::string> pieces(1);
    for (char letter : text) {
        if (letter == '\t') {
            pieces.emplace_back();
        } else {
            pieces.back() += letter;
        }
    }
    return pieces;
}

static std::string Trim(const std::string& text) {
    const char* const WHITE_SPACE = " \t\r\n";
    const size_t first = text.find_first_not_of(WHITE_SPACE);
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(WHITE_SPACE) - first + 1);
}

void AndroidSettingUtils::AddGradleElements(const std::vector<AndroidGradleElement>& elements) {
    for (const AndroidGradleElement& element : elements) {
        // A type without a tag is skipped.
        if (const std::string tag = GradleBuldSettings::GetTagByType(element.type); !tag.empty()) {
            PutTextByTag(tag, Trim(element.additionalText), GRADLE_TEMPLATE);
        }
    }
}

void AndroidSettingUtils::PutTextByTag(const std::string& tag, const std::string& text, const fs::path& file) {
    const fs::path path = Resources::Folder() / file;
    std::optional<std::string> contents = ReadFile(path);
    // A text found inside a longer line counts as present too. The empty text is found in every
    // file, so a blank element changes nothing.
    if (!contents || contents->find(text) != std::string::npos) {
        return;
    }
    const std::string insertion = text + "\n";
    size_t place = contents->find(tag);
    if (place == std::string::npos) {
        return;
    }
    // The insertion pushes the tag back, so the search goes on behind both. With the tag at 10, 8
    // letters long, and an insertion of 5, it continues at 23; a smaller step would find the same
    // tag again.
    for (; place != std::string::npos; place = contents->find(tag, place + insertion.size() + tag.size())) {
        contents->insert(place, insertion);
    }
    WriteFileSafely(path, *contents);
}

std::vector<fs::path> AndroidSettingUtils::GetAllFilesInDirectory(const fs::path& directory, const std::string& mask) {
    std::vector<fs::path> files, own;
    // With the error code, a folder that can't be opened gives no files instead of an exception.
    std::error_code unreadable;
    for (const fs::directory_entry& entry : fs::directory_iterator(directory, unreadable)) {
        if (entry.is_directory()) {
            const std::vector<fs::path> below = GetAllFilesInDirectory(entry.path(), mask);
            // The mask is matched against file names alone, so folders are entered whatever they
            // are called.
            files.insert(files.end(), below.begin(), below.end());
        } else if (fnmatch(mask.c_str(), entry.path().filename().c_str(), 0) == 0) {
            own.push_back(entry.path());
        }
    }
    files.insert(files.end(), own.begin(), own.end());
    return files;
}
