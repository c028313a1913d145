/*
 * Reads pairs of a name and a value from the command line into the settings, plays a series of
 * battles and prints the result. The exit code is 2 for words it can't read, 1 if errors were
 * logged and 0 otherwise.
 */
#include "EnumNames.h"
#include "MatchSeries.h"
#include "StringExtension.h"
#include "WeaponType.h"

namespace {

template <class T>
bool ReadNumber(std::string_view word, T& number) {
    // Leaves the number as it was if the word can't be read.
    const std::optional<T> read = NumberFromText<T>(word);
    number = read.value_or(number);
    return read.has_value();
}

bool Read(std::string_view name, std::string_view value, MatchSeries::Settings& settings) {
    if (name == "weapon") {
        // Unknown text becomes None and is refused, as is None itself.
        settings.weapon = EnumFromText<WeaponType>(value).value_or(WeaponType::None);
        return settings.weapon != WeaponType::None;
    }
    if (name == "mode") {
        settings.mode = EnumFromText<LevelType>(value).value_or(LevelType::None);
        return settings.mode != LevelType::None;
    }
    // An unknown name matches none of these and gives false, just like a bad number.
    return (name == "count" && ReadNumber(value, settings.count)) ||
           (name == "seed" && ReadNumber(value, settings.seed)) ||
           (name == "level" && ReadNumber(value, settings.level)) ||
           (name == "tournament" && ReadNumber(value, settings.tournament)) ||
           (name == "player" && ReadNumber(value, settings.playerHits));
}

}  // namespace

int main(int count, char** words) {
    MatchSeries::Settings settings;
    for (int i = 1; i < count; i += 2) {
        // A name without a value is caught first, because words[count] is a null pointer and can't
        // become a string_view.
        if (i + 1 == count || !Read(words[i], words[i + 1], settings)) {
            fmt::print(stderr,
                       "matches [mode VsAILevel] [tournament 1] [count 100] [seed 1] [player SHARE OF HITS] "
                       "[weapon TYPE] [level 1 TO 6]\n");
            return 2;
        }
    }
    MatchSeries series(settings);
    series.Play();
    series.Print();
    return series.ErrorCount() == 0 ? 0 : 1;
}
