/*
 * Holds an exclusive lock on a file in the folder until the descriptor is closed.
 */
#include "FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

FolderLock::FolderLock(const std::filesystem::path& folder)
    : file(folder.empty() ? -1 : open((folder / "lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600)) {
    // Doesn't wait. Only a lock held elsewhere counts as taken; other failures don't.
    isTaken = file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (file >= 0) {
        close(file);
    }
}
