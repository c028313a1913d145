/*
 * Measures a rectangle, shares its length among the cells and repositions them one after another.
 * A root layouter takes the window's rectangle in Initialize, a nested one gets its own through
 * RepositionForCell; both end in SetOccupiedPixels and UpdateLayout. An empty occupiedPixels means
 * that a layout is due. When the window or the device turns, ResetLayouter empties it and the new
 * layout follows at the end of the frame, or after the next enabling if the object is inactive
 * then.
 */
#include "GUILayouter.h"

#include "CustomDebug.h"
#include "GUILayoutCell.h"
#include "ScreenDimensions.h"

COMPONENT(GUILayouter);

void GUILayouter::Describe(Fields& fields) { FIELDS(type, rotationType, isRootLayouter, isInversed); }

void GUILayouter::Awake() {
    if (isRootLayouter) {
        ListenWhileAlive(GUIOrientationManager::OnDeviceOrientationChanged,
                         &GUILayouter::GUIOrientationManager_OnDeviceOrientationChanged);
    }
}

void GUILayouter::OnEnable() {
    if (isDirty) {
        isDirty = false;
        StartRoutine(InitializeAtEndOfFrame());
    }
}

void GUILayouter::Start() {
    if (isRootLayouter && rotationType != GUILayouterRotationType::Both) {
        Owner().SetActive(rotationType == GUIOrientationManager::CurrentRotationType());
    }
    Initialize();
}

// Activity is settled first, because only an active layouter starts the routine here. An inactive
// one sets isDirty, and OnEnable makes up for it.
void GUILayouter::GUIOrientationManager_OnDeviceOrientationChanged(GUILayouterRotationType rotation) {
    if (rotationType != GUILayouterRotationType::Both) {
        Owner().SetActive(rotationType == rotation);
    }
    ResetLayouter();
    if (IsActiveAndEnabled()) {
        StartRoutine(InitializeAtEndOfFrame());
    } else {
        isDirty = true;
    }
}

Routine GUILayouter::InitializeAtEndOfFrame() {
    co_await EndOfFrame();
    Initialize();
}

void GUILayouter::ResetLayouter() {
    occupiedPixels.reset();
    cells.clear();
}

void GUILayouter::Initialize() {
    // A rectangle already given by a cell stays, and several requests in one frame lead to a
    // single layout.
    if (occupiedPixels) {
        return;
    }
    const auto [shorter, longer] =
        std::minmax({static_cast<float>(ScreenDimensions::Width()), static_cast<float>(ScreenDimensions::Height())});
    const GUILayouterRotationType rotation =
        rotationType == GUILayouterRotationType::Both ? GUIOrientationManager::CurrentRotationType() : rotationType;
    // The sides follow the rotation that the layouter is for, not the window: a portrait one in a
    // window of 2208x1242 is laid out as 1242x2208.
    const Vector2 size =
        rotation == GUILayouterRotationType::Landscape ? Vector2(longer, shorter) : Vector2(shorter, longer);
    if (isRootLayouter) {
        // Cells count from 0 at the left or bottom edge, so the object has to stand there, half a
        // window from its parent. This holds for an inversed layouter too, which only starts
        // counting at the far end.
        Place(type == GUILayouterType::Horizontal ? AnchorType::Left : AnchorType::Bottom, size);
    }
    SetOccupiedPixels({0, 0, size.x, size.y});
}

void GUILayouter::RepositionForCell(const LayoutCellInfo& info) {
    SetOccupiedPixels(info.cellRect);
    Place(info.anchor, info.cellRect.Size());
}

void GUILayouter::Place(AnchorType anchor, Vector2 size) {
    GetTransform().SetLocalPosition(WithZ(DirectionOf(anchor) * size / 2.0f, GetTransform().LocalPosition().z));
}

void GUILayouter::SetOccupiedPixels(const Rect& rect) {
    occupiedPixels = rect;
    // Children are collected only while the list is empty, so a cell added later joins after
    // ResetLayouter. InitSize is called here because a cell that was never active has not run its
    // Awake.
    if (cells.empty()) {
        for (const Transform* const child : GetTransform().Children()) {
            for (GUILayoutCell* const cell : child->Owner().GetAll<GUILayoutCell>()) {
                cell->InitSize();
                cells.emplace_back(cell);
            }
        }
    }
    UpdateLayout();
}

static bool IsFlexible(const Ref<GUILayoutCell>& cell) { return cell->type == GUILayoutCellType::Flexible; }

// Two passes: the first finds what fixed and relative cells leave over, the second divides that by
// weight. With a length of 1000, a fixed 200, a relative 0.25 and weights 1 and 3, 550 is left;
// the cells get 200, 250, 137.5 and 412.5 and begin at 0, 200, 450 and 587.
void GUILayouter::UpdateLayout() {
    std::erase(cells, nullptr);
    const bool isHorizontal = type == GUILayouterType::Horizontal;
    const Vector2 size = occupiedPixels.value_or(Rect()).Size();
    const float length = std::trunc(isHorizontal ? size.x : size.y);

    float free = length;
    float weights = 0;
    for (const Ref<GUILayoutCell>& cell : cells) {
        if (IsFlexible(cell)) {
            weights += cell->sizeValue;
        } else {
            const float share = cell->type == GUILayoutCellType::RelativeFixedSize ? length : 1.0f;
            free -= std::trunc(cell->sizeValue * share);
        }
    }

    if (weights <= 0 && free >= 1 && std::ranges::any_of(cells, IsFlexible)) {
        CustomDebug::LogWarning("{}: Weights for flexible cells is 0!", Owner().name);
    }

    // The next cell begins a whole number of pixels further, however long this one is.
    float cursor = isInversed ? length : 0.0f;
    // Reposition runs the handlers in the cells, which could reach this layouter again and change
    // its list, so a copy is walked.
    for (const Ref<GUILayoutCell>& cell : std::vector(cells)) {
        float extent = cell->sizeValue;
        if (cell->type == GUILayoutCellType::RelativeFixedSize) {
            extent *= length;
        } else if (IsFlexible(cell)) {
            extent = weights > 0 ? extent * free / weights : 0.0f;
        }
        // A rectangle begins at its lower or left end in both directions, so an inversed cell is
        // measured back from the cursor.
        const float start = isInversed ? cursor - extent : cursor;
        cursor += std::trunc(isInversed ? -extent : extent);
        cell->Reposition(
            type, isHorizontal ? Rect{start, -size.y / 2, extent, size.y} : Rect{-size.x / 2, start, size.x, extent});
    }
}
