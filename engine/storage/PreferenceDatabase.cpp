/*
 * Stores keyed values in SQLite, each row with a checksum, and the number of the save in
 * user_version. Open connects and reads everything; the contents count as sound only if SQLite's
 * check passes, all stored sums match and the last row was reached. Save writes the changed keys
 * in one transaction. ReplaceBy fills the file from another database and MoveAside renames it;
 * both close the connection first.
 */
#include "PreferenceDatabase.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include "Log.h"

namespace {

using Entry = PreferenceDatabase::Entry;

// Each commit is one flushed write to the log beside the database. Since the folder belongs to one program at a time,
// the database needs no further file, for which a full disk has no room.
constexpr const char* SET_UP =
    "PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
    "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value, sum) WITHOUT ROWID";

struct EndStatement {
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Statement = std::unique_ptr<sqlite3_stmt, EndStatement>;

// A command that can't be prepared gives an empty statement. Stepping it returns an error, so
// callers notice it there.
Statement Prepare(sqlite3* database, const char* command) {
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(database, command, -1, &statement, nullptr);
    return Statement(statement);
}

std::string TextOf(const Statement& row, int column) {
    const auto* const text = reinterpret_cast<const char*>(sqlite3_column_text(row.get(), column));
    // The length is asked for after the text, when it is that of the converted text. Passing it
    // keeps zeros within the text.
    return {text, static_cast<size_t>(sqlite3_column_bytes(row.get(), column))};
}

Entry EntryOf(const Statement& row, int column) {
    // The value column is declared without a type, so SQLite returns what was bound: 3 comes back
    // whole, 3.0 as a float.
    switch (sqlite3_column_type(row.get(), column)) {
        case SQLITE_INTEGER:
            return sqlite3_column_int(row.get(), column);
        case SQLITE_FLOAT:
            return static_cast<float>(sqlite3_column_double(row.get(), column));
        default:
            return TextOf(row, column);
    }
}

void Bind(const Statement& statement, int place, const std::string& text) {
    // SQLite doesn't copy the text, so it must live until the statement has been stepped. In
    // Write, it belongs to the entries and changes of the caller.
    sqlite3_bind_text(statement.get(), place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

void Bind(const Statement& statement, int place, const Entry& entry) {
    if (const int32_t* const whole = std::get_if<int32_t>(&entry)) {
        sqlite3_bind_int(statement.get(), place, *whole);
    } else if (const float* const number = std::get_if<float>(&entry)) {
        sqlite3_bind_double(statement.get(), place, *number);
    } else {
        Bind(statement, place, std::get<std::string>(entry));
    }
}

// Changes with every bit of the key and of the value.
int64_t SumOf(const std::string& key, const Entry& entry) {
    // The sums are stored in players' files: another start, factor or order of bytes would make
    // their rows count as damaged.
    uint64_t sum = 0xCBF29CE484222325;
    const auto add = [&sum](const void* bytes, size_t size) {
        for (size_t i = 0; i < size; ++i) {
            sum = (sum ^ static_cast<const unsigned char*>(bytes)[i]) * 0x100000001B3;
        }
    };
    // Takes the closing zero along, so that key "ab" with text "c" differs from key "a" with text
    // "bc".
    add(key.c_str(), key.size() + 1);
    if (const std::string* const text = std::get_if<std::string>(&entry)) {
        add(text->data(), text->size());
    } else if (const int32_t* const whole = std::get_if<int32_t>(&entry)) {
        add(whole, sizeof(*whole));
    } else {
        add(&std::get<float>(entry), sizeof(float));
    }
    // SQLite's whole numbers are signed; the bits stay the same, and Read compares them in this
    // form.
    return static_cast<int64_t>(sum);
}

// The log beside a database must not be taken for that of its successor.
template <class Action>
void ForEachPart(const std::filesystem::path& file, Action action) {
    for (const char* part : {"-wal", "-shm", ""}) {
        action(part, file.string() + part);
    }
}

}  // namespace

// SQLite refuses to close while statements remain. Those prepared here are local to their methods,
// and gone by then.
void PreferenceDatabase::CloseDatabase::operator()(sqlite3* database) const { sqlite3_close(database); }

PreferenceDatabase::Contents PreferenceDatabase::Open(const std::filesystem::path& newFile) {
    file = newFile;
    return Connect() ? Read() : Contents();
}

bool PreferenceDatabase::Connect() {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    // Taken over before the result is looked at: even a failed opening usually leaves a
    // connection, which holds the error and has to be closed.
    database.reset(opened);
    sqlite3_busy_timeout(opened, 2000);
    return result == SQLITE_OK;
}

PreferenceDatabase::Contents PreferenceDatabase::Read() const {
    Contents contents;
    if (!Run(SET_UP)) {
        return contents;
    }
    Run("ALTER TABLE preferences ADD COLUMN sum");  // fails unless the game was older then
    const Statement check = Prepare(database.get(), "PRAGMA quick_check(1)");
    const Statement count = Prepare(database.get(), "PRAGMA user_version");
    // The check gives the single row "ok" when it finds nothing.
    if (sqlite3_step(check.get()) != SQLITE_ROW || TextOf(check, 0) != "ok" ||
        sqlite3_step(count.get()) != SQLITE_ROW) {
        return contents;
    }
    contents.saveCount = sqlite3_column_int(count.get(), 0);
    const Statement rows = Prepare(database.get(), "SELECT key, value, sum FROM preferences");
    int result = SQLITE_ERROR;
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
        const std::string key = TextOf(rows, 0);
        const Entry entry = EntryOf(rows, 1);
        // Rows from before the column existed have no sum and are taken as they are; they get one
        // when their key is next written.
        if (sqlite3_column_type(rows.get(), 2) != SQLITE_NULL &&
            sqlite3_column_int64(rows.get(), 2) != SumOf(key, entry)) {
            // Leaves without setting isSound; the entries hold just the rows read so far.
            return contents;
        }
        contents.entries.emplace(key, entry);
    }
    // The loop also ends at an error, and then rows may be missing.
    contents.isSound = result == SQLITE_DONE;
    return contents;
}

std::string PreferenceDatabase::Error() const { return sqlite3_errmsg(database.get()); }

bool PreferenceDatabase::IsDamaged() const {
    // Judges by the last call on this connection, so it has to be asked before another one.
    // Success counts as damage too: a failed check or a wrong sum leaves no error code. A full
    // disk or a locked file, on the other hand, says nothing against the contents.
    const int reason = sqlite3_errcode(database.get());
    return reason == SQLITE_OK || reason == SQLITE_ROW || reason == SQLITE_DONE || reason == SQLITE_CORRUPT ||
           reason == SQLITE_NOTADB || reason == SQLITE_ERROR;
}

bool PreferenceDatabase::Save(const Entries& entries, const Changes& changes, int saveCount) {
    // Takes the right to write at once, rather than at the first change. If any step fails, none
    // of the changes stay.
    if (Run("BEGIN IMMEDIATE") && Write(entries, changes, saveCount) && Run("COMMIT")) {
        return true;
    }
    // Before the rollback, which would replace the message.
    Log::Error("The player's values could not be saved: {}", Error());
    Run("ROLLBACK");
    return false;
}

bool PreferenceDatabase::Write(const Entries& entries, const Changes& changes, int saveCount) {
    // Clearing comes first, so that values set afterwards survive it.
    if (changes.isCleared && !Run("DELETE FROM preferences")) {
        return false;
    }
    const Statement write =
        Prepare(database.get(), "INSERT OR REPLACE INTO preferences (key, value, sum) VALUES (?, ?, ?)");
    const Statement remove = Prepare(database.get(), "DELETE FROM preferences WHERE key = ?");
    for (const std::string& key : changes.keys) {
        const auto known = entries.find(key);
        // A changed key that is no longer among the entries was removed.
        const Statement& statement = known == entries.end() ? remove : write;
        Bind(statement, 1, key);
        if (known != entries.end()) {
            Bind(statement, 2, known->second);
            sqlite3_bind_int64(statement.get(), 3, SumOf(key, known->second));
        }
        if (sqlite3_step(statement.get()) != SQLITE_DONE) {
            return false;
        }
        // A statement takes new values for the next key only after a reset.
        sqlite3_reset(statement.get());
    }
    return Run(fmt::format("PRAGMA user_version = {}", saveCount));
}

void PreferenceDatabase::ReplaceBy(const PreferenceDatabase& original) {
    Close();
    ForEachPart(file, [](const char*, const std::string& path) {
        std::error_code ignored;
        std::filesystem::remove(path, ignored);
    });
    if (!Connect()) {
        return;
    }
    if (sqlite3_backup* const backup = sqlite3_backup_init(database.get(), "main", original.database.get(), "main")) {
        // -1 copies all pages in one step.
        sqlite3_backup_step(backup, -1);
        sqlite3_backup_finish(backup);
    }
    // The locking mode and the flushing belong to the connection, not to the copied file, so the
    // new one needs them again.
    Run(SET_UP);
}

std::filesystem::path PreferenceDatabase::MoveAside() {
    Close();
    std::error_code ignored;
    std::filesystem::path aside = file;
    // Looks for the first free name: with "values.broken-1" there already, "values" becomes
    // "values.broken-2".
    for (int number = 1; std::filesystem::exists(aside, ignored); ++number) {
        aside = file.string() + ".broken-" + std::to_string(number);
    }
    ForEachPart(file, [&](const char* part, const std::string& path) {
        // The log gets the new name with its old ending, so that SQLite still finds it beside the
        // moved database.
        std::filesystem::rename(path, aside.string() + part, ignored);
    });
    return aside;
}

bool PreferenceDatabase::Run(const std::string& command) const {
    // Runs all commands in the text in turn, and stops at the first that fails.
    return sqlite3_exec(database.get(), command.c_str(), nullptr, nullptr, nullptr) == SQLITE_OK;
}
