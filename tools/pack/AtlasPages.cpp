/*
 * Packs rectangles page by page with stb_rect_pack. For each page, every power-of-two width from
 * 64 to MAX_SIZE is tried on a copy of what is left, and the smallest area that holds it all wins.
 * What doesn't fit goes on to the next page.
 */
#include "AtlasPages.h"

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

#include <algorithm>

namespace {

// The height that is used, in multiples of 4 as texture compression likes them.
int Arrange(std::vector<stbrp_rect>& rectangles, int width) {
    std::vector<stbrp_node> nodes(width);
    stbrp_context context;
    stbrp_init_target(&context, width, AtlasPages::MAX_SIZE, nodes.data(), width);
    stbrp_pack_rects(&context, rectangles.data(), static_cast<int>(rectangles.size()));
    int height = 0;
    for (const stbrp_rect& rectangle : rectangles) {
        if (rectangle.was_packed) {
            height = std::max(height, rectangle.y + rectangle.h);
        }
    }
    // A used height of 13 becomes 16, and 16 stays 16.
    return (height + 3) / 4 * 4;
}

}  // namespace

AtlasPages::AtlasPages(const std::vector<PixelArea>& rectangles, int padding) : places(rectangles.size()) {
    std::vector<stbrp_rect> left;
    for (size_t i = 0; i < rectangles.size(); ++i) {
        // The index travels along as the id, so that places keep the caller's order. No side
        // exceeds MAX_SIZE, so each page takes at least one rectangle and the loop ends.
        left.push_back({static_cast<int>(i), std::min(rectangles[i].width + padding, MAX_SIZE),
                        std::min(rectangles[i].height + padding, MAX_SIZE), 0, 0, 0});
    }
    while (!left.empty()) {
        std::vector<stbrp_rect> best;
        PixelArea page;
        for (int width = 64; width <= MAX_SIZE; width *= 2) {
            std::vector<stbrp_rect> attempt = left;
            const int height = Arrange(attempt, width);
            const bool isComplete = std::all_of(attempt.begin(), attempt.end(), [](auto& r) { return r.was_packed; });
            const bool isSmaller = best.empty() || int64_t(width) * height < int64_t(page.width) * page.height;
            // A page that holds only a part is worth it only at the full width.
            if ((isComplete && isSmaller) || (best.empty() && width == MAX_SIZE)) {
                best = attempt;
                page = {0, 0, width, height};
            }
        }
        left.clear();
        for (const stbrp_rect& rectangle : best) {
            if (rectangle.was_packed) {
                // With a padding of 4, a rectangle packed at x = 0 gets x = 2.
                places[rectangle.id] = {static_cast<int>(pages.size()), rectangle.x + padding / 2,
                                        rectangle.y + padding / 2};
            } else {
                left.push_back(rectangle);
            }
        }
        pages.push_back(page);
    }
}
