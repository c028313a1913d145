#include "Preferences.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <array>
#include <cmath>
#include <memory>
#include <unordered_map>
#include <unordered_set>
#include <variant>

#include "Log.h"

namespace {

using Entry = std::variant<int32_t, float, std::string>;

struct CloseDatabase {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
};
struct EndStatement {
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Database = std::unique_ptr<sqlite3, CloseDatabase>;
using Statement = std::unique_ptr<sqlite3_stmt, EndStatement>;

// The same values in two databases: damage of one is noticed, and mended from the other.
struct Copy {
    std::filesystem::path file;
    Database database;  // none when nothing can be kept
};

struct Store {
    std::filesystem::path folder;
    std::array<Copy, 2> copies;
    int saveCount = 0;  // over all runs
    std::unordered_map<std::string, Entry> entries;

    // What the next save has to write.
    std::unordered_set<std::string> changed;
    bool isCleared = false;
};

Store store;

bool Run(sqlite3* database, const char* command) {
    return sqlite3_exec(database, command, nullptr, nullptr, nullptr) == SQLITE_OK;
}

Statement Prepare(sqlite3* database, const char* command) {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(database, command, -1, &statement, nullptr);
    return Statement(statement);
}

void BindText(const Statement& statement, int place, const std::string& text) {
    sqlite3_bind_text(statement.get(), place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

std::string TextOf(const Statement& statement, int column) {
    const auto* const text = reinterpret_cast<const char*>(sqlite3_column_text(statement.get(), column));
    return {text, static_cast<size_t>(sqlite3_column_bytes(statement.get(), column))};
}

// Changes with every bit of the key and of the value.
int64_t SumOf(const std::string& key, const Entry& entry) {
    uint64_t sum = 0xCBF29CE484222325;
    const auto add = [&sum](const void* bytes, size_t size) {
        for (size_t i = 0; i < size; ++i) {
            sum = (sum ^ static_cast<const unsigned char*>(bytes)[i]) * 0x100000001B3;
        }
    };
    add(key.c_str(), key.size() + 1);
    if (const std::string* const text = std::get_if<std::string>(&entry)) {
        add(text->data(), text->size());
    } else if (const int32_t* const whole = std::get_if<int32_t>(&entry)) {
        add(whole, sizeof(*whole));
    } else {
        add(&std::get<float>(entry), sizeof(float));
    }
    return static_cast<int64_t>(sum);
}

Entry EntryOf(const Statement& row, int column) {
    switch (sqlite3_column_type(row.get(), column)) {
        case SQLITE_INTEGER:
            return sqlite3_column_int(row.get(), column);
        case SQLITE_FLOAT:
            return static_cast<float>(sqlite3_column_double(row.get(), column));
        default:
            return TextOf(row, column);
    }
}

// What one copy has to say. It is sound when it can be used and all of it is as it was written.
struct Contents {
    bool isSound = false;
    int saveCount = 0;
    std::unordered_map<std::string, Entry> entries;
};

// Each commit is one flushed write to the log beside the database.
constexpr const char* SET_UP =
    "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
    "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value, sum) WITHOUT ROWID";

Contents Read(sqlite3* database) {
    Contents contents;
    if (!Run(database, SET_UP)) {
        return contents;
    }
    Run(database, "ALTER TABLE preferences ADD COLUMN sum");  // fails unless the game was older then
    const Statement check = Prepare(database, "PRAGMA quick_check(1)");
    const Statement count = Prepare(database, "PRAGMA user_version");
    if (sqlite3_step(check.get()) != SQLITE_ROW || TextOf(check, 0) != "ok" ||
        sqlite3_step(count.get()) != SQLITE_ROW) {
        return contents;
    }
    contents.saveCount = sqlite3_column_int(count.get(), 0);
    const Statement rows = Prepare(database, "SELECT key, value, sum FROM preferences");
    int result = SQLITE_ERROR;
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
        const std::string key = TextOf(rows, 0);
        const Entry entry = EntryOf(rows, 1);
        if (sqlite3_column_type(rows.get(), 2) != SQLITE_NULL &&
            sqlite3_column_int64(rows.get(), 2) != SumOf(key, entry)) {
            return contents;
        }
        contents.entries.emplace(key, entry);
    }
    contents.isSound = result == SQLITE_DONE;
    return contents;
}

// False when something outside of the file is to blame, such as a folder that nobody may write to.
bool IsDamaged(sqlite3* database) {
    const int reason = sqlite3_errcode(database);
    return reason == SQLITE_OK || reason == SQLITE_ROW || reason == SQLITE_DONE || reason == SQLITE_CORRUPT ||
           reason == SQLITE_NOTADB || reason == SQLITE_ERROR;
}

bool Open(Copy& copy) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(copy.file.c_str(), &opened);
    copy.database.reset(opened);
    sqlite3_busy_timeout(opened, 2000);
    return result == SQLITE_OK;
}

// The log beside a database must not be taken for that of its successor.
template <class Action>
void ForEachPart(const std::filesystem::path& file, Action action) {
    for (const char* part : {"-wal", "-shm", ""}) {
        action(part, file.string() + part);
    }
}

std::filesystem::path MoveAside(const std::filesystem::path& file) {
    std::error_code ignored;
    std::filesystem::path aside = file;
    for (int number = 1; std::filesystem::exists(aside, ignored); ++number) {
        aside = file.string() + ".broken-" + std::to_string(number);
    }
    ForEachPart(file, [&](const char* part, const std::string& path) {
        std::filesystem::rename(path, aside.string() + part, ignored);
    });
    return aside;
}

void Replace(Copy& copy, const Copy& original) {
    copy.database.reset();
    ForEachPart(copy.file, [](const char*, const std::string& path) {
        std::error_code ignored;
        std::filesystem::remove(path, ignored);
    });
    if (!Open(copy)) {
        return;
    }
    if (sqlite3_backup* const backup =
            sqlite3_backup_init(copy.database.get(), "main", original.database.get(), "main")) {
        sqlite3_backup_step(backup, -1);
        sqlite3_backup_finish(backup);
    }
    Run(copy.database.get(), SET_UP);
}

template <class T>
T Get(const std::string& key, const T& fallback) {
    const auto known = store.entries.find(key);
    const T* const value = known == store.entries.end() ? nullptr : std::get_if<T>(&known->second);
    return value ? *value : fallback;
}

void Set(const std::string& key, Entry value) {
    const auto [known, isNew] = store.entries.try_emplace(key);
    if (isNew || known->second != value) {
        known->second = std::move(value);
        store.changed.insert(key);
    }
}

bool WriteChanges(sqlite3* database) {
    if (store.isCleared && !Run(database, "DELETE FROM preferences")) {
        return false;
    }
    const Statement write = Prepare(database, "INSERT OR REPLACE INTO preferences (key, value, sum) VALUES (?, ?, ?)");
    const Statement remove = Prepare(database, "DELETE FROM preferences WHERE key = ?");
    for (const std::string& key : store.changed) {
        const auto known = store.entries.find(key);
        const Statement& statement = known == store.entries.end() ? remove : write;
        BindText(statement, 1, key);
        if (known != store.entries.end()) {
            if (const int32_t* whole = std::get_if<int32_t>(&known->second)) {
                sqlite3_bind_int(statement.get(), 2, *whole);
            } else if (const float* number = std::get_if<float>(&known->second)) {
                sqlite3_bind_double(statement.get(), 2, *number);
            } else {
                BindText(statement, 2, std::get<std::string>(known->second));
            }
        }
        if (known != store.entries.end()) {
            sqlite3_bind_int64(statement.get(), 3, SumOf(key, known->second));
        }
        if (sqlite3_step(statement.get()) != SQLITE_DONE) {
            return false;
        }
        sqlite3_reset(statement.get());
    }
    return Run(database, fmt::format("PRAGMA user_version = {}", store.saveCount).c_str());
}

}  // namespace

void Preferences::Open(const std::filesystem::path& folder) {
    Close();
    store.folder = folder;
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    std::array<Copy, 2>& copies = store.copies;
    copies[0].file = folder / "preferences.db";
    copies[1].file = folder / "preferences-copy.db";

    std::array<Contents, 2> contents;
    for (size_t i = 0; i < copies.size(); ++i) {
        contents[i] = ::Open(copies[i]) ? Read(copies[i].database.get()) : Contents();
        if (!contents[i].isSound && !IsDamaged(copies[i].database.get())) {
            Log::Error("{} can't be used ({}); nothing will be saved in this run", copies[i].file.string(),
                       sqlite3_errmsg(copies[i].database.get()));
            copies = {};
            return;
        }
    }
    const size_t best = !contents[0].isSound || (contents[1].isSound && contents[1].saveCount > contents[0].saveCount);
    const size_t other = 1 - best;
    if (!contents[best].isSound) {
        for (Copy& copy : copies) {
            copy.database.reset();
        }
        const std::filesystem::path aside = MoveAside(copies[0].file);
        MoveAside(copies[1].file);
        Log::Error("The player's saved values are broken; starting anew. What was there is kept in {}", aside.string());
        Open(folder);
        return;
    }
    // The end of a run may have come between the two, but no more than one save is missing then.
    const int missing = contents[best].saveCount - contents[other].saveCount;
    if (!contents[other].isSound || missing > 1) {
        Log::Warning("{} was damaged; {} takes its place", copies[other].file.string(), copies[best].file.string());
    }
    if (!contents[other].isSound || missing > 0) {
        Replace(copies[other], copies[best]);
    }
    // Flushed together with the next save: until then the first one is enough.
    Run(copies[1].database.get(), "PRAGMA synchronous = NORMAL");
    store.entries = std::move(contents[best].entries);
    store.saveCount = contents[best].saveCount;
}

void Preferences::Close() { store = {}; }

void Preferences::StopKeeping() {
    store.copies = {};
    store.folder.clear();
}

const std::filesystem::path& Preferences::Folder() { return store.folder; }

int32_t Preferences::GetInt(const std::string& key, int32_t fallback) { return Get(key, fallback); }
float Preferences::GetFloat(const std::string& key, float fallback) { return Get(key, fallback); }
std::string Preferences::GetText(const std::string& key, const std::string& fallback) { return Get(key, fallback); }

void Preferences::SetInt(const std::string& key, int32_t value) { Set(key, value); }

// A database has no place for what is not a number: it would read as damage in the next run.
void Preferences::SetFloat(const std::string& key, float value) {
    if (std::isnan(value)) {
        Log::Error("{} keeps its value: the new one is not a number", key);
        return;
    }
    Set(key, value);
}

void Preferences::SetText(const std::string& key, const std::string& value) { Set(key, value); }

bool Preferences::Has(const std::string& key) { return store.entries.contains(key); }

void Preferences::Delete(const std::string& key) {
    if (store.entries.erase(key) > 0) {
        store.changed.insert(key);
    }
}

void Preferences::DeleteAll() {
    store.entries.clear();
    store.changed.clear();
    store.isCleared = true;
}

bool Preferences::Save() {
    if (store.copies[0].database && (store.isCleared || !store.changed.empty())) {
        ++store.saveCount;
        for (const Copy& copy : store.copies) {
            sqlite3* const database = copy.database.get();
            if (!Run(database, "BEGIN IMMEDIATE") || !WriteChanges(database) || !Run(database, "COMMIT")) {
                Log::Error("The player's values could not be saved: {}", sqlite3_errmsg(database));
                Run(database, "ROLLBACK");
                return false;
            }
        }
    }
    store.changed.clear();
    store.isCleared = false;
    return true;
}
