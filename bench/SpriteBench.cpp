/*
 * Measures sprites in two ways: loading a battle's pictures from their files, and drawing 10,000
 * sprites that move each frame. The second is also compared with the same number of quads written
 * by hand into one batch, which shows what the sprites add to the bare drawing. PlaceOf lays out
 * both sides alike, and all windows are tiny.
 */
#include "Camera.h"
#include "Folders.h"
#include "GraphicsWindow.h"
#include "Measure.h"
#include "SceneObject.h"
#include "Sprite.h"
#include "World.h"

namespace {

SpriteCollectionData* Collection(const std::string& name) {
    Resources::SetFolder(BuiltContentFolder());
    return Resources::Load<SpriteCollectionData>(name);
}

Sprite* AddSprite(SpriteCollectionData* collection, const std::string& name) {
    Sprite* const sprite = SceneObject::Create(name)->Add<Sprite>();
    sprite->SetSprite(collection, name);
    return sprite;
}

// All that a battle shows, from the files to the textures: the work of all threads, which read pictures side by side.
TEST(SpriteBench, LoadingABattlesSprites) {
    GraphicsWindow window(32, 18);
    World world;
    SceneObject::Create("Camera")->Add<Camera>()->orthographicSize = 1000;
    // Starts after the window, world and camera are made, so that only the sprites count.
    const double start = ProcessMilliseconds();
    for (const char* name : {"atlases/effects", "atlases/marks", "atlases/objects", "atlases/props", "atlases/weapons",
                             "atlases/kit", "atlases/tanks/Abrams", "atlases/tanks/Tiger"}) {
        SpriteCollectionData* const collection = Collection(name);
        // One sprite of each collection is enough to have it drawn; the first is taken because its
        // name needn't be known.
        AddSprite(collection, collection->GetNameForSpriteID(0));
    }
    for (const char* name : {"sky", "far", "middle", "near"}) {
        AddSprite(Collection("images/canyon"), name);
    }
    world.Step(0.02f);  // pictures are read when they are first drawn
    ExpectTime("ms of all", ProcessMilliseconds() - start, 400);
}

// 10,000 small sprites that move each frame. They are drawn in a window that is too small for the colouring of pixels
// to count.
constexpr int COLUMNS = 100, COUNT = COLUMNS * 100;

// A grid of 100 by 100 places, 10 apart, from -500 to 490 both ways, which time shifts to the
// right. Sprite 205 is in column 5 of row 2, at (-450, -480) when time is 0.
Vector3 PlaceOf(int sprite, float time) {
    return {static_cast<float>(sprite % COLUMNS) * 10 - 500 + time, static_cast<float>(sprite / COLUMNS) * 10 - 500, 0};
}

// The same vertices, written straight into a batch that is sent at once.
double MillisecondsOfQuadsByHand() {
    GraphicsWindow window(32, 18);
    SpriteCollectionData* const kit = Collection("atlases/kit");
    const SpriteDefinition& sprite = *kit->GetSpriteDefinition(0);
    const Material& material = *kit->MaterialOf(sprite.page);
    const Rect uv = kit->ToUV(sprite.page, sprite.pixels);
    // Shrinks the grid to about half of the clip space each way, so that all quads are in view,
    // and flattens their depth.
    const Matrix4 view = glm::scale(Matrix4(1.0f), Vector3(0.001f, 0.001f, 0));
    GraphicsCard& card = *GraphicsCard::Current();
    Batch batch;
    float time = 0;
    return ShortestOf(200, [&] {
        // Moves on with each try, so that the places have to be worked out and written anew, as
        // for the sprites.
        time += 0.01f;
        batch.Clear();
        // Two triangles share the corners of a quad: four vertices and six indices each, 40,000
        // and 60,000 in all.
        const Batch::Room room = batch.Add(material, COUNT * 4, COUNT * 6);
        for (uint32_t i = 0; i < COUNT; ++i) {
            const Vector3 place = PlaceOf(static_cast<int>(i), time);
            Batch::Vertex* const corners = &room.vertices[i * 4];
            corners[0] = {place + Vector3(-5, -5, 0), {uv.x, uv.y}, {}, {}};
            corners[1] = {place + Vector3(5, -5, 0), {uv.Right(), uv.y}, {}, {}};
            corners[2] = {place + Vector3(5, 5, 0), {uv.Right(), uv.Top()}, {}, {}};
            corners[3] = {place + Vector3(-5, 5, 0), {uv.x, uv.Top()}, {}, {}};
            const uint32_t order[] = {0, 1, 2, 0, 2, 3};
            for (uint32_t corner = 0; corner < 6; ++corner) {
                // Indices count from the start of the room, so each quad adds its own first
                // vertex: quad 2 gets 8, 9, 10, 8, 10, 11.
                room.indices[i * 6 + corner] = i * 4 + order[corner];
            }
        }
        card.BeginFrame(32, 18);
        card.Draw(batch, view);
        card.EndFrame();
    });
}

double MillisecondsOfSprites() {
    GraphicsWindow window(32, 18);
    World world;
    SceneObject::Create("Camera")->Add<Camera>()->orthographicSize = 1000;
    SpriteCollectionData* const kit = Collection("atlases/kit");
    std::vector<Sprite*> sprites;
    for (int i = 0; i < COUNT; ++i) {
        // Goes round through all sprites of the collection, so neighbours show different pictures,
        // unlike the quads by hand, which all show the first.
        sprites.push_back(AddSprite(kit, kit->GetNameForSpriteID(i % kit->Count())));
        sprites.back()->size = {10, 0};
    }
    float time = 0;
    const double shortest = ShortestOf(200, [&] {
        time += 0.01f;
        for (int i = 0; i < COUNT; ++i) {
            sprites[static_cast<size_t>(i)]->SetPosition(PlaceOf(i, time));
        }
        world.Step(0.02f);
    });
    // The sprites must have been gathered into a few batches. With a call for each, the time would
    // measure the driver instead.
    EXPECT_LE(GraphicsCard::Current()->CallCount(), 5);
    return shortest;
}

TEST(SpriteBench, MovingSprites) {
    const double byHand = MillisecondsOfQuadsByHand();
    const double sprites = MillisecondsOfSprites();
    ExpectTime("ms of a frame", sprites, 10);
    ExpectTime("times of quads by hand", sprites / byHand, 2);
}

}  // namespace
