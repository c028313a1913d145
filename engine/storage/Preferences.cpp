#include "Preferences.h"

#include <sqlite3.h>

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

struct Store {
    std::filesystem::path folder;
    Database database;  // none when nothing can be kept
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

bool IsSound(sqlite3* database) {
    const Statement check = Prepare(database, "PRAGMA quick_check(1)");
    return sqlite3_step(check.get()) == SQLITE_ROW && TextOf(check, 0) == "ok";
}

bool ReadAll(sqlite3* database) {
    const Statement rows = Prepare(database, "SELECT key, value FROM preferences");
    int result = SQLITE_ERROR;
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
        Entry& entry = store.entries[TextOf(rows, 0)];
        switch (sqlite3_column_type(rows.get(), 1)) {
            case SQLITE_INTEGER:
                entry = sqlite3_column_int(rows.get(), 1);
                break;
            case SQLITE_FLOAT:
                entry = static_cast<float>(sqlite3_column_double(rows.get(), 1));
                break;
            default:
                entry = TextOf(rows, 1);
        }
    }
    return result == SQLITE_DONE;
}

// Each commit is one flushed write to the log beside the database.
constexpr const char* SET_UP =
    "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
    "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID";

enum class Opening { Done, Broken, Impossible };

Opening Load(const std::filesystem::path& file) {
    std::error_code error;
    if (std::filesystem::exists(file, error) && std::filesystem::file_size(file, error) == 0) {
        return Opening::Broken;
    }
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    store.database.reset(opened);
    if (result != SQLITE_OK) {
        return Opening::Impossible;
    }
    sqlite3_busy_timeout(opened, 2000);
    if (Run(opened, SET_UP) && IsSound(opened) && ReadAll(opened)) {
        return Opening::Done;
    }
    const int reason = sqlite3_errcode(opened);
    const bool isOutside = reason == SQLITE_CANTOPEN || reason == SQLITE_BUSY || reason == SQLITE_READONLY ||
                           reason == SQLITE_FULL || reason == SQLITE_IOERR || reason == SQLITE_PERM;
    return isOutside ? Opening::Impossible : Opening::Broken;
}

// The log beside a broken database must not be taken for that of its successor.
std::filesystem::path MoveAside(const std::filesystem::path& file) {
    std::error_code ignored;
    std::filesystem::path aside = file;
    for (int number = 1; std::filesystem::exists(aside, ignored); ++number) {
        aside = file.string() + ".broken-" + std::to_string(number);
    }
    for (const char* part : {"-wal", "-shm", ""}) {
        std::filesystem::rename(file.string() + part, aside.string() + part, ignored);
    }
    return aside;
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
    const Statement write = Prepare(database, "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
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
        if (sqlite3_step(statement.get()) != SQLITE_DONE) {
            return false;
        }
        sqlite3_reset(statement.get());
    }
    return true;
}

}  // namespace

void Preferences::Open(const std::filesystem::path& folder) {
    Close();
    store.folder = folder;
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    const std::filesystem::path file = folder / "preferences.db";
    Opening opening = Load(file);
    if (opening == Opening::Broken) {
        store.database.reset();
        store.entries.clear();
        Log::Error("The player's saved values are broken; starting anew. What was there is kept in {}",
                   MoveAside(file).string());
        opening = Load(file);
    }
    if (opening != Opening::Done) {
        Log::Error("{} can't be used ({}); nothing will be saved in this run", file.string(),
                   sqlite3_errmsg(store.database.get()));
        store.database.reset();
    }
}

void Preferences::Close() { store = {}; }

const std::filesystem::path& Preferences::Folder() { return store.folder; }

int32_t Preferences::GetInt(const std::string& key, int32_t fallback) { return Get(key, fallback); }
float Preferences::GetFloat(const std::string& key, float fallback) { return Get(key, fallback); }
std::string Preferences::GetText(const std::string& key, const std::string& fallback) { return Get(key, fallback); }

void Preferences::SetInt(const std::string& key, int32_t value) { Set(key, value); }
void Preferences::SetFloat(const std::string& key, float value) { Set(key, value); }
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
    sqlite3* const database = store.database.get();
    if (database && (store.isCleared || !store.changed.empty())) {
        if (!Run(database, "BEGIN IMMEDIATE") || !WriteChanges(database) || !Run(database, "COMMIT")) {
            Log::Error("The player's values could not be saved: {}", sqlite3_errmsg(database));
            Run(database, "ROLLBACK");
            return false;
        }
    }
    store.changed.clear();
    store.isCleared = false;
    return true;
}
