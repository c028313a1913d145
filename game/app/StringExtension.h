#pragma once

#include <charconv>
#include <cstdint>
#include <optional>
#include <string>

// None unless the whole text is one number of that type.
template <class T>
std::optional<T> NumberFromText(std::string_view text) {
    T number{};
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

// "GameCoins" gives "game_coins".
std::string PascalToSnakeCase(const std::string& text);

// 3907 gives "1:05:07".
std::string GetTimeText(int64_t seconds);

// Shortens every number of more than three digits: 1234 gives "1.2k", 12345678 gives "12.3M".
std::string GetShortNumberForm(const std::string& text);
