#pragma once

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include <fmt/format.h>

// The names of an enumeration's values, read from the enumeration itself.

// The highest number that is looked at; specialise it for enumerations that go further.
template <class E>
constexpr int LAST_ENUMERATOR = 300;

struct EnumName {
    int value;
    std::string_view name;
};

std::vector<EnumName> ParseEnumNames(std::string_view compilerText, int first);

template <class E, E... VALUES>
constexpr std::string_view EnumText() {
    return __PRETTY_FUNCTION__;
}

// False where the enumeration is only declared: all of its values are written as casts there.
constexpr bool HasNames(std::string_view compilerText) {
    compilerText.remove_prefix(compilerText.find("VALUES"));
    for (size_t end = compilerText.find(", "); end < compilerText.size(); end = compilerText.find(", ", end + 1)) {
        if (compilerText[compilerText.find_last_of(":)", end)] == ':') {
            return true;
        }
    }
    return false;
}

// In the order of their numbers.
template <class E>
const std::vector<EnumName>& EnumNames() {
    constexpr int FIRST = -2;
    static const std::vector<EnumName> NAMES = []<int... I>(std::integer_sequence<int, I...>) {
        constexpr std::string_view TEXT = EnumText<E, static_cast<E>(I + FIRST)...>();
        static_assert(HasNames(TEXT), "names are only known where the enumeration's header is included");
        return ParseEnumNames(TEXT, FIRST);
    }
    (std::make_integer_sequence<int, LAST_ENUMERATOR<E> - FIRST + 1>());
    return NAMES;
}

// Empty for a number without a name.
template <class E>
std::string_view EnumToText(E value) {
    for (const EnumName& entry : EnumNames<E>()) {
        if (entry.value == static_cast<int>(value)) {
            return entry.name;
        }
    }
    return {};
}

template <class E>
std::optional<E> EnumFromText(std::string_view name) {
    for (const EnumName& entry : EnumNames<E>()) {
        if (entry.name == name) {
            return static_cast<E>(entry.value);
        }
    }
    return std::nullopt;
}
