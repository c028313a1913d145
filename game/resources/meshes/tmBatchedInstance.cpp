/*
 * Stands in for the renderers of several parts, which are disabled while they belong to it. Begin
 * sets the look that CanAdd compares further parts with; Add and Remove change the list and
 * request a rebuild, in which Recombine sorts the parts and joins their meshes. KeepForGood ends
 * this by destroying the parts, while OnDestroy enables those that are left. The skinned kind
 * merges nothing and draws its parts one by one.
 */
#include "tmBatchedInstance.h"

#include "MeshJoiner.h"
#include "SceneObject.h"

void tmBatchedInstance::Describe(Fields& fields) {
    MeshRenderer::Describe(fields);
    FIELDS(batchingType, merged, collection, shouldMove);
}

void tmBatchedInstance::Begin(const MeshRenderer& part, tmBatchingType type) {
    batchingType = type;
    Owner().layer = part.Owner().layer;
    sortingLayer = part.sortingLayer;
    sortingOrder = part.sortingOrder;
    SetSharedMaterial(part.SharedMaterial());
    // These are written into the mesh, since they may differ from part to part.
    Material& look = OwnMaterial();
    // MeshJoiner has already applied these to each vertex. Left in place they would count twice: a
    // texture scale of 0.5 would take a coordinate of 1 to 0.25.
    look.color = Color();
    look.textureOffset = look.secondTextureOffset = Vector2(0.0f);
    look.textureScale = look.secondTextureScale = Vector2(1.0f);
}

bool tmBatchedInstance::CanAdd(const MeshRenderer& part, tmBatchingType type) const {
    // KeepForGood sets the type to None, so a finished batch takes no further static parts.
    return batchingType == type && Owner().layer == part.Owner().layer && sortingLayer == part.sortingLayer &&
           sortingOrder == part.sortingOrder && SharedMaterial()->LooksLike(*part.SharedMaterial());
}

void tmBatchedInstance::Add(MeshRenderer& part) {
    parts.emplace_back(&part);
    const Sprite* const sprite = dynamic_cast<Sprite*>(&part);
    if (sprite && sprite->Collection()) {
        collection = sprite->Collection();
        collection->AddRetainCount(this);
    }
    part.SetEnabled(false);
    SetModified();
}

void tmBatchedInstance::Remove(MeshRenderer* part) {
    // The renderer stays disabled here; tmBatchObject::Unbatch enables it.
    std::erase(parts, part);
    SetModified();
}

void tmBatchedInstance::UpdatePosition(float delta) {
    if (shouldMove) {
        SetPosition(Position() - Vector3(0, 0, delta));
    }
}

void tmBatchedInstance::SortParts() {
    std::erase(parts, nullptr);
    // As they would be drawn by themselves.
    std::sort(parts.begin(), parts.end(), [](const Ref<MeshRenderer>& a, const Ref<MeshRenderer>& b) {
        // Negated, so that a greater z comes first: 5 is drawn before 2. The id settles equal
        // depths, which std::sort could otherwise order differently each time.
        return std::pair(-a->GetBounds().center.z, a->InstanceId()) <
               std::pair(-b->GetBounds().center.z, b->InstanceId());
    });
}

void tmBatchedInstance::Rebuild() {
    if (batchingType != tmBatchingType::None) {  // else it is kept for good
        Recombine();
    }
}

void tmBatchedInstance::OnEnable() {
    MeshRenderer::OnEnable();
    if (collection) {
        collection->AddRetainCount(this);  // also for a copy
    }
    SetModified();  // its parts may have gone meanwhile
}

void tmBatchedInstance::Recombine() {
    SortParts();
    MeshJoiner joiner;
    joiner.BeginSubMesh();
    // Vertices are stored relative to this object: with the batch at x = 10, a part at x = 12
    // lands at 2.
    const Matrix4 toOwn = glm::inverse(GetTransform().World());
    for (const Ref<MeshRenderer>& part : parts) {
        if (part->mesh && part->SharedMaterial()) {
            joiner.Add(*part->mesh, toOwn * part->GetTransform().World(), part->color, *part->SharedMaterial());
        }
    }
    merged = std::make_shared<Mesh>();  // copies of this object may still show the former one
    joiner.WriteTo(*merged);
    mesh = merged.get();
}

void tmBatchedInstance::KeepForGood() {
    // Must come first: a part that leaves its batch calls Remove, which requests a rebuild, and
    // that would replace the mesh with an empty one. The loop needs parts without null entries, as
    // Recombine leaves them.
    batchingType = tmBatchingType::None;
    for (const Ref<MeshRenderer>& part : std::exchange(parts, {})) {
        Destroy(&part->Owner());
    }
}

void tmBatchedInstance::OnDestroy() {
    for (const Ref<MeshRenderer>& part : parts) {
        if (part) {
            part->SetEnabled(true);
        }
    }
    if (collection) {
        collection->RemoveRetainCount(this);
    }
}

Bounds tmSkinnedBatchedInstance::GetBounds() const {
    // The result only without parts; the first part replaces it, so the batch's own position
    // doesn't widen the box.
    Bounds all{Position(), Vector3(0.0f)};
    bool isFirst = true;
    for (const Ref<MeshRenderer>& part : parts) {
        if (part) {
            const Bounds bounds = part->GetBounds();
            all = std::exchange(isFirst, false)
                      ? bounds
                      : Bounds::FromMinMax(glm::min(all.Min(), bounds.Min()), glm::max(all.Max(), bounds.Max()));
        }
    }
    return all;
}

void tmSkinnedBatchedInstance::Draw(Batch& batch) {
    // Done for each drawing, as parts may have moved. It also drops the null entries that the loop
    // would trip over.
    SortParts();
    for (const Ref<MeshRenderer>& part : parts) {
        part->Draw(batch);
    }
}
