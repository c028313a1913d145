#pragma once

#include <vector>

#include "Picture.h"

// Places rectangles on as few and as small pages as possible.
struct AtlasPages {
    static constexpr int MAX_SIZE = 4096;

    struct Place {
        int page = 0, x = 0, y = 0;
    };
    std::vector<Place> places;     // one for each rectangle, in their order
    std::vector<PixelArea> pages;  // their sizes

    // `padding` pixels stay free between neighbours, half of it along the edges.
    AtlasPages(const std::vector<PixelArea>& rectangles, int padding);
};
