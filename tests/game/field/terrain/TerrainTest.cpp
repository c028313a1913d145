/*
 * Digs, raises, marks and burns the ground through the terrain manager, with a battle whose rounds
 * the tests advance by hand. SetUp creates the battle and the manager, lets Begin make a terrain
 * and then levels its surface, so that expected heights follow from HEIGHT. Results are read
 * through raycasts, the mesh of the grass and the objects kept by the terrain. What depends on
 * rounds needs NextRound, which also lets time pass.
 */
#include <gtest/gtest.h>

#include <set>

#include "BezierPlatform.h"
#include "CustomPrefs.h"
#include "DecalRoot.h"
#include "Folders.h"
#include "GameManager.h"
#include "IEffectOnTerrain.h"
#include "MenuEvents.h"
#include "Physics.h"
#include "TerrainManager.h"
#include "WeaponType.h"
#include "game/field/QuietBattle.h"

namespace {

constexpr float HEIGHT = 1500;
constexpr auto SHELL = DecalType::Explosion_1;
constexpr auto RIM = BezierPlatformType::MediumExplodeCrater;

// Level ground in the middle of a field.
class TerrainTest : public testing::Test {
protected:
    void SetUp() override {
        Resources::SetFolder(ProjectFolder() / "content");
        // The battle count shapes the surface and the choice of landscapes, so it is set before
        // Begin.
        CustomPrefs::SetInt("Battles", 100);
        battle = SceneObject::Create("Battle")->Add<QuietBattle>();
        manager = Clone(Resources::Load<SceneObject>("templates/managers/TerrainManager"))->Get<TerrainManager>();
        Begin();
        std::vector<Vector2> points = terrain->StartTerrainPoints();
        for (int i = 1; i <= terrain->GetGround().SurfaceCount(); ++i) {
            points[static_cast<size_t>(i)].y = HEIGHT;
        }
        manager->UpdateTerrain(points);
    }
    void TearDown() override { Resources::UnloadAll(); }

    // Another terrain may be the current one after CreateTerrain, so the pointer is fetched again.
    // The offset puts x = 0 into the middle of the field.
    void Begin() {
        manager->CreateTerrain(BackgroundType::Canyon)->GetTransform().SetLocalPosition({-13800, 0, 250});
        terrain = manager->CurrentTerrain();
        world.Step(0.02f);
    }
    void Cut(float x, float y = HEIGHT, float radius = 2.5f) {
        // The default radius of 2.5 becomes 400 in the world, and 6 is the scale of the mark.
        manager->DecreaseTerrain({x, y, 200}, radius, SHELL, 6, RIM, 0, false);
    }
    void NextRound() {
        // The event goes out with the new number while battle->round still holds the old one. The
        // 1.2 seconds let fading and removal finish before a test looks.
        IBattle::OnRoundChanged(battle->round + 1);
        ++battle->round;
        world.Run(1.2f);
    }
    float SurfaceAt(float x) const {
        // Asks the collider, not the ground's own points. The ray ends at 5000 - 6000 = -1000, and
        // a miss reads as 0.
        const auto hit = Physics::Raycast({x, 5000}, {0, -1}, 6000);
        return hit ? hit->point.y : 0;
    }
    size_t GrassStretches() const { return terrain->Outlines().front()->MeshTriangles().size() / 6; }
    std::vector<BezierPlatform*> Rims() const {
        return terrain->craterBezierRoot->Owner().GetAllInChildren<BezierPlatform>();
    }
    DecalRoot& Mark(size_t number) const { return *terrain->decalsOnTerrain.at(number)->Get<DecalRoot>(); }
    static float AlphaOf(const DecalRoot& mark) { return mark.staticDecals.Shown().at(0)->CachedSprite().color.a; }

    LogCapture log;  // pictures are packed elsewhere
    World world;
    QuietBattle* battle = nullptr;
    TerrainManager* manager = nullptr;
    TerrainBase* terrain = nullptr;
};

TEST_F(TerrainTest, ListenersFindTheNewGround) {
    float heardRadius = 0, heardSurface = 0;
    const Subscription listening = TerrainManager::OnTerrainChanged.Subscribe([&](Vector3 position, float radius) {
        heardRadius = radius;
        // Measured inside the callback, as the collider must already have its new shape when the
        // event goes out.
        heardSurface = SurfaceAt(position.x);
    });
    Cut(0);
    EXPECT_EQ(heardRadius, 400);
    EXPECT_NEAR(heardSurface, HEIGHT - 400, 5);
    manager->IncreaseTerrain({3000, HEIGHT, 200}, 2.5f);
    EXPECT_NEAR(heardSurface, HEIGHT + 400, 5);
    // Deeper than shots can dig.
    Cut(-3000, -2000);
    EXPECT_NEAR(heardSurface, terrain->bottomLimitDestroy, 5);
}

TEST_F(TerrainTest, PositionsBesideTheFieldHaveAGround) {
    // A position exactly on the surface is not above it.
    EXPECT_FALSE(manager->IsPositionAboveTerrain({0, HEIGHT, 0}));
    for (const float x : {-1e6f, -13800.0f, 0.0f, 13800.0f, 1e6f}) {
        EXPECT_TRUE(manager->IsPositionAboveTerrain({x, HEIGHT + 1, 0})) << x;
        EXPECT_FALSE(manager->IsPositionAboveTerrain({x, HEIGHT - 1, 0})) << x;
    }
}

TEST_F(TerrainTest, GrassGoesWithItsGroundAndComesBackOnANewHill) {
    const size_t before = GrassStretches();
    Cut(0);
    const size_t missing = before - GrassStretches();
    // Radius 400 opens 800 of level ground, 800 / 48 = 16.7 stretches; the margin allows for the
    // crater's edges.
    EXPECT_NEAR(static_cast<float>(missing), 800 / 48.0f, 3);
    manager->IncreaseTerrain({0, HEIGHT, 200}, 3);
    EXPECT_EQ(GrassStretches(), before);
}

TEST_F(TerrainTest, RimsLeaveOnceTheyHangInTheAir) {
    Cut(0, HEIGHT + 100, 1.5f);
    Cut(4000);
    ASSERT_EQ(Rims().size(), 2u);
    NextRound();
    EXPECT_EQ(Rims().size(), 2u);
    // Takes away the ground under the rim at 0. The rim still stays until the next round change.
    manager->DecreaseTerrain({0, HEIGHT, 200}, 4, DecalType::None, 1, BezierPlatformType::Grass, 0, false);
    EXPECT_EQ(Rims().size(), 2u) << "a crater without a rim of its own";
    NextRound();
    ASSERT_EQ(Rims().size(), 1u);
    EXPECT_NEAR(Rims().front()->GetBounds().center.x, 4000, 50);
    // Leaving the game for the menu removes the remaining rim as well, within one step.
    GameManager::OnGameStateChanged(GameState::Game, GameState::Menu);
    world.Step(0.02f);
    EXPECT_TRUE(Rims().empty());
}

TEST_F(TerrainTest, MarksFadeAfterQuietRoundsAndGoOnce) {
    Cut(-3000);
    Cut(3000);
    const float full = AlphaOf(Mark(0));
    // The mark at -3000 stays full for two rounds, is down to two thirds after the third and gone
    // after the fifth.
    NextRound();
    NextRound();
    EXPECT_EQ(AlphaOf(Mark(0)), full);
    Cut(3050);  // near the second one
    // The hit at 3050 renewed the second mark instead of adding a third, and its quiet rounds
    // start again.
    ASSERT_EQ(terrain->decalsOnTerrain.size(), 2u);
    NextRound();
    EXPECT_NEAR(AlphaOf(Mark(0)), full * 2 / 3, 0.01f);
    EXPECT_EQ(AlphaOf(Mark(1)), full);
    NextRound();
    SceneObject* const first = terrain->decalsOnTerrain[0];
    NextRound();
    ASSERT_EQ(terrain->decalsOnTerrain.size(), 1u);
    // The second mark has moved up to index 0. It is still at 3000, not 3050, so renewing leaves
    // it in place.
    EXPECT_NEAR(Mark(0).Position().x, 3000, 1);
    // It comes back from its pool like new.
    Cut(-6000);
    EXPECT_EQ(terrain->decalsOnTerrain[1], first);
    EXPECT_EQ(AlphaOf(Mark(1)), full);
    EXPECT_FLOAT_EQ(Mark(1).GetTransform().LocalScale().x, 6);
}

TEST_F(TerrainTest, ANewBlowRenewsAMarkThatIsAboutToGo) {
    Cut(0);
    const float full = AlphaOf(Mark(0));
    for (int i = 0; i < 4; ++i) {
        NextRound();
    }
    // Like NextRound, but with 0.5 seconds, so that the new hit comes while the fifth round's
    // removal is under way. The 2 seconds after the hit would let a leftover removal finish and
    // show up.
    IBattle::OnRoundChanged(battle->round + 1);
    ++battle->round;
    world.Run(0.5f);
    Cut(50);
    world.Run(2);
    ASSERT_EQ(terrain->decalsOnTerrain.size(), 1u);
    EXPECT_EQ(AlphaOf(Mark(0)), full);
}

TEST_F(TerrainTest, MarksOfAKindKeepTheirDistance) {
    manager->AddDecalWithType({0, HEIGHT, 200}, DecalType::Explosion_3, 1);
    manager->AddDecalWithType({0, HEIGHT, 200}, DecalType::Fire_1, 1);
    struct Case {
        DecalType type;
        float x;
        bool isShown;
    };
    // The kind counts, not the exact type: Explosion_3 keeps Explosion_1 away at 100 but not at
    // 1000. Acid_1 and Hyperblast have no mark of their kind here, so even distance 0 is free.
    for (const Case& c : std::vector<Case>{{DecalType::Explosion_1, 100, false},
                                           {DecalType::Explosion_1, 1000, true},
                                           {DecalType::Fire_1, 100, false},
                                           {DecalType::Acid_1, 100, true},
                                           {DecalType::Hyperblast, 0, true}}) {
        EXPECT_EQ(manager->IsMustCreateDecal(c.type, {c.x, HEIGHT, 200}), c.isShown)
            << EnumToText(c.type) << " at " << c.x;
    }
}

TEST_F(TerrainTest, CratersOfAKindDiffer) {
    std::set<std::string> pictures;
    for (int i = 0; i < 12; ++i) {
        // The craters are 1500 apart, so each gets a mark of its own and Mark(i) belongs to crater
        // i.
        Cut(-9000 + 1500 * static_cast<float>(i));
        const std::vector<Decal*> shown = Mark(static_cast<size_t>(i)).staticDecals.Shown();
        ASSERT_EQ(shown.size(), 1u);
        pictures.insert(shown[0]->CachedSprite().SpriteName());
    }
    EXPECT_EQ(pictures.size(), 3u);
}

TEST_F(TerrainTest, LaterBattlesChangeTheLandscape) {
    using enum BackgroundType;
    // The order of these two calls matters: the first still offers Canyon, the second leaves it
    // out.
    EXPECT_EQ(manager->AvailableBackgrounds(), (std::vector{Canyon, Chinatown, Port}));
    EXPECT_EQ(manager->AvailableBackgrounds(), (std::vector{Chinatown, Port}));
    for (int i = 0; i < 20; ++i) {
        const BackgroundType former = manager->CurrentBackgroundType();
        MenuEvents::OnPlayButtonClick(LevelType::VsAILevel);
        EXPECT_NE(manager->CurrentBackgroundType(), former);
    }
    EXPECT_EQ(manager->CreateTerrain(CanyonTest), nullptr);
}

TEST_F(TerrainTest, SurfaceGrowsWithThePlayersExperience) {
    struct Case {
        int battleCount;
        float lowest, highest;
        bool isDrawn;
    };
    // The lower bounds 1360 and 1560 are a fifth up the range, 1200 + 0.2 * 800 and 1200 + 0.2 *
    // 1800, matching key frames that do not go below 0.2.
    for (const Case& c : std::vector<Case>{{1, 1200, 2000, true}, {2, 1360, 2000, false}, {10, 1560, 3000, false}}) {
        CustomPrefs::SetInt("Battles", c.battleCount);
        float lowest = 1e6f, highest = 0;
        for (int i = 0; i < 10; ++i) {
            Random::Seed(static_cast<uint32_t>(i));
            Begin();
            for (int point = 1; point <= terrain->GetGround().SurfaceCount(); ++point) {
                lowest = std::min(lowest, terrain->GetGround().SurfaceHeight(point));
                highest = std::max(highest, terrain->GetGround().SurfaceHeight(point));
            }
            const bool isDrawn = std::abs(terrain->GetGround().SurfaceHeight(289) - 1960) < 20;  // the hill's top
            // Checked one way, since a random surface may happen to pass near 1960 at this point
            // too.
            EXPECT_TRUE(isDrawn || !c.isDrawn) << c.battleCount;
        }
        EXPECT_GE(lowest, c.lowest) << c.battleCount;
        EXPECT_LE(highest, c.highest) << c.battleCount;
        // Keeps a nearly flat surface from passing: after 10 battles the spread must exceed (3000
        // - 1560) / 2 = 720.
        EXPECT_GT(highest - lowest, (c.highest - c.lowest) / 2) << c.battleCount;
    }
}

TEST_F(TerrainTest, IsMadeOnOneOfSeveralDevices) {
    Begin();
    const float height = terrain->GetGround().SurfaceHeight(100);

    // Without the master role, Begin must not bring up a different surface, so the height stays as
    // it was.
    battle->isMaster = false;
    Begin();
    EXPECT_EQ(terrain->GetGround().SurfaceHeight(100), height);
}

// Burns or freezes the ground until another weapon takes its place.
class QuietEffect : public Component, public IEffectOnTerrain {
public:
    WeaponType type = WeaponType::None;
    WeaponType GetWeaponType() const override { return type; }
    void DeactivateAction() override {
        // The picture below the effect is what the test hands to the manager, so that child is
        // taken out again. The effect needs at least one child for this.
        TerrainManager::Instance()->RemoveEffect(&GetTransform().Children()[0]->Owner(),
                                                 WeaponOnTerrainType::IceAndFlame);
    }
};

TEST_F(TerrainTest, EffectsOfOtherWeaponsMakeRoom) {
    constexpr auto KIND = WeaponOnTerrainType::IceAndFlame;
    for (const float x : {0.0f, 10.0f, 20.0f, 5000.0f}) {
        QuietEffect* const effect = SceneObject::Create("Flame")->Add<QuietEffect>();
        effect->type = WeaponType::FlameOnTerrain;
        SceneObject* const picture = SceneObject::Create("Picture", &effect->GetTransform());
        picture->GetTransform().SetPosition({x, HEIGHT, 0});
        manager->AddEffectOnTerrain(KIND, picture);
    }
    const Vector3 place(100, HEIGHT, 0);
    EXPECT_FALSE(manager->IsNeedInstantiateEffectOnTerrain(KIND, place));
    EXPECT_TRUE(manager->IsNeedInstantiateEffectOnTerrain(KIND, {1000, HEIGHT, 0}));
    EXPECT_FALSE(manager->IsNeedInstantiateIceOrFlameEffectOnTerrain(KIND, WeaponType::FlameOnTerrain, place));
    EXPECT_EQ(manager->EffectList(KIND).size(), 4u);
    // Another weapon makes the three near effects deactivate, and they leave the list during this
    // call. The one at 5000 is too far away and stays.
    EXPECT_TRUE(manager->IsNeedInstantiateIceOrFlameEffectOnTerrain(KIND, WeaponType::IceOnTerrain, place));
    ASSERT_EQ(manager->EffectList(KIND).size(), 1u);
    EXPECT_EQ(manager->EffectList(KIND)[0]->GetTransform().Position().x, 5000);
}

}  // namespace
