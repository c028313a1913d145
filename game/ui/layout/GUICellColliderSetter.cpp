/*
 * Sizes a touch area at each layout of its own cell, from that cell or from rePositionPlace. The
 * other cell's rectangle is the one from its last layout.
 */
#include "GUICellColliderSetter.h"

#include "ScreenDimensions.h"

COMPONENT(GUICellColliderSetter);

void GUICellColliderSetter::Describe(Fields& fields) { FIELDS(rePositionPlace, settedCollider, sizeMultiplier); }

void GUICellColliderSetter::RepositionForCell(const LayoutCellInfo& info) {
    TouchArea* const area = settedCollider ? settedCollider.Get() : Get<TouchArea>();
    if (!area) {
        return;
    }
    if (rePositionPlace) {
        // The distance between the two objects is in pixels of the window; GuiScale turns it into
        // reference pixels, which the cell's size is in as well.
        area->center = XY(rePositionPlace->Position() - Position()) * ScreenDimensions::GuiScale();
    }
    area->size = (rePositionPlace ? rePositionPlace->ReceivedRect() : info.cellRect).Size() * sizeMultiplier;
}
