#pragma once

#include <memory>
#include <vector>

#include "Component.h"
#include "Material.h"
#include "Mesh.h"

class Batch;

// Named layers of drawing, from the back to the front; within one, the sorting order counts, then the distance.
class SortingLayers {
public:
    // The whole order at once, from the back; it must have "Default".
    static void SetOrder(std::vector<std::string> names);
    // "Default" for an unknown name.
    static int Index(std::string_view name);
};

// Whatever a camera sees. Both sides of a shape are visible.
class Renderer : public Component {
public:
    static void Describe(Fields<Renderer>& fields);

    std::string sortingLayer = "Default";
    int sortingOrder = 0;
    Color color;  // multiplies all colours

    // One for each sub-mesh; the last one serves for the rest.
    Material* SharedMaterial(size_t subMesh = 0) const;
    void SetSharedMaterial(Material* material, size_t subMesh = 0);
    // A copy that only this renderer uses, made when it is first asked for.
    Material& OwnMaterial(size_t subMesh = 0);

    // In the world.
    virtual Bounds GetBounds() const = 0;
    // Writes its triangles, in the world.
    virtual void Draw(Batch& batch) = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    std::vector<Ref<Material>> materials;
    std::vector<std::unique_ptr<Material>> ownMaterials;
};

// Shows a mesh where its object stands.
class MeshRenderer : public Renderer {
public:
    static void Describe(Fields<MeshRenderer>& fields);

    Ref<Mesh> mesh;

    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;
};
