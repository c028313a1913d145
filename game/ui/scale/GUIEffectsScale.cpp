/*
 * Multiplies the effect's scale, its particles' size and speed and its trails' width by one
 * factor, inactive children included. Values are changed in place, so each further call of Scale
 * multiplies them again.
 */
#include "GUIEffectsScale.h"

#include "ParticleSystem.h"
#include "Retina.h"
#include "ScreenDimensions.h"
#include "TrailRenderer.h"

COMPONENT(GUIEffectsScale);

void GUIEffectsScale::Describe(Fields& fields) { FIELDS(isZScale, isChildrenPositionScale); }

void GUIEffectsScale::Scale() {
    // Dividing by GuiScale turns reference pixels into pixels of the window.
    const float factor = Retina::Multiplier() / ScreenDimensions::GuiScale();
    Transform& transform = GetTransform();
    transform.SetLocalScale(transform.LocalScale() * Vector3(factor, factor, isZScale ? factor : 1));

    for (ParticleSystem* const particles : Owner().GetAllInChildren<ParticleSystem>(true)) {
        for (ParticleSystem::Span* const span : {&particles->size, &particles->speed}) {
            *span = {span->from * factor, span->to * factor};
        }
        // The parent's new scale would move the part; dividing cancels that: 30 with a factor of 2
        // becomes 15, which shows as 30.
        if (!isChildrenPositionScale) {
            Transform& part = particles->GetTransform();
            part.SetLocalPosition(part.LocalPosition() / factor);
        }
        if (particles->IsPlaying()) {
            particles->Stop();
            particles->Play();
        }
    }
    for (TrailRenderer* const trail : Owner().GetAllInChildren<TrailRenderer>(true)) {
        trail->width *= factor;
    }
}
