#include "../SpriteFixture.h"
#include "GUIMesh.h"
#include "MeshBatcher.h"
#include "SpriteMesh.h"
#include "TiledSprite.h"
#include "tmBatchingManager.h"
#include "tmSettings.h"

namespace {

class MergedMeshesTest : public SpriteFixture {
protected:
    MergedMeshesTest() {
        square.SetVertices({{-10, -10, 0}, {-10, 10, 0}, {10, 10, 0}, {10, -10, 0}});
        square.SetUV({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
        square.SetTriangles({0, 1, 2, 0, 2, 3});
        glass.color = {1, 0.5f, 1, 0.5f};
        corner.textureScale = {0.5f, 0.5f};
    }

    template <class T>
    T* AddPart(tmBatchingType type, Vector3 place, float angle) {
        SceneObject* const object = SceneObject::Create("Part", &scenery->GetTransform());
        object->GetTransform().SetLocalPosition(place);
        object->GetTransform().SetLocalAngle(angle);
        T* const part = object->Add<T>();
        part->mesh = &square;
        tmBatchObject* const batchObject = object->Add<tmBatchObject>();
        batchObject->root = &scenery->GetTransform();
        batchObject->SetBatchingType(type);
        return part;
    }
    // Overlapping ones in several colours and materials; the last one lies behind the others.
    void AddParts(tmBatchingType type) {
        glass.texture = corner.texture = Flags()->MaterialOf(0)->texture;
        AddPart<SpriteMesh>(type, {-20, 0, 0}, 0)->SetSprite(Flags(), "flag");
        AddPart<MeshRenderer>(type, {-10, 5, 0}, 30)->SetSharedMaterial(&glass);
        AddPart<MeshRenderer>(type, {5, -5, 0}, 0)->SetSharedMaterial(&corner);
        SpriteMesh* const behind = AddPart<SpriteMesh>(type, {0, 10, 5}, 45);
        behind->SetSprite(Flags(), "flag");
        behind->color = {0.5f, 1, 1, 1};
    }
    Image Picture() {
        world.Step(0.02f);
        world.Step(0.02f);
        return Screen::Capture();
    }
    int ShownCount() const {
        int count = 0;
        for (const MeshRenderer* part : scenery->GetAllInChildren<MeshRenderer>()) {
            count += part->IsActiveAndEnabled();
        }
        return count;
    }

    Mesh square;
    Material glass, corner;
    SceneObject* scenery = nullptr;
};

TEST_F(MergedMeshesTest, LookLikeTheirParts) {
    tmSettings::Instance()->batching = true;
    for (const tmBatchingType type : {tmBatchingType::Dynamic, tmBatchingType::Skinning, tmBatchingType::Static}) {
        scenery = SceneObject::Create("Scenery");
        AddParts(tmBatchingType::None);
        const Image apart = Picture();
        EXPECT_EQ(ShownCount(), 4);
        for (tmBatchObject* part : scenery->GetAllInChildren<tmBatchObject>()) {
            part->SetBatchingType(type);
        }
        if (type == tmBatchingType::Static) {
            tmBatchingManager::StaticBatch(*scenery);
        }
        EXPECT_EQ(Picture().pixels, apart.pixels) << EnumToText(type);
        EXPECT_EQ(ShownCount(), 1) << EnumToText(type);
        DestroyNow(scenery);
    }
    tmSettings::Instance()->batching = false;
}

}  // namespace
