#include "PopupsNumbersFlexCell.h"

#include "Retina.h"

COMPONENT(PopupsNumbersFlexCell);

void PopupsNumbersFlexCell::Describe(Fields<PopupsNumbersFlexCell>& fields) {
    fields.Add("textMesh", &PopupsNumbersFlexCell::textMesh);
    fields.Add("charWidth", &PopupsNumbersFlexCell::charWidth);
    fields.Add("cell", &PopupsNumbersFlexCell::cell);
    fields.Add("layouter", &PopupsNumbersFlexCell::layouter);
    fields.Add("pictureCell", &PopupsNumbersFlexCell::pictureCell);
    fields.Add("generalLayouter", &PopupsNumbersFlexCell::generalLayouter);
    fields.Add("generalCell", &PopupsNumbersFlexCell::generalCell);
}

void PopupsNumbersFlexCell::RefreshCellSize() {
    if (textMesh) {
        InitializeCellSize(layouter, generalLayouter, cell, pictureCell, generalCell, textMesh->text);
    }
}

void PopupsNumbersFlexCell::InitializeCellSize(GUILayouter* textLayouter, GUILayouter* outerLayouter,
                                               GUILayoutCell* textCell, const GUILayoutCell* besideText,
                                               GUILayoutCell* outerCell, const std::string& text) const {
    textCell->SetSizeValue(charWidth * static_cast<float>(text.size()));
    textLayouter->UpdateLayout();
    if (outerLayouter && outerCell) {
        outerCell->SetSizeValue(textCell->SizeValue() + besideText->ReceivedRect().width * Retina::Multiplier());
        outerLayouter->UpdateLayout();
    }
}
