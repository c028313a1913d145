/*
 * Keeps enabled renderers listed in their world's DrawSystem and decides which material each
 * sub-mesh is drawn with. A slot's own copy goes before its shared material, so reading or setting
 * a shared one drops the copy. SharedMaterial makes that choice; MaterialToDraw and OwnMaterial
 * build on it.
 */
#include "Renderer.h"

#include "DrawSystem.h"
#include "SceneObject.h"

template <>
bool PlainFieldType<MaterialSlot>::Read(const Value& value, MaterialSlot& slot, FieldReader& reader) {
    slot.own = nullptr;
    return FieldType<Ref<Material>>::Read(value, slot.shared, reader);
}
template <>
Value PlainFieldType<MaterialSlot>::Write(const MaterialSlot& slot) {
    // An own copy isn't written, only the shared material under it.
    return FieldType<Ref<Material>>::Write(slot.shared);
}

void Renderer::Describe(Fields& fields) { FIELDS(sortingLayer, sortingOrder, color, isOpaque, materials); }

void Renderer::OnEnable() { Owner().GetWorld().System<DrawSystem>().Add(*this); }
void Renderer::OnDisable() { Owner().GetWorld().System<DrawSystem>().Remove(*this); }

void Renderer::PrefetchAll(const SceneObject& object) {
    for (Renderer* renderer : object.GetAllInChildren<Renderer>(true)) {
        renderer->Prefetch();
    }
}

Material* Renderer::SharedMaterial(size_t subMesh) const {
    if (materials.empty()) {
        return nullptr;
    }
    // With two slots, sub-mesh 5 uses slot min(5, 1) = 1.
    const MaterialSlot& slot = materials[std::min(subMesh, materials.size() - 1)];
    return slot.own ? slot.own.get() : slot.shared.Get();
}

void Renderer::SetSharedMaterial(Material* material, size_t subMesh) {
    materials.resize(std::max(materials.size(), subMesh + 1));
    materials[subMesh] = {material, nullptr};
}

Material& Renderer::OwnMaterial(size_t subMesh) {
    // Looked up before the resize: with one slot, sub-mesh 2 still copies slot 0, not the new
    // empty slot. The reference is to the material, not to the slot, so resizing doesn't break it.
    const Material& current = MaterialToDraw(subMesh);
    materials.resize(std::max(materials.size(), subMesh + 1));
    MaterialSlot& slot = materials[subMesh];
    // A copy of this renderer shares it until one of them asks here again.
    if (!slot.own || slot.own.use_count() > 1) {
        slot.own = std::make_shared<Material>(current);
    }
    return *slot.own;
}

const Material& Renderer::MaterialToDraw(size_t subMesh) const {
    static const Material PLAIN;
    const Material* const material = SharedMaterial(subMesh);
    return material ? *material : PLAIN;
}
