/*
 * Sizes a touch area from the cell's rectangle, each side by its own factor: a cell of 200x100
 * with factors 1 and 0.5 gives 200x50. The area's middle stays where it was.
 */
#include "ColliderResizer.h"

COMPONENT(ColliderResizer);

void ColliderResizer::Describe(Fields& fields) { FIELDS(xCoof, yCoof, settedCollider); }

void ColliderResizer::RepositionForCell(const LayoutCellInfo& info) {
    TouchArea* const area = settedCollider ? settedCollider.Get() : Get<TouchArea>();
    if (!area) {
        Log::Warning("{}: there is no touch area to fit into a cell", Owner().name);
        return;
    }
    area->size = info.cellRect.Size() * Vector2(xCoof, yCoof);
}
