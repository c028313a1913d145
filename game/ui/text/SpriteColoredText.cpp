/*
 * Parses coloured text in two passes and keeps it editable. Colorize first rewrites tags as marks,
 * then ReadCharacters takes the marks out and notes in `commands` at which character a new look
 * begins. The keys of that map are indices into the text without marks, so Insert and Remove have
 * to move them along with the characters. A command holds until the next one.
 */
#include "SpriteColoredText.h"

#include <algorithm>

#include <fmt/format.h>

#include "StringExtension.h"
#include "Utf8.h"

namespace {

// Loud, so that somebody sees the mistake.
const Color32 ERROR_COLOR(255, 0, 255);

std::string MarkOf(const Color32& color) { return fmt::format("^C{:02X}{:02X}{:02X}FF", color.r, color.g, color.b); }

// Nothing for a tag that isn't complete.
std::string ReadTag(const std::string& tag) {
    // sscanf returns 3 even if the closing bracket is missing. Only %n, which is reached after the
    // bracket, sets `end` and shows that the tag is complete.
    int end = 0;
    int red = 0, green = 0, blue = 0;
    if (std::sscanf(tag.c_str(), "color=rgb(%d;%d;%d)%n", &red, &green, &blue, &end) == 3 && end > 0) {
        return MarkOf(Color{red / 255.0f, green / 255.0f, blue / 255.0f});
    }
    unsigned parts[3];
    if (std::sscanf(tag.c_str(), "color=hex(%2x;%2x;%2x)%n", &parts[0], &parts[1], &parts[2], &end) == 3 && end > 0) {
        return MarkOf(Color32(uint8_t(parts[0]), uint8_t(parts[1]), uint8_t(parts[2])));
    }
    Color color;
    if (std::sscanf(tag.c_str(), "color=flt(%f;%f;%f)%n", &color.r, &color.g, &color.b, &end) == 3 && end > 0) {
        return MarkOf(color);
    }
    return "";
}

// Tags become marks; angle brackets go, also where they are no tags.
std::string Colorize(const std::string& source, const std::string& defaultMark) {
    if (source.find_first_of("<>") == std::string::npos) {
        return source;
    }
    std::string result = defaultMark;
    // `start` may equal the size, which gives an empty last part; after that it lies beyond the
    // size and the loop ends.
    for (size_t start = 0; start <= source.size();) {
        const size_t end = std::min(source.find_first_of("<>", start), source.size());
        const std::string part = source.substr(start, end - start);
        result += part.starts_with("color=") ? ReadTag(part) : part == "/color" ? defaultMark : part;
        start = end + 1;
    }
    return result;
}

// Red, green, blue and alpha with one or two digits each. None when they aren't all there.
std::optional<Color32> ReadColor(std::u32string_view digits, size_t digitsEach) {
    uint8_t parts[4];
    for (size_t i = 0; i < 4; ++i) {
        int value = 0;
        for (size_t j = 0; j < digitsEach; ++j) {
            const size_t at = i * digitsEach + j;
            const size_t digit = at < digits.size() ? std::u32string_view(U"0123456789ABCDEFabcdef").find(digits[at])
                                                    : std::u32string_view::npos;
            if (digit == std::u32string_view::npos) {
                return std::nullopt;
            }
            // Small letters follow the capitals in the list: "a" is found at 16 and counts as 10.
            value = value * 16 + static_cast<int>(digit < 16 ? digit : digit - 6);
        }
        // One digit stands for two equal ones: 8 becomes 8 * 17 = 136, which is 0x88, and F
        // becomes 255.
        parts[i] = static_cast<uint8_t>(digitsEach == 1 ? value * 17 : value);
    }
    return Color32(parts[0], parts[1], parts[2], parts[3]);
}

}  // namespace

SpriteColoredText::SpriteColoredText(const std::string& source, const Color& defaultColor) {
    ReadCharacters(CharactersOf(Colorize(source, MarkOf(defaultColor))));
}

void SpriteColoredText::ReadCharacters(std::u32string_view source) {
    // Carried from mark to mark, so a new colour keeps the pattern and a new pattern keeps the
    // colours.
    ColorCommand current;
    for (size_t i = 0; i < source.size(); ++i) {
        if (source[i] != U'^') {
            text += source[i];
            continue;
        }
        // A single ^ at the end counts as followed by a space. It matches no case below and is
        // dropped.
        const char32_t mark = i + 1 < source.size() ? source[i + 1] : U' ';
        const size_t digitsEach = mark == U'c' || mark == U'g' ? 1 : mark == U'C' || mark == U'G' ? 2 : 0;
        if (digitsEach > 0) {
            const size_t length = 4 * digitsEach;
            const bool hasTwo = mark == U'g' || mark == U'G';
            const std::u32string_view digits = source.substr(i + 2);
            const auto top = ReadColor(digits, digitsEach);
            // The text may end within the first colour. The limit keeps substr from throwing, and
            // ReadColor then finds too few digits.
            const auto bottom = hasTwo ? ReadColor(digits.substr(std::min(length, digits.size())), digitsEach) : top;
            current.topColor = top && bottom ? *top : ERROR_COLOR;
            current.bottomColor = top && bottom ? *bottom : ERROR_COLOR;
            // The index of the next character to be added. A second mark at the same place
            // replaces the first.
            commands[Length()] = current;
            // Skips the mark and its digits, the loop itself the ^: after ^cF00F at 0, i is 5 and
            // the next character is read at 6. Wrong digits are skipped as well.
            i += 1 + length * (hasTwo ? 2 : 1);
        } else if (mark == U'^') {
            text += mark;
            ++i;
        } else if (mark >= U'0' && mark <= U'9') {
            current.textureGradient = static_cast<int>(mark - U'0');
            commands[Length()] = current;
            ++i;
        }
    }
}

std::string SpriteColoredText::ToString() const { return Utf8Of(text); }

// A command at `index` moves behind the new characters, so these look like the character before
// them.
void SpriteColoredText::Insert(int index, std::u32string_view characters) {
    text.insert(static_cast<size_t>(index), characters);
    MoveCommandsBy(index, static_cast<int>(characters.size()));
}

void SpriteColoredText::Remove(int start, int count) {
    text.erase(static_cast<size_t>(start), static_cast<size_t>(count));
    // Commands of the removed part go first, so that the later ones can't collide with them: after
    // Remove(2, 3) the command at 5 stands at 2.
    commands.erase(commands.lower_bound(start), commands.lower_bound(start + count));
    MoveCommandsBy(start + count, -count);
}

void SpriteColoredText::MoveCommandsBy(int start, int offset) {
    // The keys of a map can't be changed in place, so it is built anew.
    std::map<int, ColorCommand> moved;
    for (const auto& [index, command] : commands) {
        moved[index >= start ? index + offset : index] = command;
    }
    commands = std::move(moved);
}

void SpriteColoredText::Replace(char32_t old, char32_t replacement) {
    std::replace(text.begin(), text.end(), old, replacement);
}

void SpriteColoredText::ApplyShortNumber() { text = CharactersOf(GetShortNumberForm(Utf8Of(text))); }

void SpriteColoredText::SetColor(int start, int count, const Color32& color) {
    const auto next = commands.upper_bound(start + count);
    // The look that holds right after the part, read before anything is erased. With red from 0,
    // SetColor(2, 3, blue) leaves red at 0, blue at 2 and red again at 5.
    const ColorCommand former = next == commands.begin() ? ColorCommand() : std::prev(next)->second;
    commands.erase(commands.lower_bound(start), commands.lower_bound(start + count));
    commands[start] = {color, color, former.textureGradient};
    commands[start + count] = former;
}

// The pointer leads into `commands`, which edits rebuild, so it is only good until the text
// changes.
const SpriteColoredText::ColorCommand* SpriteColoredText::CommandAt(int index) const {
    const auto found = commands.find(index);
    return found == commands.end() ? nullptr : &found->second;
}
