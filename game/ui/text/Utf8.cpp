/*
 * Turns UTF-8 into characters and back; a broken byte costs one replacement mark and one step, so
 * decoding gets to the end of any input.
 */
#include "Utf8.h"

std::u32string CharactersOf(std::string_view utf8) {
    std::u32string characters;
    for (size_t i = 0; i < utf8.size();) {
        // Past the end it gives 0, which is no following byte, so a text cut short counts as
        // broken.
        const auto byte = [&](size_t at) { return at < utf8.size() ? static_cast<unsigned char>(utf8[at]) : 0u; };
        const unsigned first = byte(i);
        const size_t length = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
        // Keeps the payload of the first byte. In hex, for C3 A9: C3 & 1F is 3, and 3 << 6 | 29
        // makes E9.
        char32_t character = length == 1 ? first : first & (0xFFu >> (length + 1));
        bool isRight = first < 0x80 || (first >= 0xC2 && first < 0xF5);
        for (size_t next = 1; next < length && isRight; ++next) {
            isRight = (byte(i + next) & 0xC0) == 0x80;
            character = character << 6 | (byte(i + next) & 0x3F);
        }
        characters += isRight ? character : U'\uFFFD';
        i += isRight ? length : 1;
    }
    return characters;
}

std::string Utf8Of(std::u32string_view characters) {
    std::string utf8;
    for (const char32_t c : characters) {
        const int following = c < 0x80 ? 0 : c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
        constexpr unsigned MARKS[] = {0, 0xC0, 0xE0, 0xF0};
        utf8 += static_cast<char>(MARKS[following] | c >> (6 * following));
        for (int next = following - 1; next >= 0; --next) {
            utf8 += static_cast<char>(0x80 | (c >> (6 * next) & 0x3F));
        }
    }
    return utf8;
}
