#include <benchmark/benchmark.h>

#include "Camera.h"
#include "Folders.h"
#include "GraphicsWindow.h"
#include "MeshBatcher.h"
#include "World.h"

namespace {

// What grows on a battlefield, some 70 tufts: each by itself, or all as one mesh. Both take one draw call and the same
// time, so the game leaves them apart: each crater would have to make the mesh anew.
void Scenery(benchmark::State& state, bool isMerged) {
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
    for (auto _ : state) {
        world.Step(0.02f);
    }
    state.counters["calls"] = GraphicsCard::Current()->CallCount();
}
BENCHMARK_CAPTURE(Scenery, OfManySprites, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Scenery, OfOneMesh, true)->Unit(benchmark::kMicrosecond);

}  // namespace
