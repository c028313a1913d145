/*
 * Multiplies the present scale of each ring by its own factor, so repeated calls build up: a
 * factor of 2 given twice makes a ring four times as large.
 */
#include "VisualDamageForSettings.h"

COMPONENT(VisualDamageForSettings);

void VisualDamageForSettings::Describe(Fields& fields) { FIELDS(damageCircle, damageCircleCritical); }

void VisualDamageForSettings::SetDamageCircles(float damageCircleScale, float damageCircleCriticalScale) {
    for (const auto& [circle, scale] :
         {std::pair(damageCircle, damageCircleScale), std::pair(damageCircleCritical, damageCircleCriticalScale)}) {
        Transform& transform = circle->GetTransform();
        transform.SetLocalScale(transform.LocalScale() * scale);
    }
}
