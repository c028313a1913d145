/*
 * Checks the things that stand on the battlefield: trees, walls, animals, loose stones and scenery
 * that sinks with its ground. The fixture clears away what the terrain came with, so that the
 * manager's list holds just what a test puts there. Tests place objects through the manager, let
 * them settle, and then drive a tank into them, set off explosions beside them or change the
 * ground below them. The world moves in fixed steps, so heights and distances can be compared
 * between runs. An object that is destroyed empties its Ref, which is how tests see that it is
 * gone.
 */
#include "AnimalObject.h"
#include "BreakableObject.h"
#include "FallingObject.h"
#include "ObjectsOnTerrain.h"
#include "ObjectsOnTerrainManager.h"
#include "Stone.h"
#include "StonesOnTerrain.h"
#include "game/field/tank/BattleFixture.h"

namespace {

constexpr auto TREE = ObjectOnTerrainType::Tree_0;
constexpr auto BUSH = ObjectOnTerrainType::Bush_0;
constexpr auto WALL = ObjectOnTerrainType::Brick_0;
constexpr auto COW = ObjectOnTerrainType::Cow_0;

class ObjectsTest : public BattleFixture {
protected:
    void SetUp() override {
        // The base class sets the folder as well, but the manager is loaded before that call.
        Resources::SetFolder(ProjectFolder() / "content");
        manager = Clone(Resources::Load<SceneObject>("templates/managers/ObjectsOnTerrainManager"))
                      ->Get<ObjectsOnTerrainManager>();
        BattleFixture::SetUp();
        ground = terrain->CurrentTerrain();
        for (const Ref<ObjectOnTerrain>& object : manager->objectsOnTerrainList) {
            // Destroyed at once and not at the end of a frame, so that nothing of them is left to
            // be hit or driven into; the list is then emptied of their dead entries.
            DestroyNow(&object->Owner());
        }
        manager->objectsOnTerrainList.clear();
    }

    // Stands on the ground when this returns.
    template <class T = DestructibleObject>
    Ref<T> Place(ObjectOnTerrainType type, float x) {
        // The manager takes a place relative to the root of the objects, so x and the height are
        // converted from world coordinates. The object starts 15 above the ground and has a second
        // to drop and settle.
        const Vector3 place = ground->objectsRoot->ToLocal({x, GROUND + 15, 0});
        // The cast gives null if the type isn't made with the class that was asked for.
        T* const object = dynamic_cast<T*>(manager->CreateObject(*manager->GetObjectOnTerrainByType(type), place));
        world.Run(1);
        return object;
    }
    void Explode(float x, float y = GROUND) {
        DamageInfo blow;
        // Just the place is set; the rest of the blow keeps its defaults, so the radii of the
        // objects themselves decide what happens.
        blow.position = {x, y, 0};
        manager->Explode(blow);
    }
    template <class Component>
    float HighestIn(float seconds, const Ref<Component>& object) {
        // The height at the start counts too, so the result is never below it. The object has to
        // survive the whole time, as it is read after each step.
        float highest = object->Position().y;
        for (float time = 0; time < seconds; time += 0.02f) {
            world.Step(0.02f);
            highest = std::max(highest, object->Position().y);
        }
        return highest;
    }

    ObjectsOnTerrainManager* manager = nullptr;
    TerrainBase* ground = nullptr;
};

TEST_F(ObjectsTest, ARowCoversTheGroundWhateverItIsMadeOf) {
    const auto typesOf = [&](const std::vector<ObjectOnTerrainType>& types) {
        manager->objectsOnTerrainList.clear();
        manager->CreateObjects(types, 1000, 2000);
        std::vector<ObjectOnTerrainType> row;
        // The row starts at the left end of the ground, so the first object is held to the same
        // distance as the later ones.
        float former = ground->Position().x;
        for (const Ref<ObjectOnTerrain>& object : manager->objectsOnTerrainList) {
            // Distances are asked for between 1,000 and 2,000, and 100 more is allowed on either
            // side. The upper bound also shows that a None among the types leaves no wide hole.
            EXPECT_GT(object->Position().x, former + 900);
            EXPECT_LT(object->Position().x, former + 2100);
            EXPECT_NEAR(object->Position().y, GROUND + 30, 1);
            former = object->Position().x;
            row.push_back(object->type);
        }
        return row;
    };
    const auto mixed = typesOf({TREE, ObjectOnTerrainType::None, BUSH, WALL});
    EXPECT_GT(mixed.size(), 12u);
    // No two neighbours are of the same type when there is a choice. With a single type they have
    // to be, and the row below must still be full.
    EXPECT_EQ(std::adjacent_find(mixed.begin(), mixed.end()), mixed.end());
    EXPECT_GT(typesOf({TREE}).size(), 12u);
    EXPECT_TRUE(typesOf({ObjectOnTerrainType::None}).empty());
}

TEST_F(ObjectsTest, AnimalsComeEveryThirdRound) {
    ObjectsOnTerrain* const own = ground->Get<ObjectsOnTerrain>();
    own->animals = {{2, 3, COW}};
    // Two cows come in each herd, in rounds 3 and 6, so the list holds 0, 2, 2 and 4 objects after
    // rounds 2, 3, 4 and 6.
    for (const auto& [round, herds] : {std::pair(2, 0), {3, 1}, {4, 1}, {6, 2}}) {
        // Empties the list before the first of the rounds and leaves its size alone in the others,
        // so that the herds add up.
        manager->objectsOnTerrainList.resize(round == 2 ? 0 : manager->objectsOnTerrainList.size());
        IBattle::OnRoundChanged(round);
        EXPECT_EQ(manager->objectsOnTerrainList.size(), 2u * static_cast<size_t>(herds)) << round;
    }
}

TEST_F(ObjectsTest, ATankFellsWhatItDrivesIntoAndNothingHoldsItUp) {
    Tank* const tank = AddTank(0);
    // The tank drives four times here, and running out of fuel would cut the later ways short.
    tank->Engine()->isNeedReduceFuel = false;
    world.Run(0.5f);
    const auto drive = [&](MovingState direction) {
        const float from = tank->Position().x;
        tank->SetMovingState(direction);
        world.Run(1.2f);
        // The half second after the stop lets the tank come to rest before the way is measured.
        tank->ForceStop();
        world.Run(0.5f);
        return std::abs(tank->Position().x - from);
    };
    // Both ways are measured on empty ground first. The check against 700 makes sure that the tank
    // gets as far as the tree that is placed there later.
    const float way = drive(MovingState::MoveRight);
    const float back = drive(MovingState::MoveLeft);
    EXPECT_GT(way, 700);

    const Ref<DestructibleObject> tree = Place(TREE, 700);
    tree->destroyProbability = 0;
    const Ref<BreakableObject> wall = Place<BreakableObject>(WALL, 800);
    wall->breakingProbability = 100;
    // Compared exactly: neither the tree that stays up nor the wall that breaks may cost the tank
    // any of its way.
    EXPECT_EQ(drive(MovingState::MoveRight), way);
    EXPECT_TRUE(tree);
    EXPECT_FALSE(wall);
    // Now the tree is sure to fall, on the way back over the same ground.
    tree->destroyProbability = 100;
    EXPECT_EQ(drive(MovingState::MoveLeft), back);
    EXPECT_FALSE(tree);
}

TEST_F(ObjectsTest, ExplosionsDestroyWhatIsNearAndThrowTheRest) {
    const Ref<DestructibleObject> tree = Place(TREE, 0);
    // Three zones around the tree at 0: closer than 500 destroys it, up to 2,000 throws it, and
    // beyond that nothing happens.
    tree->explosionRadius = 500;
    tree->jumpRadius = 2000;
    tree->isNeedJumping = true;
    tree->jumpForce = 200'000;
    const float rest = tree->Position().y;
    Explode(2100);
    EXPECT_LT(HighestIn(1, tree), rest + 1);
    Explode(1600);
    // Two seconds are enough to land again, so the next blow finds the tree on the ground.
    const float low = HighestIn(2, tree);
    Explode(700);
    // The blow at 700 is closer than the one at 1,600 and must throw harder: a tenth of a second
    // already takes the tree higher than the whole first jump did.
    const float high = HighestIn(0.1f, tree);
    Explode(700);  // no second time in the air
    EXPECT_LT(HighestIn(3, tree), 3 * rest);
    EXPECT_GT(low, rest + 20);
    EXPECT_GT(high, low);
    EXPECT_NEAR(tree->Position().y, rest, 5);
    Explode(400);
    world.Run(0.1f);
    EXPECT_FALSE(tree);
}

TEST_F(ObjectsTest, ABrokenWallLeavesPiecesOnTheGround) {
    const Ref<BreakableObject> wall = Place<BreakableObject>(WALL, 0);
    // Counted before the blow, since the wall is gone after it.
    const size_t pieces = wall->segments.size();
    Explode(100);
    // The wall has left the list and its pieces have taken its place.
    EXPECT_EQ(manager->objectsOnTerrainList.size(), pieces);
    world.Run(0.2f);
    EXPECT_EQ(manager->objectsOnTerrainList.size(), pieces);  // none bursts where it lay
    EXPECT_GT(manager->objectsOnTerrainList[1]->Position().y, GROUND + 200);
    world.Run(4);
    // Some pieces may burst when they land, so there can be fewer of them by now, but no more.
    EXPECT_LE(manager->objectsOnTerrainList.size(), pieces);
    for (const Ref<ObjectOnTerrain>& piece : manager->objectsOnTerrainList) {
        EXPECT_NEAR(piece->Position().y, GROUND, 150);
    }
}

TEST_F(ObjectsTest, ThingsComeDownWithTheirGround) {
    const Ref<DestructibleObject> tree = Place(TREE, 0);
    world.Run(2);  // at rest
    const float depth = 300;
    Shape([&](float x) { return std::abs(x) < 1000 ? GROUND - depth : GROUND; });
    // The event is raised by hand with the middle and the reach of the change, here the 1,000 on
    // either side that were lowered.
    TerrainManager::OnTerrainChanged({0, GROUND, 0}, 1000);
    // No step has run since the ground changed, so this is still the height at which the tree
    // stood before.
    const float before = tree->Position().y;
    world.Run(2);
    EXPECT_NEAR(tree->Position().y, before - depth, 10);
}

TEST_F(ObjectsTest, AnAnimalWalksRunsAndSurvivesExplosions) {
    const Ref<AnimalObject> cow = Place<AnimalObject>(COW, 0);
    float farthest = 0;
    for (int i = 0; i < 500; ++i) {
        world.Step(0.02f);
        // In 10 seconds the cow has to leave its place by more than 300, but stay within 700 of
        // it, and keep its feet on the ground at each step.
        farthest = std::max(farthest, std::abs(cow->Position().x));
        EXPECT_NEAR(cow->Position().y, GROUND, 2);
    }
    EXPECT_GT(farthest, 300);
    EXPECT_LT(farthest, 700);

    // Away from the tank, up to the end of the field.
    AddTank(cow->Position().x - 500);
    world.Run(0.1f);
    EXPECT_EQ(cow->GetAnimalMoveState(), AnimalMoveState::Run);
    world.Run(2);
    EXPECT_TRUE(cow->OnRight());
    EXPECT_GT(cow->Position().x - battle->first[0]->Position().x, cow->radiusForRun - 10);
    // The tank now stands 500 to the left of the cow, close enough to run from, but the cow is 100
    // from the border and has no room left, so it stands still.
    battle->first[0]->SetPosition({ground->rightBorder - 600, GROUND, 0});
    cow->SetPosition({ground->rightBorder - 100, GROUND, 0});
    world.Run(1);
    EXPECT_EQ(cow->GetAnimalMoveState(), AnimalMoveState::Idle);

    // The list of the team is emptied so that the cow has no tank to run from, and it can go back
    // to walking after its flight.
    battle->first.clear();
    Explode(cow->Position().x - 100);
    // The blow is just 100 away and throws the cow more than 300 up; four seconds take it up and
    // down again.
    EXPECT_GT(HighestIn(4, cow), GROUND + 300);
    EXPECT_EQ(cow->GetAnimalMoveState(), AnimalMoveState::Move);
    EXPECT_NEAR(cow->Position().y, GROUND, 2);
}

TEST_F(ObjectsTest, AnAnimalStandsAlongTheSlope) {
    // Level ground gives 180, and the slope is added as seen from left to right: a rise of 45
    // degrees gives 225, and the same rise towards the left gives 135. The last case would be
    // 177.1 exactly, but such a slight slope counts as level.
    for (const auto& [to, angle] : {std::pair(Vector2(10, 0), 180.0f),
                                    {Vector2(10, 10), 225.0f},
                                    {Vector2(-10, 10), 135.0f},
                                    {Vector2(-10, 0.5f), 180.0f}}) {
        EXPECT_NEAR(AnimalObject::CalculatAngle({0, 0}, to), angle, 0.01f);
    }
}

TEST_F(ObjectsTest, SceneryFollowsTheGround) {
    struct Case {
        bool isOnAverageDistance;
        float left, right;  // heights of its feet
        float drop;
    };
    for (const Case& c :
         {Case{true, 100, 300, 200}, {false, 100, 300, 300}, {true, -50, -50, -50}, {false, -50, -50, 0}}) {
        SceneObject* const cart = SceneObject::Create("Cart", &ground->GetTransform());
        cart->GetTransform().SetPosition({0, 2000, 0});
        FallingObject* const falling = cart->Add<FallingObject>();
        falling->isOnAverageDistance = c.isOnAverageDistance;
        for (const float height : {c.left, c.right}) {
            // The feet are children of the cart and sink with it, so their heights shrink as it
            // comes down.
            falling->checkingPositions.push_back(SceneObject::Create("Foot", &cart->GetTransform()));
            falling->checkingPositions.back()->GetTransform().SetPosition({0, GROUND + height, 0});
        }
        world.Run(1);
        EXPECT_NEAR(cart->GetTransform().Position().y, 2000 - c.drop, 1);
    }
}

TEST_F(ObjectsTest, SceneryComesDownWhenATankLevelsTheNeedleItStandsOn) {
    constexpr float HEIGHT = 500;
    TerrainBase& field = *terrain->CurrentTerrain();
    const int needle = field.SurfaceIndex(0);
    std::vector<Vector2> points = field.StartTerrainPoints();
    // A single point is raised, which makes a needle with the cart on its tip.
    points[static_cast<size_t>(needle)].y += HEIGHT;
    terrain->UpdateTerrain(points);
    SceneObject* const cart = SceneObject::Create("Cart", &ground->GetTransform());
    cart->GetTransform().SetPosition(WithZ(field.SurfacePoint(needle)));
    // The cart serves as its own foot, so its position is the height that is checked.
    cart->Add<FallingObject>()->checkingPositions.push_back(cart);
    world.Run(1);
    // The cart has to stay up while the needle stands; otherwise the check at the end would prove
    // nothing.
    EXPECT_NEAR(cart->GetTransform().Position().y, GROUND + HEIGHT, 1);
    // The points are levelled before the mesh is smoothed, and the test raises no event of its
    // own: the cart has to notice the change through these two calls.
    field.SmoothTerrainPoints(needle);
    field.SmoothTerrainMesh();
    world.Run(1);
    EXPECT_NEAR(cart->GetTransform().Position().y, GROUND, 1);
}

TEST_F(ObjectsTest, LooseStonesBurstOnTheGroundButForAFew) {
    StonesOnTerrain& stones = *ground->Get<StonesOnTerrain>();
    stones.stonesCountOnStart = 2;
    // The hole is dug with its middle 450 below the surface, so stones come loose above it and
    // fall.
    terrain->DecreaseTerrain({0, GROUND - 450, 0}, 2.5f, DecalType::None, 1, BezierPlatformType::Grass, 0, false);
    world.Step(0.02f);
    world.Step(0.02f);
    // Three stones are there to stay, and others are temporary. After 3 seconds on the ground the
    // temporary ones have burst and the three remain.
    EXPECT_EQ(stones.stonesOnScene.size(), 3u);
    EXPECT_FALSE(stones.temporaryStones.empty());
    world.Run(3);
    EXPECT_EQ(stones.stonesOnScene.size(), 3u);
    EXPECT_TRUE(stones.temporaryStones.empty());

    DamageInfo blow;
    // The blow comes from 100 below the stone, so it pushes the stone upwards.
    blow.position = stones.stonesOnScene[0]->Position() - Vector3(0, 100, 0);
    blow.radius = 850;
    blow.terrainDestroyRadius = 2.5f;
    blow.force = 3'000'000;
    const float rest = stones.stonesOnScene[0]->Position().y;
    manager->Explode(blow);
    EXPECT_GT(HighestIn(1, stones.stonesOnScene[0]), rest + 200);
}

}  // namespace
