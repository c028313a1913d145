#pragma once

#include <string>
#include <string_view>

// Texts by character, for those who place letters. Broken bytes become U+FFFD.
std::u32string CharactersOf(std::string_view utf8);
std::string Utf8Of(std::u32string_view characters);
