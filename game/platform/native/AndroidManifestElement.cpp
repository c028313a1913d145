/*
 * Fills the format of a manifest entry with values, after rewriting those made of digits alone as
 * escapes.
 */
#include "AndroidManifestElement.h"

#include <algorithm>

#include <fmt/args.h>

#include "Log.h"

bool AndroidManifestElement::IsDigitsOnly(const std::string& text) {
    return std::ranges::all_of(text, [](char letter) { return letter >= '0' && letter <= '9'; });
}

// So that the manifest doesn't read digits as a number.
static std::string ConvertToUnicode(const std::string& digits) {
    std::string escaped;
    for (char digit : digits) {
        escaped += fmt::format("\\u{:04X}", digit);
    }
    return escaped;
}

void AndroidManifestElement::SetValues(std::span<const std::string> values) {
    if (values.empty()) {
        Log::Warning("Values is null");
        return;
    }
    fmt::dynamic_format_arg_store<fmt::format_context> arguments;
    for (const std::string& value : values) {
        arguments.push_back(IsDigitsOnly(value) ? ConvertToUnicode(value) : value);
    }
    try {
        // If this throws, as for {1} with a single value, the content keeps what it had before.
        content = fmt::vformat(contentFormat, arguments);
    } catch (const fmt::format_error& mistake) {
        Log::Error("The manifest entry \"{}\" can't be filled: {}", contentFormat, mistake.what());
    }
}
