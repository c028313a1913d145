/*
 * Plays visual effects in an otherwise empty world and counts their particles step by step. One
 * test takes effects from their pools and watches them until they switch off; the other starts
 * them through events with a given life. Both demand that something was seen and that no particle
 * is left when the effect goes.
 */
#include <gtest/gtest.h>

#include "AutoReturnToPoolEffect.h"
#include "EffectForEvent.h"
#include "Folders.h"
#include "LineRenderer.h"
#include "PoolManager.h"
#include "SpriteParticles.h"
#include "World.h"

namespace {

size_t CountParticles(const SceneObject& effect) {
    size_t count = 0;
    for (const ParticleSystem* particles : effect.GetAllInChildren<ParticleSystem>(true)) {
        count += static_cast<size_t>(particles->Count());
    }
    return count;
}

class EffectsTest : public testing::Test {
protected:
    void SetUp() override { Resources::SetFolder(BuiltContentFolder()); }
    void TearDown() override { Resources::UnloadAll(); }

    World world;
};

// Effects fade, they never vanish at a stroke.
TEST_F(EffectsTest, NothingIsLeftToSeeWhenAnEffectReturnsToItsPool) {
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator(Resources::Folder() / "templates/effects")) {
        const std::string name = file.path().stem().string();
        const SceneObject* const original = Resources::Load<SceneObject>("templates/effects/" + name);
        const AutoReturnToPoolEffect* const life = original ? original->Get<AutoReturnToPoolEffect>() : nullptr;
        if (!life) {
            continue;
        }
        SceneObject* const effect = PoolManager::Instance()->PoolForObject(original)->Pop();
        size_t most = 0;
        // Effects with isOnStart begin their way back to the pool unasked. The others play for 50
        // steps of 0.02 s, one second, and are then sent back.
        if (!life->isOnStart) {
            for (int i = 0; i < 50; ++i) {
                world.Step(0.02f);
                most = std::max(most, CountParticles(*effect));
            }
            effect->Get<AutoReturnToPoolEffect>()->StartMoveToPool();
        }
        size_t last = 0;
        while (effect->IsActive()) {
            // Counted before the step, so after the loop this is what was visible just before the
            // effect switched off.
            last = CountParticles(*effect);
            most = std::max(most, last);
            world.Step(0.02f);
        }
        // An effect made of lines has no particles to count and passes by its LineRenderer.
        EXPECT_TRUE(most > 0 || effect->GetAllInChildren<LineRenderer>(true).size() > 0) << name;
        EXPECT_EQ(last, 0u) << name;
        ++count;
    }
    // Guards against a folder whose effects are skipped unnoticed.
    EXPECT_GT(count, 30);
}

// The manager takes these back after a time that their callers choose.
TEST_F(EffectsTest, EffectsOfTheManagerEndInTime) {
    Clone(Resources::Load<SceneObject>("templates/managers/EffectManager"));
    const Ref<Transform> root = &SceneObject::Create("Root")->GetTransform();
    const std::pair<EffectType, float> lives[] = {
        {EffectType::TankDustOneLeft, 1.5f}, {EffectType::TankDustOneRigth, 1.5f}, {EffectType::TankDustTwo, 1.5f},
        {EffectType::TankDieExplosion, 3},   {EffectType::TankDieSmoke, 3},        {EffectType::TankDieBurning, 3},
        {EffectType::DestroyGrave, 1},
    };
    for (const auto& [type, life] : lives) {
        // Just the entry whose event is "boom" may play, so the root gets one child and not two.
        const std::vector<EffectForEvent> effects{{root, type, "boom"}, {root, type, "other"}};
        EffectForEvent::Play(effects, "boom", life);
        ASSERT_EQ(root->Children().size(), 1u);
        SceneObject& effect = root->Children()[0]->Owner();
        world.Run(0.4f);
        EXPECT_GT(CountParticles(effect), 0u) << EnumToText(type);
        // Together with the first 0.4 s this stops 0.04 s before the end. For a life of 1.5 that
        // is 1.46 s: the particles have faded, but the object is still there. The next 0.1 s
        // passes the end, and it must leave the root.
        world.Run(life - 0.44f);
        EXPECT_EQ(CountParticles(effect), 0u) << EnumToText(type);
        world.Run(0.1f);
        EXPECT_TRUE(root->Children().empty());
    }
}

}  // namespace
