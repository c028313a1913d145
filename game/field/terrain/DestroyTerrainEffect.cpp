/*
 * Turns the columns of earth that a crater left hanging into one dust cloud, or destroys its
 * object when the fall is too narrow. touchedTerrainPoints must be filled before Start reads it;
 * the routine then sizes the dust, announces the fall, and removes the object after a delay.
 */
#include "DestroyTerrainEffect.h"

#include "ParticleSystem.h"
#include "SceneObjectExtension.h"

COMPONENT(DestroyTerrainEffect);
COMPONENT(DustEffectResizer);

void DestroyTerrainEffect::Describe(Fields& fields) { FIELDS(dustEffectTemplate, cellSize, cellScale); }

void DestroyTerrainEffect::Start() {
    // Each column gives two entries: with a cellScale of 4, five columns (10 > 8) pass and four
    // don't. This also keeps front() and back() off an empty list.
    if (static_cast<float>(touchedTerrainPoints.size()) > 2 * cellScale) {
        StartRoutine(PlayAction());
    } else {
        Destroy(&Owner());
    }
}

Routine DestroyTerrainEffect::PlayAction() {
    constexpr float DUST_SECONDS = 0.5f;
    constexpr float DUST_REMAINS = 2;
    const Vector2 first = touchedTerrainPoints.front();
    const Vector2 last = touchedTerrainPoints.back();
    const float height = first.y - last.y;
    const float cell = cellSize * cellScale;

    SceneObject* const dust = height > cell ? Clone(dustEffectTemplate, &GetTransform()) : nullptr;
    if (dust) {
        const float columns = static_cast<float>(touchedTerrainPoints.size() / 2);
        dust->GetTransform().SetLocalPosition(WithZ((first + last) * 0.5f));
        // The template is 100 units high, so a fall of 250 gives a scale of 2.5.
        dust->GetTransform().SetLocalScale({columns, height / 100, cell});
        if (DustEffectResizer* const resizer = dust->Get<DustEffectResizer>()) {
            resizer->Scale();
        }
        OnEarthFall(*this);
    }
    co_await Seconds(DUST_SECONDS);
    StopFX(Owner(), false);
    Destroy(&Owner(), DUST_REMAINS);
}

void DustEffectResizer::Scale() {
    for (ParticleSystem* particles : Owner().GetAllInChildren<ParticleSystem>(true)) {
        // Restarts what already plays, so its particles are emitted at the new scale.
        if (particles->IsPlaying()) {
            particles->Stop(true);
            particles->Play();
        }
    }
}
