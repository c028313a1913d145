#pragma once

#include <cstdint>
#include <string>

// "GameCoins" gives "game_coins".
std::string PascalToSnakeCase(const std::string& text);

// 3907 gives "1:05:07".
std::string GetTimeText(int64_t seconds);

// Shortens every number of more than three digits: 1234 gives "1.2k", 12345678 gives "12.3M".
std::string GetShortNumberForm(const std::string& text);
