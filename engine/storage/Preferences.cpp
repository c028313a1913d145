/*
 * Keeps the player's values in memory and writes what changed to two databases that hold the same.
 * Open reads both, picks the better one and mends the other from it. Getters and setters then work
 * on the one store in memory, and each change notes its key for Save, which brings it to one copy
 * after the other. When nothing can be kept, both copies are closed and the values live in memory
 * alone.
 */
#include "Preferences.h"

#include <array>
#include <cmath>

#include "Log.h"
#include "PreferenceDatabase.h"

namespace {

struct Store {
    std::filesystem::path folder;
    // The same values twice: damage of one database is noticed, and mended from the other. Closed when nothing can be
    // kept.
    std::array<PreferenceDatabase, 2> copies;
    int saveCount = 0;
    PreferenceDatabase::Entries entries;
    PreferenceDatabase::Changes changes;  // since the last save
};

Store store;

template <class T>
T Get(const std::string& key, const T& fallback) {
    const auto known = store.entries.find(key);
    const T* const value = known == store.entries.end() ? nullptr : std::get_if<T>(&known->second);
    return value ? *value : fallback;
}

void Set(const std::string& key, PreferenceDatabase::Entry value) {
    // A new entry starts as the whole number 0, so without isNew a first Set to 0 would look like
    // no change and never be saved. The same number in another kind, 1 and then 1.0, does count as
    // a change.
    const auto [known, isNew] = store.entries.try_emplace(key);
    if (isNew || known->second != value) {
        known->second = std::move(value);
        store.changes.keys.insert(key);
    }
}

}  // namespace

void Preferences::Open(const std::filesystem::path& folder) {
    Close();
    if (folder.empty()) {
        Log::Error("There is no folder for what the player keeps; nothing will be saved in this run");
        return;
    }
    store.folder = folder;
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    std::array<PreferenceDatabase, 2>& copies = store.copies;
    std::array<PreferenceDatabase::Contents, 2> contents;
    for (size_t i = 0; i < copies.size(); ++i) {
        contents[i] = copies[i].Open(folder / (i == 0 ? "preferences.db" : "preferences-copy.db"));
    }
    // This is 1 when the first copy is broken, or when both are sound and the second has the
    // higher count. It is also 1 when both are broken, so isSound must still be checked below.
    const size_t best = !contents[0].isSound || (contents[1].isSound && contents[1].saveCount > contents[0].saveCount);
    const size_t other = 1 - best;
    for (size_t i = 0; i < copies.size(); ++i) {
        // Neither sound nor damaged: something outside of the file is to blame, so nothing is
        // moved or replaced. What a sound copy holds still serves this run.
        if (!contents[i].isSound && !copies[i].IsDamaged()) {
            Log::Error("{} can't be used ({}); nothing will be saved in this run", copies[i].File().string(),
                       copies[i].Error());
            copies = {};
            if (contents[best].isSound) {
                store.entries = std::move(contents[best].entries);
            }
            return;
        }
    }
    if (!contents[best].isSound) {
        const std::filesystem::path aside = copies[0].MoveAside();
        copies[1].MoveAside();
        // Open is called again below and must find the broken files gone, or it would call itself
        // without end.
        if (std::filesystem::exists(copies[0].File(), ignored) || std::filesystem::exists(copies[1].File(), ignored)) {
            Log::Error("The broken values in {} can't be moved; nothing will be saved in this run", folder.string());
            copies = {};
            return;
        }
        Log::Error("The player's saved values are broken; starting anew. What was there is kept in {}", aside.string());
        Open(folder);
        return;
    }
    // The end of a run may have come between the two, but no more than one save is missing then.
    const int missing = contents[best].saveCount - contents[other].saveCount;
    // Counts of 7 and 6 are evened out without a warning; 7 and 4 are reported as damage.
    if (!contents[other].isSound || missing > 1) {
        Log::Warning("{} was damaged; {} takes its place", copies[other].File().string(), copies[best].File().string());
    }
    if (!contents[other].isSound || missing > 0) {
        copies[other].ReplaceBy(copies[best]);
    }
    copies[1].FlushLater();  // together with the next save: until then the first one is enough
    store.entries = std::move(contents[best].entries);
    store.saveCount = contents[best].saveCount;
}

// Saves nothing: what changed since the last Save is dropped.
void Preferences::Close() { store = {}; }

// The values stay readable. With closed copies Save writes nothing and returns true, and the empty
// folder makes Secrets use memory.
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
        // Noted although the entry is gone: this is how a save learns of the deletion.
        store.changes.keys.insert(key);
    }
}

void Preferences::DeleteAll() {
    store.entries.clear();
    store.changes = {{}, true};
}

bool Preferences::Save() {
    if (store.copies[0].IsOpen() && (store.changes.isCleared || !store.changes.keys.empty())) {
        ++store.saveCount;
        for (PreferenceDatabase& copy : store.copies) {
            // After a failure the changes stay noted, so the next Save writes them again, under a
            // higher count. The second copy is not touched before the first has succeeded.
            if (!copy.Save(store.entries, store.changes, store.saveCount)) {
                return false;
            }
        }
    }
    store.changes = {};
    return true;
}
