#pragma once

#include <memory>
#include <vector>

#include "Component.h"
#include "Material.h"
#include "SortingLayer.h"

class Batch;

// One that renderers share, or a copy that only one of them uses.
struct MaterialSlot {
    Ref<Material> shared;
    std::shared_ptr<Material> own;
};
template <>
struct FieldType<MaterialSlot> : PlainFieldType<MaterialSlot> {};

// Whatever a camera sees. Both sides of a shape are visible. Renderers are drawn by sorting layer, sorting order, the
// render order of the first material, distance (smaller z is nearer) and age.
class Renderer : public Component {
public:
    void Describe(Fields& fields);

    SortingLayer sortingLayer;
    int sortingOrder = 0;
    Color color;            // multiplies all colours
    bool isOpaque = false;  // where it fills the window, what lies behind it isn't drawn

    // One for each sub-mesh; the last one serves for the rest.
    Material* SharedMaterial(size_t subMesh = 0) const;
    void SetSharedMaterial(Material* material, size_t subMesh = 0);
    // A copy that only this renderer uses, made when it is first asked for.
    Material& OwnMaterial(size_t subMesh = 0);

    // It may soon be seen: begins to read its textures, and keeps those that are read.
    virtual void Prefetch() {}
    // The same for all within an object, such as a template that will soon be cloned.
    static void PrefetchAll(const SceneObject& object);
    // In the world.
    virtual Bounds GetBounds() const = 0;
    // Writes its triangles, in the world.
    virtual void Draw(Batch& batch) = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;

    // The shared or own one; plain white without any.
    const Material& MaterialToDraw(size_t subMesh = 0) const;

private:
    friend class DrawSystem;

    std::vector<MaterialSlot> materials;
    size_t drawEntry = 0;
};
