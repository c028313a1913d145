/*
 * Creates the fire, smoke and acid effects of a tank and switches them as its health falls. Create
 * fills the three lists, and the other methods play or stop what is in them. ShowHealth picks
 * between fire and smoke and hands the chosen list to PlayForSomeTime, which keeps the scheduled
 * stops in `ends`.
 */
#include "TankDamageEffects.h"

#include "EffectManager.h"
#include "SceneObjectExtension.h"

static void PlayAll(const std::vector<Ref<SceneObject>>& effects, bool isPlaying) {
    for (const SceneObject* effect : effects) {
        if (effect) {
            isPlaying ? PlayFX(*effect) : StopFX(*effect, false);
        }
    }
}

void TankDamageEffects::Create(const std::vector<Ref<SceneObject>>& places, Transform* root) {
    const auto create = [&](Effects& effects, EffectType type) {
        for (const SceneObject* place : places) {
            // The body's own up points down.
            SceneObject* const effect =
                place ? EffectManager::Instance()->PlayEffectWith(type, root, -place->GetTransform().LocalPosition())
                      : nullptr;
            if (effect) {
                // Empty places and effects that couldn't be made are left out, so an index in the
                // list needn't match one in `places`.
                effects.push_back(effect);
            }
        }
    };
    create(fire, EffectType::TankCollisionFireSmall);
    create(smoke, EffectType::TankCollisionSmokeSmall);
    create(acid, EffectType::TankAcid);
}

void TankDamageEffects::ShowHealth(float ratio, float secondsOfSmoke, float secondsOfFire) {
    constexpr float BURNS_BELOW = 0.3f;
    constexpr float SMOKES_BELOW = 0.6f;
    // Both bounds are exclusive: 0.29 burns, 0.3 smokes, and from 0.6 on whatever plays is left as
    // it is.
    if (ratio < BURNS_BELOW) {
        PlayAll(smoke, false);
        PlayForSomeTime(fire, secondsOfFire);
    } else if (ratio < SMOKES_BELOW) {
        PlayAll(fire, false);
        PlayForSomeTime(smoke, secondsOfSmoke);
    }
}

void TankDamageEffects::PlayForSomeTime(const Effects& effects, float secondsBetweenEnds) {
    // Stops that an earlier call scheduled would cut the new effects short. `ends` is emptied in
    // the same step, ready for the new ones.
    for (const Scheduler::Task& end : std::exchange(ends, {})) {
        Scheduler::UnscheduleTask(end);
    }
    PlayAll(effects, true);
    // Counting from 1 leaves the first effect without a stop. With three effects and 2 seconds,
    // the second rests after 2 and the third after 4.
    for (size_t i = 1; i < effects.size(); ++i) {
        if (SceneObject* const effect = effects[i]) {
            ends.push_back(Scheduler::CallMethodWithDelay(
                effect, [effect] { StopFX(*effect, false); }, static_cast<float>(i) * secondsBetweenEnds));
        }
    }
}

void TankDamageEffects::ShowAcid(bool isShown) { PlayAll(acid, isShown); }

void TankDamageEffects::Stop() {
    for (const Effects* effects : {&smoke, &fire, &acid}) {
        PlayAll(*effects, false);
    }
}
