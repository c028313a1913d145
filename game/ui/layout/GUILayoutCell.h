#pragma once

#include "ILayoutCellHandler.h"
#include "SceneObject.h"

enum class GUILayoutCellType {
    FixedSize,         // designers' pixels, doubled on a retina screen
    Flexible,          // a weight: its part of what the others leave
    RelativeFixedSize  // a share of the whole
};

// A place in a layout. Its object moves there, and what stands in it is told how much room there is.
class GUILayoutCell : public Component {
public:
    void Describe(Fields& fields);

    GUILayoutCellType type = GUILayoutCellType::FixedSize;
    float sizeValue = 0;
    // Set once the size counts reference pixels, so that copies of a cell don't double it again.
    bool isSizeMultiplied = false;
    AnchorType cellContentAnchor = AnchorType::Center;
    std::vector<Ref<SceneObject>> layoutHandlerObjects;  // what stands in it; may change at any time

    float SizeValue() const { return sizeValue; }
    void SetSizeValue(float value);
    // In reference pixels.
    void SetFixedSizeValue(float value);

    // What the last layout gave it.
    const Rect& ReceivedRect() const { return receivedRect; }
    GUILayouterType ReceivedType() const { return receivedType; }

    void Reposition(GUILayouterType layouterType, const Rect& rect);
    // Makes the designers' size count, also for a cell that was never active.
    void InitSize();

protected:
    void Awake() override;

private:
    void MultiplyRetinaSize();

    Rect receivedRect;
    GUILayouterType receivedType = GUILayouterType::Horizontal;
};

// Room for a notch in the screen, which there is none of: only an inverse one keeps its size.
class GUIIPhoneXCell : public GUILayoutCell {
public:
    void Describe(Fields& fields);

    bool isInverse = false;

protected:
    void Awake() override;
};
