#pragma once

#include "ILayoutCellHandler.h"
#include "MeshRenderer.h"

// A mesh with a picture of colours laid over its material, by the second texture coordinates. It fills a layout's cell.
class FBXMeshWithGradient : public MeshRenderer, public ILayoutCellHandler {
public:
    void Describe(Fields& fields);

    Ref<Texture> gradientTexture;
    Color gradientColor;

    // Once one of these, or the material, has changed.
    void Build();
    void RepositionForCell(const LayoutCellInfo& info) override;

protected:
    void Awake() override { Build(); }
};
