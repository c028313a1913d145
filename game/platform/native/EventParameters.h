#pragma once

#include "NativeLibrary.h"

// What a service gets to know with an event, as the phone's library takes it: their number, the names, the values.
struct EventParameters {
    EventParameters() = default;
    EventParameters(std::initializer_list<std::pair<std::string, std::string>> parameters)
        : count(static_cast<int32_t>(parameters.size())) {
        std::vector<std::string> keys, texts;
        for (const auto& [key, text] : parameters) {
            keys.push_back(key);
            texts.push_back(text);
        }
        names = std::move(keys);
        values = std::move(texts);
    }

    int32_t count = 0;
    NativeValue names;  // none when there are no parameters at all
    NativeValue values;
};
