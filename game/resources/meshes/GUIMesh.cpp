/*
 * Moves and scales an object so that its renderer fits a layout cell, either stretching each side
 * or keeping the proportions.
 */
#include "GUIMesh.h"

#include "SceneObject.h"

COMPONENT(GUIMesh);

Vector3 GUIMesh::CachedMeshDimensions(const Renderer& shown) {
    // Zero stands for not yet measured. The scale is divided out, so that the fit doesn't build on
    // an earlier one: 4 wide at a scale of 2 gives 2.
    if (cachedMeshDimensions == Vector3(0.0f)) {
        const Vector3 scale = glm::abs(GetTransform().Scale());
        cachedMeshDimensions = shown.GetBounds().Size();
        for (int axis = 0; axis < 3; ++axis) {
            cachedMeshDimensions[axis] /= scale[axis] > 0 ? scale[axis] : 1;
        }
    }
    return cachedMeshDimensions;
}

void GUIMesh::RepositionForCell(const LayoutCellInfo& info) {
    const Renderer* const shown = meshRenderer ? meshRenderer.Get() : Get<Renderer>();
    if (!shown) {
        return;
    }
    GetTransform().SetLocalPosition(info.ToAnchor(GetTransform().LocalPosition()));

    // A side without any length can't be stretched.
    const Vector3 dimensions = CachedMeshDimensions(*shown);
    const Vector3 before = GetTransform().LocalScale();
    // Infinity lets std::min pass over a side without length; when both lack one, the scale stays.
    // A cell of 6 by 4 for a mesh of 2 by 1 gives 3 and 4, so 3.
    const Vector2 unfitted = isUniformScale ? Vector2(std::numeric_limits<float>::infinity()) : XY(before);
    const Vector2 fitted(dimensions.x > 0 ? info.cellRect.width / dimensions.x : unfitted.x,
                         dimensions.y > 0 ? info.cellRect.height / dimensions.y : unfitted.y);
    if (!isUniformScale) {
        GetTransform().SetLocalScale(WithZ(fitted, before.z));
    } else if (const float smaller = std::min(fitted.x, fitted.y); std::isfinite(smaller)) {
        GetTransform().SetLocalScale(Vector3(smaller));
    }
}
