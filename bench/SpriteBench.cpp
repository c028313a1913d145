#include <benchmark/benchmark.h>

#include "Camera.h"
#include "GraphicsWindow.h"
#include "SceneObject.h"
#include "Sprite.h"
#include "World.h"

namespace {

SpriteCollectionData* Collection(const std::string& name) {
    Resources::SetFolder(CONTENT_FOLDER);
    return Resources::Load<SpriteCollectionData>(name);
}

Sprite* AddSprite(SpriteCollectionData* collection, const std::string& name) {
    Sprite* const sprite = SceneObject::Create(name)->Add<Sprite>();
    sprite->SetSprite(collection, name);
    return sprite;
}

// All that a battle shows, from the files to the textures: under 100 ms.
void LoadingABattlesSprites(benchmark::State& state) {
    World world;
    for (auto _ : state) {
        std::vector<Sprite*> sprites;
        for (const char* name : {"atlases/effects", "atlases/marks", "atlases/objects", "atlases/props",
                                 "atlases/weapons", "atlases/kit", "atlases/tanks/Abrams", "atlases/tanks/Tiger"}) {
            SpriteCollectionData* const collection = Collection(name);
            sprites.push_back(AddSprite(collection, collection->GetNameForSpriteID(0)));
        }
        for (const char* name : {"sky", "far", "middle", "near"}) {
            sprites.push_back(AddSprite(Collection("images/canyon"), name));
        }
        for (Sprite* sprite : sprites) {
            benchmark::DoNotOptimize(sprite->Collection()->MaterialOf(sprite->CurrentSprite()->page));
        }
        state.PauseTiming();
        for (Sprite* sprite : sprites) {
            DestroyNow(&sprite->Owner());
        }
        Resources::UnloadAll();
        state.ResumeTiming();
    }
}
BENCHMARK(LoadingABattlesSprites)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

// A frame with 5,000 small sprites.
void DrawingSprites(benchmark::State& state) {
    GraphicsWindow window(320, 180);
    World world;
    SceneObject::Create("Camera")->Add<Camera>();
    SpriteCollectionData* const kit = Collection("atlases/kit");
    for (int i = 0; i < 5000; ++i) {
        Sprite* const sprite = AddSprite(kit, kit->GetNameForSpriteID(i % kit->Count()));
        sprite->size = {10, 0};
        sprite->SetPosition({i % 100 * 10 - 500, i / 100 * 10 - 250, 0});
    }
    for (auto _ : state) {
        world.Step(0.02f);
    }
}
BENCHMARK(DrawingSprites)->Unit(benchmark::kMillisecond);

}  // namespace
