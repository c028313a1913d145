#include "PopupsNumbersFlexCell.h"

#include "Retina.h"

COMPONENT(PopupsNumbersFlexCell);

void PopupsNumbersFlexCell::Describe(Fields& fields) {
    FIELDS(textMesh, charWidth, cell, layouter, pictureCell, generalLayouter, generalCell);
}

void PopupsNumbersFlexCell::RefreshCellSize() {
    cell->SetSizeValue(charWidth * static_cast<float>(textMesh->text.size()));
    layouter->UpdateLayout();
    if (generalLayouter && generalCell) {
        generalCell->SetSizeValue(cell->SizeValue() + pictureCell->ReceivedRect().width * Retina::Multiplier());
        generalLayouter->UpdateLayout();
    }
}
