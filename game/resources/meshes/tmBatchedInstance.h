#pragma once

#include "IBatchObject.h"
#include "Sprite.h"

// Made by the game, so content can't give one; copies of an object share it.
template <>
struct FieldType<std::shared_ptr<Mesh>> {
    static constexpr bool HAS_REFERENCES = false;
    static bool Read(const Value&, std::shared_ptr<Mesh>&, FieldReader& reader) {
        return reader.Error("is no setting");
    }
    static Value Write(const std::shared_ptr<Mesh>&) { return {}; }
};

// Shows the meshes of several objects as one, whose own renderers rest meanwhile.
class tmBatchedInstance : public MeshRenderer {
public:
    void Describe(Fields& fields);

    // Takes over the look of its first part.
    void Begin(const MeshRenderer& part, tmBatchingType type);
    bool CanAdd(const MeshRenderer& part, tmBatchingType type) const;
    void Add(MeshRenderer& part);
    void Remove(MeshRenderer* part);

    bool shouldMove = false;
    // Towards the viewer, when it should.
    void UpdatePosition(float delta);

    // Merges its parts anew, from the back to the front: now, or before the next frame is drawn.
    void Recombine();
    void SetModified() { RequestRebuild(); }
    // Destroys the objects that it was made of, and stays as it is.
    void KeepForGood();

protected:
    void OnEnable() override;
    void Rebuild() override;
    void OnDestroy() override;

    void SortParts();

    std::vector<Ref<MeshRenderer>> parts;

private:
    tmBatchingType batchingType = tmBatchingType::None;
    Ref<SpriteCollectionData> collection;  // stays loaded, though its sprites aren't shown themselves
    std::shared_ptr<Mesh> merged;
};

// Its parts may move.
class tmSkinnedBatchedInstance : public tmBatchedInstance {
public:
    Bounds GetBounds() const override;
    void Draw(Batch& batch) override;

protected:
    void Rebuild() override {}
};
