/*
 * Turns numbers, times and names into the forms in which they are shown or used as keys.
 */
#include "StringExtension.h"

#include <fmt/format.h>

static bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Each capital but a leading one gets its own underscore, so "HTTPCode" gives "h_t_t_p_code".
std::string PascalToSnakeCase(const std::string& text) {
    std::string result;
    for (const char c : text) {
        const bool isUpper = c >= 'A' && c <= 'Z';
        if (isUpper && !result.empty()) {
            result += '_';
        }
        result += isUpper ? static_cast<char>(c - 'A' + 'a') : c;
    }
    return result;
}

// Hours don't wrap into days: 90000 gives "25:00:00".
std::string GetTimeText(int64_t seconds) {
    return fmt::format("{}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

// What is left out is cut off, not rounded: nobody has more than is shown.
static std::string ShortNumber(const std::string& digits) {
    if (digits.size() <= 3) {
        return digits;
    }
    const bool isMillions = digits.size() >= 7;
    const size_t kept = digits.size() - (isMillions ? 6 : 3);
    std::string result = digits.substr(0, kept);
    // One decimal at most, and only after one or two digits: 12345 gives "12.3k", 123456 gives
    // "123k". A zero is dropped, so 1034 gives "1k".
    if (kept <= 2 && digits[kept] != '0') {
        result += std::string(".") + digits[kept];
    }
    return result + (isMillions ? "M" : "k");
}

// Copies everything but runs of digits unchanged and shortens each run by itself: "1500/20000"
// gives "1.5k/20k".
std::string GetShortNumberForm(const std::string& text) {
    std::string result;
    for (size_t i = 0; i < text.size();) {
        size_t end = i;
        while (end < text.size() && IsDigit(text[end])) {
            ++end;
        }
        result += end > i ? ShortNumber(text.substr(i, end - i)) : text.substr(i, 1);
        i = std::max(end, i + 1);
    }
    return result;
}
