/*
 * Reads whole files into memory and replaces them whole. A write goes to a draft in the target's
 * folder, which takes the target's name only once its bytes are written and synced.
 */
#include "Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <fstream>
#include <sstream>

#include "Log.h"

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    // Opening a directory as a stream can succeed, so it is ruled out separately.
    if (!file || std::filesystem::is_directory(path)) {
        return std::nullopt;
    }
    std::ostringstream contents;
    contents << file.rdbuf();
    return std::move(contents).str();
}

bool WriteFileSafely(const std::filesystem::path& path, std::string_view contents) {
    std::error_code ignored;
    if (path.has_parent_path()) {
        std::filesystem::create_directories(path.parent_path(), ignored);
    }
    std::filesystem::path draft = path;
    draft += ".new";
    const int file = open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    bool isWritten = file >= 0;
    // write may take fewer bytes than asked, so each turn goes on where the last one stopped.
    for (size_t done = 0; isWritten && done < contents.size();) {
        const ssize_t count = write(file, contents.data() + done, contents.size() - done);
        isWritten = count > 0;
        done += isWritten ? static_cast<size_t>(count) : 0;
    }
    // Synced before the rename: otherwise the new name could reach the disk ahead of the contents.
    isWritten = isWritten && fsync(file) == 0;
    if (file >= 0) {
        close(file);
    }
    isWritten = isWritten && rename(draft.c_str(), path.c_str()) == 0;
    if (!isWritten) {
        Log::Error("Could not write {}", path.string());
    }
    return isWritten;
}
