/*
 * Checks that merged meshes look exactly like the separate parts they are made of. Parts are built
 * under one scenery object, drawn apart, then merged by setting their batching type, and the two
 * pictures are compared pixel by pixel. Static parts also need a call to StaticBatch. Counting the
 * active renderers shows whether merging really took place, since equal pictures alone wouldn't
 * prove it. Other tests cover copies, hidden or destroyed parts, merged content read from files,
 * lightmaps, gradients and fitting meshes into cells. The batching switch is shared, so tests that
 * turn it on turn it off again.
 */
#include "../sprites/SpriteFixture.h"
#include "FBXMeshWithGradient.h"
#include "GUIMesh.h"
#include "MeshBatcher.h"
#include "SpriteCollectionsManager.h"
#include "SpriteMesh.h"
#include "TiledSprite.h"
#include "tmBatchingManager.h"
#include "tmSettings.h"

namespace {

// Builds scenery from squares of 20 by 20 units whose materials differ in colour, transparency and
// texture scale, so that a merged mesh that mixes up any of these gives a different picture.
class MergedMeshesTest : public SpriteFixture {
protected:
    MergedMeshesTest() {
        square.SetVertices({{-10, -10, 0}, {-10, 10, 0}, {10, 10, 0}, {10, -10, 0}});
        square.SetUV({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
        // The second set of coordinates equals the first, which gives a second texture something
        // to be mapped by.
        square.SetUV2(square.UV());
        square.SetTriangles({0, 1, 2, 0, 2, 3});
        glass.color = {1, 0.5f, 1, 0.5f};
        corner.textureScale = {0.5f, 0.5f};
        shaded.secondTextureScale = {0.5f, 1};
    }

    // Puts one part under the scenery, which has to exist already, and returns its renderer so
    // that the caller can choose a sprite or material. The scenery is also the root under which
    // the part is merged.
    template <class T>
    T* AddPart(tmBatchingType type, Vector3 place, float angle) {
        SceneObject* const object = SceneObject::Create("Part", &scenery->GetTransform());
        object->GetTransform().SetLocalPosition(place);
        object->GetTransform().SetLocalAngle(angle);
        T* const part = object->Add<T>();
        tmBatchObject* const batchObject = object->Add<tmBatchObject>();
        batchObject->root = &scenery->GetTransform();
        batchObject->SetBatchingType(type);
        // A SpriteMesh gets a copy of the square's data as its own mesh, which a test can change
        // without touching the others. The other renderers all point to the one square of the
        // fixture.
        if constexpr (std::is_same_v<T, SpriteMesh>) {
            part->SetMeshVertices(square.Vertices());
            part->SetMeshUV(square.UV());
            part->SetMeshTriangles(square.Triangles());
        } else {
            part->mesh = &square;
        }
        return part;
    }
    // Overlapping ones in several colours and materials, of which one has another texture. The last one lies behind the
    // others.
    void AddParts(tmBatchingType type) {
        // The materials share the texture of the flags, so sprites and plain meshes can end up in
        // one merged mesh. The shaded one also uses it as a second texture and has to stay in a
        // mesh of its own, which makes two.
        glass.texture = corner.texture = shaded.secondTexture = Flags()->MaterialOf(0)->texture;
        AddPart<SpriteMesh>(type, {-20, 0, 0}, 0)->SetSprite(Flags(), "flag");
        AddPart<MeshRenderer>(type, {-10, 5, 0}, 30)->SetSharedMaterial(&glass);
        AddPart<MeshRenderer>(type, {5, -5, 0}, 0)->SetSharedMaterial(&corner);
        AddPart<MeshRenderer>(type, {30, 20, 0}, 10)->SetSharedMaterial(&shaded);
        SpriteMesh* const behind = AddPart<SpriteMesh>(type, {0, 10, 5}, 45);
        behind->SetSprite(Flags(), "flag");
        behind->color = {0.5f, 1, 1, 1};
    }
    Image Picture() {
        world.Step(0.02f);
        world.Step(0.02f);
        return Screen::Capture();
    }
    // Counts parts and merged meshes alike, since both are renderers below the scenery. Five parts
    // drawn apart give 5, and merged into two meshes they give 2.
    int ShownCount() const {
        int count = 0;
        for (const MeshRenderer* part : scenery->GetAllInChildren<MeshRenderer>()) {
            count += part->IsActiveAndEnabled();
        }
        return count;
    }

    Mesh square;
    Material glass, corner, shaded;
    SceneObject* scenery = nullptr;
};

TEST_F(MergedMeshesTest, LookLikeTheirParts) {
    for (const tmBatchingType type : {tmBatchingType::Dynamic, tmBatchingType::Skinning, tmBatchingType::Static}) {
        scenery = SceneObject::Create("Scenery");
        // The parts start out unmerged to give the picture that each kind of merging must match.
        AddParts(tmBatchingType::None);
        const Image apart = Picture();
        EXPECT_EQ(ShownCount(), 5);
        tmSettings::Instance()->batching = true;
        for (tmBatchObject* part : scenery->GetAllInChildren<tmBatchObject>()) {
            part->SetBatchingType(type);
        }
        // The other types merge on their own in the coming frames. Static parts wait for this
        // call.
        if (type == tmBatchingType::Static) {
            tmBatchingManager::StaticBatch(*scenery);
        }
        EXPECT_EQ(Picture().pixels, apart.pixels) << EnumToText(type);
        EXPECT_EQ(ShownCount(), 2) << EnumToText(type);
        // Afterwards the five parts are shown again beside the two merged renderers, which makes
        // 7, but those must add nothing to the picture. Static parts stay merged, so the count
        // remains 2.
        tmBatchingManager::Unbatch(*scenery);
        EXPECT_EQ(Picture().pixels, apart.pixels) << EnumToText(type);
        EXPECT_EQ(ShownCount(), type == tmBatchingType::Static ? 2 : 7) << EnumToText(type);
        tmSettings::Instance()->batching = false;
        DestroyNow(scenery);
    }
}

TEST_F(MergedMeshesTest, FollowWhatHappensToTheirParts) {
    tmSettings::Instance()->batching = true;
    scenery = SceneObject::Create("Scenery");
    AddParts(tmBatchingType::Skinning);
    // The parts have to be merged before they change, so that the changes reach a mesh that
    // already exists.
    Picture();
    // Shrinks the first sprite to half its width and height.
    scenery->GetInChildren<SpriteMesh>()->SetMeshVertices({{-5, -5, 0}, {-5, 5, 0}, {5, 5, 0}, {5, -5, 0}});
    Picture();
    for (tmBatchObject* part : scenery->GetAllInChildren<tmBatchObject>()) {
        part->GetTransform().SetLocalAngle(20);
        const Vector3 place = part->GetTransform().LocalPosition();
        // Turning the sign of z brings the last part from 5 behind the others to 5 in front, so
        // the merged mesh has to change its drawing order as well as its corners.
        part->GetTransform().SetLocalPosition({place.x + 5, place.y - 10, -place.z});
    }
    const Image merged = Picture();
    EXPECT_EQ(ShownCount(), 2);
    for (tmBatchObject* part : scenery->GetAllInChildren<tmBatchObject>()) {
        // Leaving the merged mesh shows the parts themselves. Their picture is the measure for the
        // merged one taken before.
        part->SetBatchingType(tmBatchingType::None);
    }
    EXPECT_EQ(Picture().pixels, merged.pixels);
    EXPECT_EQ(ShownCount(), 7);
    tmSettings::Instance()->batching = false;
}

TEST_F(MergedMeshesTest, CanBeCopied) {
    tmSettings::Instance()->batching = true;
    for (const tmBatchingType type : {tmBatchingType::Dynamic, tmBatchingType::Skinning}) {
        scenery = SceneObject::Create("Scenery");
        AddPart<MeshRenderer>(type, {0, 0, 0}, 0)->SetSharedMaterial(&glass);
        const Image original = Picture();
        SceneObject* const copy = Clone(scenery);
        // The original goes before the picture is taken, so the copy can't live on a merged mesh
        // that belongs to it.
        DestroyNow(scenery);
        EXPECT_EQ(Picture().pixels, original.pixels) << EnumToText(type);
        // ShownCount looks below scenery, which still points to the destroyed original. Only the
        // merged mesh counts in the copy, as its part is hidden.
        scenery = copy;
        EXPECT_EQ(ShownCount(), 1) << EnumToText(type);
        DestroyNow(copy);
    }
    tmSettings::Instance()->batching = false;
}

TEST_F(MergedMeshesTest, StayWholeInACopyWhenTheyWereMergedForGood) {
    scenery = SceneObject::Create("Scenery");
    AddParts(tmBatchingType::None);
    const Image original = Picture();
    for (tmBatchObject* part : scenery->GetAllInChildren<tmBatchObject>()) {
        part->SetBatchingType(tmBatchingType::Static);
    }
    tmBatchingManager::StaticBatch(*scenery);
    world.Step(0.02f);
    Clone(scenery);
    DestroyNow(scenery);
    // With the original gone and the sprite collections unloaded, the copy must still hold
    // everything it draws with.
    world.System<SpriteCollectionsManager>().UnloadGeneralSpriteCollections(0);
    EXPECT_EQ(Picture().pixels, original.pixels);
}

TEST_F(MergedMeshesTest, LoseWhatIsGone) {
    tmSettings::Instance()->batching = true;
    for (const bool isDestroyed : {true, false}) {
        scenery = SceneObject::Create("Scenery");
        MeshRenderer* const part = AddPart<MeshRenderer>(tmBatchingType::Dynamic, {0, 0, 0}, 0);
        part->SetSharedMaterial(&glass);
        // The part has to be seen first, or its absence later would prove nothing. Black is the
        // empty background.
        EXPECT_NE(Seen(-5, 5), "#000000");
        if (isDestroyed) {
            DestroyNow(&part->Owner());
        } else {
            // The part is switched off while its parent is already inactive, so its effective
            // state doesn't change at that moment. The merged mesh must still leave it out when
            // the scenery returns.
            scenery->SetActive(false);
            part->Owner().SetActive(false);
            scenery->SetActive(true);
        }
        EXPECT_EQ(Seen(-5, 5), "#000000") << isDestroyed;
        DestroyNow(scenery);
    }
    tmSettings::Instance()->batching = false;
}

TEST_F(MergedMeshesTest, LeaveOutWhatIsHidden) {
    for (const tmBatchingType type : {tmBatchingType::Dynamic, tmBatchingType::Skinning, tmBatchingType::Static}) {
        tmSettings::Instance()->batching = true;
        scenery = SceneObject::Create("Scenery");
        MeshRenderer* const part = AddPart<MeshRenderer>(type, {0, 0, 0}, 0);
        part->SetSharedMaterial(&glass);
        // The renderer is disabled before the first merging, although its object stays active.
        // Merging must not make it visible.
        part->SetEnabled(false);
        tmBatchingManager::StaticBatch(*scenery);
        EXPECT_EQ(Seen(-5, 5), "#000000") << EnumToText(type);
        DestroyNow(scenery);
    }
    tmSettings::Instance()->batching = false;
}

TEST_F(MergedMeshesTest, LeaveAloneWhatHasNoMesh) {
    LogCapture log;
    scenery = SceneObject::Create("Scenery");
    // This part has neither a mesh nor a material. In the message, True marks what is missing.
    AddPart<MeshRenderer>(tmBatchingType::Static, {0, 0, 0}, 0)->mesh = nullptr;
    Sprite* const sprite = AddPart<Sprite>(tmBatchingType::Static, {0, 0, 0}, 0);
    // AddPart gave the sprite the square, which is taken away again. The sprite can't be merged
    // but draws itself as before, so both renderers stay in the count.
    sprite->mesh = nullptr;
    sprite->SetSprite(Flags(), "flag");
    tmBatchingManager::StaticBatch(*scenery);
    EXPECT_TRUE(log.Mentions("invalid batch object : Part  reason: instance:False, mesh:True, material:True"));
    EXPECT_EQ(Seen(-5, 5), "red");
    EXPECT_EQ(ShownCount(), 2);
}

TEST_F(MergedMeshesTest, HoldPiecesThatContentLists) {
    // The same three pieces are described twice: as children with components of their own, and as
    // entries in the list of one MeshBatcher. An entry with dimensions corresponds to the
    // TiledSprite.
    Write("atlases/square.json", R"({"vertices": [[-10, -10, 0], [-10, 10, 0], [10, 10, 0], [10, -10, 0]],
        "triangles": [[0, 1, 2, 0, 2, 3]]})");
    Write("atlases/glass.json", R"({"color": "#00FF0080"})");
    Write("Pieces.json", R"({"children": [
        {"position": [-20, 10, 0], "rotation": 30, "Sprite": {"collection": "flags", "sprite": "flag"}},
        {"position": [-10, 0, 0], "MeshRenderer": {"mesh": "atlases/square", "materials": ["atlases/glass"]}},
        {"position": [0, -20, 0], "TiledSprite": {
            "collection": "flags", "sprite": "flag", "size": [50, 30], "anchor": "UpperLeft", "color": "#FF8080"}}]})");
    Write("Merged.json", R"({"MeshBatcher": {"batchedSprites": [
        {"position": [-20, 10, 0], "rotation": [0, 0, 30], "spriteCollection": "flags", "sprite": "flag"},
        {"position": [-10, 0, 0], "fbxMesh": "atlases/square", "fbxMaterial": "atlases/glass"},
        {"position": [0, -20, 0], "spriteCollection": "flags", "sprite": "flag", "dimensions": [50, 30],
         "anchor": "UpperLeft", "color": "#FF8080"}]}})");
    SceneObject* const pieces = Clone(Resources::Load<SceneObject>("Pieces"));
    const Image apart = Picture();
    // The separate pieces have to go before the merged ones come, or the second picture would show
    // both.
    DestroyNow(pieces);
    Clone(Resources::Load<SceneObject>("Merged"));
    EXPECT_EQ(Picture().pixels, apart.pixels);
    // Two empty pictures would be equal too, so one point of the first flag is checked as well.
    EXPECT_EQ(Seen(-30, 10), "red");
}

TEST_F(MergedMeshesTest, TakeLightFromAPartOfAnotherCollection) {
    Write("atlases/lights.json", R"({"pages": [{"texture": "atlases/flags", "size": [20, 20]}], "sprites": [
        {"name": "yellow", "page": 0, "pixels": [10, 10, 10, 10], "size": [10, 10], "center": [0, 0]}]})");
    auto* const lights = Resources::Load<SpriteCollectionData>("atlases/lights");
    scenery = SceneObject::Create("Scenery");
    SpriteMesh* const lit = AddPart<SpriteMesh>(tmBatchingType::None, {0, 0, 0}, 0);
    // The lightmap is read through the second set of coordinates, so the mesh needs one before a
    // lightmap is set.
    lit->CachedMesh().SetUV2(square.UV());
    lit->SetSprite(Flags(), "flag");
    const auto corners = [this] { return Seen(-5, 5) + Seen(5, 5) + Seen(-5, -5) + Seen(5, -5); };
    EXPECT_EQ(corners(), "redgreenblueyellow");
    lit->SetLightmap(lights, "yellow");
    // The light is multiplied with the flag. Yellow has no blue, so the blue corner turns black
    // while red, green and yellow stay as they are.
    EXPECT_EQ(corners(), "redgreen#000000yellow");
    // The part holds on to the collection its light comes from until the lightmap is removed.
    EXPECT_EQ(lights->RetainCount(), 1);
    lit->SetLightmap(nullptr, "");
    EXPECT_EQ(corners(), "redgreenblueyellow");
    EXPECT_EQ(lights->RetainCount(), 0);
}

TEST_F(MergedMeshesTest, ShowAGradientOfTheirOwnAllOverACell) {
    FBXMeshWithGradient* const shape = SceneObject::Create("Shape")->Add<FBXMeshWithGradient>();
    shape->mesh = &square;
    shape->gradientTexture = Resources::Load<Texture>("atlases/flags");
    shape->gradientColor = {1, 0, 1};
    shape->Build();
    shape->RepositionForCell({GUILayouterType::Horizontal, AnchorType::Center, {-20, -40, 40, 80}});
    // The square is stretched to fill the cell of 40 by 80, so points close to its corners are hit
    // and (22, 0) lies just outside. The gradient colour has no green: the green corner turns
    // black and the yellow one red.
    EXPECT_EQ(Seen(-18, 38) + Seen(18, 38) + Seen(-18, -38) + Seen(18, -38) + Seen(22, 0), "red#000000bluered#000000");
}

TEST(GUIMesh, FitsIntoACell) {
    World world;
    Mesh shape;
    // The cell is 200 by 100. A shape of 50 by 50 could grow 4 times in width and 2 times in
    // height, and a uniform scale takes the smaller. A height of 0 can't be fitted: its scale
    // stays 1, or follows the width if uniform.
    for (const auto& [size, isUniform, anchor, scale, place] : {
             std::tuple{Vector2(50, 50), true, AnchorType::Center, Vector3(2, 2, 2), Vector3(0, 0, 7)},
             {Vector2(50, 50), false, AnchorType::Top, Vector3(4, 2, 1), Vector3(3, 50, 7)},
             {Vector2(50, 0), false, AnchorType::Left, Vector3(4, 1, 1), Vector3(-100, 5, 7)},
             {Vector2(50, 0), true, AnchorType::Right, Vector3(4, 4, 4), Vector3(100, 5, 7)},
         }) {
        shape.SetVertices({{0, 0, 0}, WithZ(size)});
        SceneObject* const object = SceneObject::Create("Shape");
        object->GetTransform().SetLocalPosition({3, 5, 7});
        object->Add<MeshRenderer>()->mesh = &shape;
        GUIMesh* const fitted = object->Add<GUIMesh>();
        fitted->isUniformScale = isUniform;
        fitted->RepositionForCell({GUILayouterType::Horizontal, anchor, {-100, -50, 200, 100}});
        EXPECT_EQ(object->GetTransform().LocalScale(), scale);
        // The anchor moves the object only along the axes it names. Top sets y to the upper edge,
        // 50, and keeps x at 3. Left and Right keep y at 5, Center sets both, and z stays 7.
        EXPECT_EQ(object->GetTransform().LocalPosition(), place);
    }
}

}  // namespace
