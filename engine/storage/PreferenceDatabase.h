#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <variant>

struct sqlite3;

// A file with the player's values. Each save is written as a whole or not at all.
class PreferenceDatabase {
public:
    using Entry = std::variant<int32_t, float, std::string>;
    using Entries = std::unordered_map<std::string, Entry>;

    struct Contents {
        bool isSound = false;  // it can be used, and all of it is as it was written
        int saveCount = 0;     // over all runs
        Entries entries;
    };
    // What a save has to write.
    struct Changes {
        std::unordered_set<std::string> keys;
        bool isCleared = false;  // before these were set
    };

    // Makes the file when there is none.
    Contents Open(const std::filesystem::path& file);
    void Close() { database.reset(); }
    bool IsOpen() const { return database != nullptr; }
    const std::filesystem::path& File() const { return file; }

    // What went wrong last.
    std::string Error() const;
    // False when something outside of the file is to blame, such as a folder that nobody may write to.
    bool IsDamaged() const;

    // False, and a message, when nothing could be written.
    bool Save(const Entries& entries, const Changes& changes, int saveCount);
    // Saves are on storage for good only with the next one, from now on.
    void FlushLater() { Run("PRAGMA synchronous = NORMAL"); }
    void ReplaceBy(const PreferenceDatabase& original);
    // Closes it, and keeps what is there under another name: the one that it returns.
    std::filesystem::path MoveAside();

private:
    struct CloseDatabase {
        void operator()(sqlite3* database) const;
    };

    bool Connect();
    Contents Read() const;
    bool Write(const Entries& entries, const Changes& changes, int saveCount);
    bool Run(const std::string& command) const;

    std::filesystem::path file;
    std::unique_ptr<sqlite3, CloseDatabase> database;
};
