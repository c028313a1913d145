#pragma once

#include "ILayoutCellHandler.h"
#include "Renderer.h"

// Fits whatever a renderer shows into a layout's cell.
class GUIMesh : public Component, public ILayoutCellHandler {
public:
    void Describe(Fields& fields) { FIELDS(meshRenderer, isUniformScale); }

    Ref<Renderer> meshRenderer;  // that of its own object without one
    bool isUniformScale = true;  // keeps its proportions

    void RepositionForCell(const LayoutCellInfo& info) override;

private:
    // Without any scale. Measured until there is something to see, and never again.
    Vector3 CachedMeshDimensions(const Renderer& shown);

    Vector3 cachedMeshDimensions{0.0f};
};
