/*
 * Sets up a battle without a screen for the tests of the field: a quiet battle, a terrain made
 * from its template, and tanks on it. SetUp loads the terrain, lets a step pass and then levels
 * the ground; tests give it other shapes through Shape and add tanks with AddTank. All objects
 * live in the world of the fixture, and the battle keeps tanks both by team and in one list.
 */
#pragma once

#include <gtest/gtest.h>

#include "Body.h"
#include "Collider.h"
#include "Folders.h"
#include "IComputerOpponent.h"
#include "SceneObject.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "World.h"
#include "game/field/QuietBattle.h"

// An opponent that does nothing by itself. A tank that carries it can count as one of the
// computer's, while the test decides on each move.
class QuietOpponent : public Component, public IComputerOpponent {
public:
    float moveTimer = 1;
    void Activate() override {}
    void SetSettings(const AISettings&) override {}
    void SetMoveTimer(float seconds) override { moveTimer = seconds; }
    bool IsMustMiss() const override { return false; }
    void SetIsMustMiss(bool) override {}
    WeaponBar AvailableWeapons() const override { return {}; }
};

// Level ground at a height of 1,500, and tanks on it.
class BattleFixture : public testing::Test {
protected:
    static constexpr float GROUND = 1500;

    void SetUp() override {
        Resources::SetFolder(ProjectFolder() / "content");
        battle = SceneObject::Create("Battle")->Add<QuietBattle>();
        terrain = Clone(Resources::Load<SceneObject>("templates/managers/TerrainManager"))->Get<TerrainManager>();
        SceneObject* const ground = terrain->CreateTerrain(BackgroundType::Canyon);
        // Local x runs from 0 at the left end, so this puts local 11,000 at world x 0.
        ground->GetTransform().SetLocalPosition({-11000, 0, 250});
        // The terrain needs its first frame before Shape asks it for points.
        world.Step(0.02f);
        Shape([](float) { return GROUND; });
    }
    void TearDown() override { Resources::UnloadAll(); }

    // Gives the ground a height at each x.
    template <class Height>
    void Shape(Height height) {
        TerrainBase& ground = *terrain->CurrentTerrain();
        // Each call starts from the original points, so shapes replace one another and don't add
        // up. Points outside 1 to SurfaceCount don't belong to the surface and keep their places.
        std::vector<Vector2> points = ground.StartTerrainPoints();
        for (int i = 1; i <= ground.GetGround().SurfaceCount(); ++i) {
            Vector2& point = points[static_cast<size_t>(i)];
            point.y = height(point.x - 11000);
        }
        terrain->UpdateTerrain(points);
    }
    Tank* AddTank(float x, bool isRight = false) {
        // A tank at rest has its position 15 below the surface, and its angle is 180 on level
        // ground.
        const Vector3 place(x, GROUND - 15, 240);
        const Quaternion upright = RotationFromAngles({0, 0, 180});
        SceneObject* const tank =
            Clone(Resources::Load<SceneObject>("templates/tanks/T34"), &battle->GetTransform(), &place, &upright);
        Tank* const component = tank->Get<Tank>();
        component->healthPointsByLevel = {1000};  // whatever designers think of it
        component->Engine()->speed = 900;
        component->Engine()->maxTankMovingTime = 4;
        component->IsRightTank = isRight;
        // Health, speed, fuel and side are set before this call, so that the tank starts out with
        // them.
        component->InitializeTank();
        (isRight ? battle->second : battle->first).push_back(component);
        battle->tanks.push_back(component);
        return component;
    }

    // Declared before the world, so it is there first and is destroyed after it.
    LogCapture log;  // pictures are packed elsewhere
    World world;
    QuietBattle* battle = nullptr;
    TerrainManager* terrain = nullptr;
};
