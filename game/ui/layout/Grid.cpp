/*
 * Places the children by their index alone, after sorting them if asked. It runs at the start;
 * children that come or go later need another Reposition.
 */
#include "Grid.h"

COMPONENT(Grid);

void Grid::Reposition() {
    std::vector<Transform*> children = GetTransform().Children();
    if (sorted) {
        // Names compare as text, so "Item10" comes before "Item2". Equal names keep their order.
        std::stable_sort(children.begin(), children.end(),
                         [](Transform* a, Transform* b) { return a->Owner().name < b->Owner().name; });
    }
    const int count = static_cast<int>(children.size());
    const int perLine = maxPerLine > 0 ? maxPerLine : std::max(count, 1);
    for (int i = 0; i < count; ++i) {
        const int along = i % perLine, line = i / perLine;
        const int column = arrangement == Arrangement::Horizontal ? along : line;
        const int row = arrangement == Arrangement::Horizontal ? line : along;
        children[static_cast<size_t>(i)]->SetLocalPosition({cellWidth * column, -cellHeight * row, 0});
    }
}
