/*
 * Keeps named secrets in one JSON file in the folder of the preferences, or in memory when there
 * is no folder. Each change reads them all, alters them and writes them back as a whole, so the
 * file is used only once Preferences::Open has set a folder.
 */
#include "Secrets.h"

#include "Files.h"
#include "Preferences.h"
#include "Value.h"

namespace {

// The secrets of a run that keeps nothing.
Value unkept;

std::filesystem::path File() { return Preferences::Folder() / "secrets.json"; }

// They are few and seldom asked for, so the file is read each time.
Value ReadAll() {
    // After StopKeeping the file is no longer read, so the secrets in it seem absent.
    if (Preferences::Folder().empty()) {
        return unkept;
    }
    std::string error;
    return ParseJson(ReadFile(File()).value_or("{}"), error);
}

bool WriteAll(const Value& secrets) {
    if (Preferences::Folder().empty()) {
        unkept = secrets;
        return true;
    }
    return WriteFileSafely(File(), WriteJson(secrets));
}

}  // namespace

std::string Secrets::Get(const std::string& name) { return ReadAll()[name].AsText(); }

bool Secrets::Set(const std::string& name, const std::string& secret) {
    Value secrets = ReadAll();
    secrets.Set(name, secret);
    return WriteAll(secrets);
}

void Secrets::Delete(const std::string& name) {
    Value secrets = ReadAll();
    // An unknown name causes no write.
    if (secrets.Has(name)) {
        secrets.Remove(name);
        WriteAll(secrets);
    }
}

void Secrets::DeleteAll() {
    Value::Members kept = ReadAll().AsMembers();
    std::erase_if(kept, [](const Value::Member& secret) { return secret.first.find('.') == std::string::npos; });
    WriteAll(std::move(kept));
}
