#pragma once

#include <optional>

#include "GUIOrientationManager.h"
#include "ILayoutCellHandler.h"
#include "SceneObject.h"

class GUILayoutCell;

// Divides a rectangle among the cells on the objects below it, from the left or from the bottom up. A layouter can
// stand in a cell itself. Positions count from the edge where the cells begin, in the middle of the other direction.
class GUILayouter : public Component, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    GUILayouterType type = GUILayouterType::Horizontal;
    GUILayouterRotationType rotationType = GUILayouterRotationType::Both;  // active only while it fits
    // Takes the whole window, whose middle is its parent's place, and follows its changes.
    bool isRootLayouter = true;
    bool isInversed = false;  // from the right, or from the top down

    const std::optional<Rect>& OccupiedPixels() const { return occupiedPixels; }
    // Lays the cells out.
    void SetOccupiedPixels(const Rect& rect);

    // The window's rectangle for a layouter that has none.
    void Initialize();
    void UpdateLayout();
    // Forgets its rectangle and its cells.
    void ResetLayouter();
    void RepositionForCell(const LayoutCellInfo& info) override;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;

private:
    void GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType rotation);
    Routine InitializeAtEndOfFrame();
    void Place(AnchorType anchor, Vector2 size);

    std::vector<Ref<GUILayoutCell>> cells;
    std::optional<Rect> occupiedPixels;
    bool isDirty = false;
};
