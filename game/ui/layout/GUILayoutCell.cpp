/*
 * Brings a designer's size into reference pixels once, then takes the rectangle a GUILayouter
 * assigns, moves its object to the middle of it along the layout's axis, and hands the rectangle
 * to the handlers in the cell. InitSize is called by Awake and by the layouter, in whichever
 * order; isSizeMultiplied lets only the first call count.
 */
#include "GUILayoutCell.h"

#include "Retina.h"

COMPONENT(GUILayoutCell);
COMPONENT(GUIIPhoneXCell);

void GUILayoutCell::Describe(Fields& fields) {
    FIELDS(type, sizeValue, isSizeMultiplied, cellContentAnchor, layoutHandlerObjects);
}

void GUILayoutCell::Awake() {
    for (const Ref<SceneObject>& object : layoutHandlerObjects) {
        if (!object || !object->Get<ILayoutCellHandler>()) {
            Log::Warning("{}: \"{}\" can't stand in a cell", Owner().name, object ? object->name : "");
        }
    }
    InitSize();
}

void GUILayoutCell::InitSize() {
    if (!isSizeMultiplied) {
        MultiplyRetinaSize();
    }
}

// Weights and shares have no unit, so only a fixed size is multiplied. The flag is set for them
// too.
void GUILayoutCell::MultiplyRetinaSize() {
    if (type == GUILayoutCellType::FixedSize) {
        sizeValue *= Retina::Multiplier();
    }
    isSizeMultiplied = true;
}

// A new value is multiplied even when the flag is already set: with a multiplier of 2, a fixed 50
// becomes 100 at each call, never 200.
void GUILayoutCell::SetSizeValue(float value) {
    sizeValue = value;
    MultiplyRetinaSize();
}

void GUILayoutCell::SetFixedSizeValue(float value) {
    sizeValue = value;
    isSizeMultiplied = true;
}

void GUILayoutCell::Reposition(GUILayouterType layouterType, const Rect& rect) {
    receivedRect = rect;
    receivedType = layouterType;
    Vector3 position = GetTransform().LocalPosition();
    if (layouterType == GUILayouterType::Vertical) {
        position.y = rect.Center().y;
    } else {
        position.x = rect.Center().x;
    }
    GetTransform().SetLocalPosition(position);

    // The loop runs over a copy, since a handler may change the list while it is being told.
    for (const Ref<SceneObject>& object : std::vector(layoutHandlerObjects)) {
        if (object) {
            for (ILayoutCellHandler* const handler : object->GetAll<ILayoutCellHandler>()) {
                handler->RepositionForCell({layouterType, cellContentAnchor, rect});
            }
        }
    }
}

void GUIIPhoneXCell::Describe(Fields& fields) {
    GUILayoutCell::Describe(fields);
    FIELDS(isInverse);
}

void GUIIPhoneXCell::Awake() {
    // Without a size the cell takes no room, but it remains in the layout and is still
    // repositioned.
    if (!isInverse) {
        sizeValue = 0;
    }
    GUILayoutCell::Awake();
}
