#pragma once

#include "SpriteColoredText.h"
#include "SpriteTextMesh.h"

// A text as it is shown: in the player's language, with its numbers in groups, and made to fit its box.
struct FormattedText {
    // The text has a font.
    explicit FormattedText(const SpriteTextMeshData& data);

    SpriteColoredText text;
    float lineBreakScale = 1;
    Bounds bounds;  // relative to the object
};
