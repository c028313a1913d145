#pragma once

#include "SpriteUIScrollView.h"

// Cells side by side, in the middle of the window. They scroll when there are too many.
class CellRow : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIScrollView> scrollView;
    float cellWidth = 0;  // with the gap to the next one

    template <class T>
    T* Add(const Ref<T>& original) {
        T* const cell = Clone(original, scrollView->contentContainer);
        cells.emplace_back(&cell->Owner());
        Arrange();
        return cell;
    }
    // The others close the gap.
    void Remove(SceneObject& cell);
    void Clear();

private:
    // In so many seconds.
    void Arrange(float duration = 0);

    std::vector<Ref<SceneObject>> cells;
};
