#pragma once

#include "SceneObject.h"

enum class Arrangement { Horizontal = 0, Vertical = 1 };

// Lines its children up in rows from above, or in columns from the left.
class Grid : public Component {
public:
    void Describe(Fields& fields) { FIELDS(arrangement, maxPerLine, cellWidth, cellHeight, sorted); }

    Arrangement arrangement = Arrangement::Horizontal;
    int maxPerLine = 0;  // 0 for a single line
    float cellWidth = 200;
    float cellHeight = 200;
    bool sorted = false;  // by name

    void Reposition();

protected:
    void Start() override { Reposition(); }
};
