/*
 * Colours a row by index: a count of 2 lights entries 0 and 1.
 */
#include "SpriteRow.h"

void LightFirst(int count, const std::vector<Ref<Sprite>>& row, const Color& lit, const Color& unlit) {
    for (size_t i = 0; i < row.size(); ++i) {
        // The index is cast to int so that a negative count lights none.
        row[i]->color = static_cast<int>(i) < count ? lit : unlit;
    }
}
