/*
 * Keeps typed values in Preferences, with booleans stored as integers and dates as the decimal
 * text of one packed number. Setters change the value first and then, unless told to wait, go
 * through Save. Save does nothing while a Together lives, so the shared togetherCount decides when
 * values reach storage.
 */
#include "CustomPrefs.h"

#include "Secrets.h"

namespace {

// Dates as one 64-bit number: ticks, and in the two highest bits whether they are local or of UTC.
// A local date is kept as its instant, so that it moves along with the player's time zone.
constexpr uint64_t TICKS_MASK = 0x3FFF'FFFF'FFFF'FFFF;
constexpr uint64_t UTC_FLAG = 0x4000'0000'0000'0000;
// This is the sign bit, so a packed local date is a negative number, also in the saved text.
constexpr uint64_t LOCAL_FLAG = 0x8000'0000'0000'0000;
constexpr int64_t TICKS_PER_DAY = 86400 * TimeSpan::TICKS_PER_SECOND;

int64_t Pack(const DateTime& date) {
    if (date.GetKind() == DateTime::Kind::Local) {
        // Near the earliest date the step to UTC can make the ticks negative; the mask then wraps
        // them to the top of the 62-bit range and keeps the flag bits free.
        return static_cast<int64_t>((static_cast<uint64_t>(date.ToUtc().Ticks()) & TICKS_MASK) | LOCAL_FLAG);
    }
    const uint64_t flag = date.GetKind() == DateTime::Kind::Utc ? UTC_FLAG : 0;
    return static_cast<int64_t>(static_cast<uint64_t>(date.Ticks()) | flag);
}

DateTime Unpack(int64_t packed) {
    const uint64_t bits = static_cast<uint64_t>(packed);
    int64_t ticks = static_cast<int64_t>(bits & TICKS_MASK);
    if (!(bits & LOCAL_FLAG)) {
        return {ticks, bits & UTC_FLAG ? DateTime::Kind::Utc : DateTime::Kind::Unspecified};
    }
    // Undoes that wrap: -1 was packed as 2^62 - 1, which lies within the last day of the range, so
    // 2^62 is taken off and -1 is back.
    if (ticks > static_cast<int64_t>(TICKS_MASK) + 1 - TICKS_PER_DAY) {
        ticks -= static_cast<int64_t>(TICKS_MASK) + 1;
    }
    return DateTime(ticks, DateTime::Kind::Utc).ToLocal();
}

void SaveIf(bool isWanted) {
    if (isWanted) {
        CustomPrefs::Save();
    }
}

}  // namespace

void CustomPrefs::SetBool(const std::string& key, bool value, bool saveImmediately) {
    SetInt(key, value ? 1 : 0, saveImmediately);
}

void CustomPrefs::SetInt(const std::string& key, int32_t value, bool saveImmediately) {
    Preferences::SetInt(key, value);
    SaveIf(saveImmediately);
}

void CustomPrefs::SetFloat(const std::string& key, float value, bool saveImmediately) {
    Preferences::SetFloat(key, value);
    SaveIf(saveImmediately);
}

void CustomPrefs::SetString(const std::string& key, const std::string& value, bool saveImmediately) {
    Preferences::SetText(key, value);
    SaveIf(saveImmediately);
}

void CustomPrefs::SetDateTime(const std::string& key, const DateTime& value, bool saveImmediately) {
    SetString(key, std::to_string(Pack(value)), saveImmediately);
}

// Only a stored 1 is true; another number reads as false, whatever the default.
bool CustomPrefs::GetBool(const std::string& key, bool defaultValue) { return GetInt(key, defaultValue ? 1 : 0) == 1; }

int32_t CustomPrefs::GetInt(const std::string& key, int32_t defaultValue) {
    return Preferences::GetInt(key, defaultValue);
}

float CustomPrefs::GetFloat(const std::string& key, float defaultValue) {
    return Preferences::GetFloat(key, defaultValue);
}

std::string CustomPrefs::GetString(const std::string& key, const std::string& defaultValue) {
    return Preferences::GetText(key, defaultValue);
}

DateTime CustomPrefs::GetDateTime(const std::string& key, const DateTime& defaultValue) {
    const std::optional<int64_t> packed = NumberFromText<int64_t>(GetString(key));
    // Text that is no number gives the default; a number is unpacked without further checks.
    return packed ? Unpack(*packed) : defaultValue;
}

bool CustomPrefs::HasKey(const std::string& key) { return Preferences::Has(key); }

void CustomPrefs::DeleteAll() {
    Preferences::DeleteAll();
    Secrets::DeleteAll();
    Save();
}

void CustomPrefs::Save() {
    // A call made while a Together lives isn't remembered; the last destructor saves in its place.
    if (togetherCount == 0) {
        Preferences::Save();
    }
}

CustomPrefs::Together::~Together() {
    // Counted down first, or Save would still find itself held back. When they are nested, only
    // the outermost one writes.
    --togetherCount;
    Save();
}
