/*
 * Puts the gradient's picture and colour into the renderer's own material, and scales the object
 * so that its mesh fills a layout cell.
 */
#include "FBXMeshWithGradient.h"

#include "Transform.h"

COMPONENT(FBXMeshWithGradient);

void FBXMeshWithGradient::Describe(Fields& fields) {
    MeshRenderer::Describe(fields);
    FIELDS(gradientTexture, gradientColor);
}

void FBXMeshWithGradient::Build() {
    Material& material = OwnMaterial();
    material.secondTexture = gradientTexture;
    material.color = gradientColor;
}

void FBXMeshWithGradient::RepositionForCell(const LayoutCellInfo& info) {
    const Vector3 size = mesh ? mesh->GetBounds().Size() : Vector3(0.0f);
    // Without a mesh, or with one that lacks width or height, the scale stays as it was.
    if (size.x > 0 && size.y > 0) {
        GetTransform().SetLocalScale({info.cellRect.width / size.x, info.cellRect.height / size.y, 1});
    }
}
