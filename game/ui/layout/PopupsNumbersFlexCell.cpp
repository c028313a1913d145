/*
 * Sizes a number's cell by the length of its text and lays out its row, then does the same for the
 * cell around it, if there is one. It refreshes on enabling; after a later change of the text,
 * RefreshCellSize has to be called.
 */
#include "PopupsNumbersFlexCell.h"

#include "Retina.h"

COMPONENT(PopupsNumbersFlexCell);

void PopupsNumbersFlexCell::Describe(Fields& fields) {
    FIELDS(textMesh, charWidth, cell, layouter, pictureCell, generalLayouter, generalCell);
}

void PopupsNumbersFlexCell::RefreshCellSize() {
    if (textMesh) {
        InitializeCellSize(layouter, generalLayouter, cell, pictureCell, generalCell, textMesh->text);
    }
}

void PopupsNumbersFlexCell::InitializeCellSize(GUILayouter* textLayouter, GUILayouter* outerLayouter,
                                               GUILayoutCell* textCell, const GUILayoutCell* besideText,
                                               GUILayoutCell* outerCell, const std::string& text) const {
    // The length counts bytes, which is one for each digit: five digits at 21 ask for 105, before
    // the retina multiplier.
    textCell->SetSizeValue(charWidth * static_cast<float>(text.size()));
    textLayouter->UpdateLayout();
    if (outerLayouter && outerCell) {
        outerCell->SetSizeValue(textCell->SizeValue() + besideText->ReceivedRect().width * Retina::Multiplier());
        outerLayouter->UpdateLayout();
    }
}
