#pragma once

#include "GUILayoutCell.h"
#include "GUILayouter.h"
#include "SpriteTextMesh.h"

// Makes room for a number beside its picture, as much as its digits need.
class PopupsNumbersFlexCell : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> textMesh;
    float charWidth = 21;
    Ref<GUILayoutCell> cell;
    Ref<GUILayouter> layouter;
    Ref<GUILayoutCell> pictureCell;
    Ref<GUILayouter> generalLayouter;  // of the number and the picture together
    Ref<GUILayoutCell> generalCell;

    void RefreshCellSize();
    void InitializeCellSize(GUILayouter* textLayouter, GUILayouter* outerLayouter, GUILayoutCell* textCell,
                            const GUILayoutCell* besideText, GUILayoutCell* outerCell, const std::string& text) const;

protected:
    void OnEnable() override { RefreshCellSize(); }
};
