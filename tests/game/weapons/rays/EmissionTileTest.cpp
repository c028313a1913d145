/*
 * Drives an emitter without a real shot and checks what it shows over time. Emit starts a tile at
 * a place, with a length and an angle; a beam then appears below the target, while a ground mark
 * lands in the terrain's list of decals. The time is advanced by small world steps, and their sum
 * decides what should be visible.
 */
#include "EmissionTile.h"

#include "TiledSprite.h"
#include "game/weapons/FiringRange.h"

namespace {

class EmissionTileTest : public FiringRange {
protected:
    void SetUp() override {
        FiringRange::SetUp();
        emitter = SceneObject::Create("Emitter")->Add<EmissionTile>();
        emitter->slide = {0, 30, 0};
        target = &SceneObject::Create("Beams")->GetTransform();
    }
    // Null as long as no beam is shown, which the tests use to see it come and go.
    const TiledSprite* Beam() const { return target->Owner().GetInChildren<TiledSprite>(); }

    EmissionTile* emitter = nullptr;
    Transform* target = nullptr;
};

TEST_F(EmissionTileTest, ABeamShowsForItsTimeEvenWhenItsWeaponIsGone) {
    TileInfo tile;
    tile.effectTemplateLink = Resources::Load<SceneObject>("templates/effects/BeamRail");
    tile.startEffectDelay = 0.2f;
    tile.finishEffectDelay = 0.8f;
    tile.haveTween = true;
    tile.finishTweenDelay = 0.3f;
    emitter->tileInfos = {tile};
    emitter->Emit(*target, {100, 2000, 0}, 5000, {0, 0, 90});
    world.Step(0.1f);
    EXPECT_FALSE(Beam());

    // The steps now add up to 0.21, just past the start delay of 0.2.
    world.Step(0.11f);
    world.Step(0.02f);
    ASSERT_TRUE(Beam());
    EXPECT_EQ(Beam()->size.x, 5000);
    // Emitted at a height of 2000 and moved up by the slide of 30.
    EXPECT_NEAR(Length(Beam()->Position() - Vector3(100, 2030, 0)), 0, 0.1f);
    EXPECT_NEAR(Beam()->GetTransform().Angle(), 90, 0.1f);
    // The beam hangs below the target, not the emitter, and has to finish its time without it.
    Destroy(&emitter->Owner());
    world.Step(0.2f);
    EXPECT_GT(Beam()->GetColor().a, 0.9f);
    world.Step(0.2f);
    // Now at 0.78 in all. A fade of 0.3 that ends at 0.8 begins at 0.5, so the beam was still full
    // at 0.43 and has about 0.07 left here.
    world.Step(0.15f);
    ASSERT_TRUE(Beam());
    EXPECT_LT(Beam()->GetColor().a, 0.1f);
    world.Step(0.2f);
    world.Step(0.02f);
    EXPECT_FALSE(Beam());
}

TEST_F(EmissionTileTest, AMarkOnTheGroundReachesToTheWeapon) {
    TileInfo tile;
    tile.isDecal = tile.isTiledInUpdate = true;
    tile.decalType = DecalType::Auger;
    emitter->tileInfos = {tile};
    emitter->Emit(*target, {0, 500, 0}, 0, {0, 0, 90});
    WeaponGeneral* const weapon = SceneObject::Create("Drill")->Add<WeaponGeneral>();
    weapon->SetPosition({0, 1300, 200});
    emitter->CustomUpdate(*weapon);
    ASSERT_EQ(terrain->CurrentTerrain()->decalsOnTerrain.size(), 1u);
    const TiledSprite* const bore = terrain->CurrentTerrain()->decalsOnTerrain.front()->GetInChildren<TiledSprite>();
    // Emitted with a length of 0 at 500; the update stretches it up to the weapon at 1300, which
    // makes 800.
    EXPECT_NEAR(bore->size.x, 800, 0.1f);
    EXPECT_NEAR(bore->GetTransform().Angle(), 90, 0.1f);
}

}  // namespace
