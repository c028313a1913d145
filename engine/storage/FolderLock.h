#pragma once

#include <filesystem>

// Keeps a folder for one program at a time. It lasts as long as this object, and no longer than the program.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    // Another program was first. Without a folder, or where nothing can be written, nobody is in anybody's way.
    bool IsTaken() const { return isTaken; }

private:
    int file = -1;
    bool isTaken = false;
};
