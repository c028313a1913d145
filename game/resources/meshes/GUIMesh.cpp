#include "GUIMesh.h"

#include "SceneObject.h"

COMPONENT(GUIMesh);

Vector3 GUIMesh::CachedMeshDimensions(const Renderer& shown) {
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
    const Vector2 edge = info.cellRect.Size() / 2.0f;
    Vector3 place = GetTransform().LocalPosition();
    switch (info.anchor) {
        case AnchorType::Top:
            place.y = edge.y;
            break;
        case AnchorType::Bottom:
            place.y = -edge.y;
            break;
        case AnchorType::Left:
            place.x = -edge.x;
            break;
        case AnchorType::Right:
            place.x = edge.x;
            break;
        case AnchorType::Center:
            place = {0, 0, place.z};
            break;
    }
    GetTransform().SetLocalPosition(place);

    // A side without any length can't be stretched.
    const Vector3 dimensions = CachedMeshDimensions(*shown);
    const Vector3 before = GetTransform().LocalScale();
    const Vector2 unfitted = isUniformScale ? Vector2(std::numeric_limits<float>::infinity()) : XY(before);
    const Vector2 fitted(dimensions.x > 0 ? info.cellRect.width / dimensions.x : unfitted.x,
                         dimensions.y > 0 ? info.cellRect.height / dimensions.y : unfitted.y);
    if (!isUniformScale) {
        GetTransform().SetLocalScale(WithZ(fitted, before.z));
    } else if (const float smaller = std::min(fitted.x, fitted.y); std::isfinite(smaller)) {
        GetTransform().SetLocalScale(Vector3(smaller));
    }
}
