#pragma once

#include <span>

#include "Fields.h"

enum class AndroidManifestParent { Manifest = 0, Application = 1, MainActivity = 2 };

// An entry that a service needs in the manifest of the phone's package.
struct AndroidManifestElement {
    void Describe(Fields& fields) { FIELDS(parent, contentFormat, content); }

    AndroidManifestParent parent = AndroidManifestParent::Manifest;
    std::string contentFormat;  // with the places {0}, {1} ...
    std::string content;

    // Fills the places of the format. Without any value the content stays.
    void SetValues(std::span<const std::string> values);

    static bool IsDigitsOnly(const std::string& text);  // the empty text is, too
};
