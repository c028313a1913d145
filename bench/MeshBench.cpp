#include "Camera.h"
#include "Folders.h"
#include "GraphicsWindow.h"
#include "Measure.h"
#include "MeshBatcher.h"
#include "World.h"

namespace {

// A frame with what grows on a battlefield, some 70 tufts: each by itself, or all as one mesh.
double MillisecondsOfScenery(bool isMerged) {
    constexpr int COUNT = 70;
    Resources::SetFolder(BuiltContentFolder());
    GraphicsWindow window(32, 18);
    World world;
    SceneObject::Create("Camera")->Add<Camera>()->orthographicSize = 3000;
    SpriteCollectionData* const marks = Resources::Load<SpriteCollectionData>("atlases/marks");
    std::vector<BatchedMesh> pieces;
    for (int i = 0; i < COUNT; ++i) {
        BatchedMesh piece;
        piece.spriteCollection = marks;
        piece.sprite = fmt::format("tuft_canyon_{}", i % 4 + 1);
        piece.position = {i * 140 - 4900, 0, 0};
        pieces.push_back(piece);
    }
    if (isMerged) {
        MeshBatcher* const batcher = SceneObject::Create("Scenery")->Add<MeshBatcher>();
        batcher->batchedSprites = pieces;
        batcher->Build();
    } else {
        for (const BatchedMesh& piece : pieces) {
            Sprite* const sprite = SceneObject::Create(piece.sprite)->Add<Sprite>();
            sprite->SetSprite(marks, piece.sprite);
            sprite->SetPosition(piece.position);
        }
    }
    world.Run(0.1f);  // with the textures
    const double time = ShortestOf(1000, [&] { world.Step(0.02f); });
    EXPECT_EQ(GraphicsCard::Current()->CallCount(), 1);
    return time;
}

// So the game leaves the tufts apart: each crater would have to make the mesh anew.
TEST(MeshBench, ManySpritesAreAsFastAsOneMesh) {
    const double mesh = MillisecondsOfScenery(true);
    ExpectTime("times of one mesh", MillisecondsOfScenery(false) / mesh, 2);
}

}  // namespace
