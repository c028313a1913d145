/*
 * Registers the values of a hit or an explosion with Fields, each as a text name and a pointer to
 * its member. A new member needs its own line here before it can be reached by name.
 */
#include "DamageInfo.h"

void DamageInfo::Describe(Fields<DamageInfo>& fields) {
    fields.Add("force", &DamageInfo::force);
    fields.Add("maxForce", &DamageInfo::maxForce);
    fields.Add("radius", &DamageInfo::radius);
    fields.Add("explosionDamage", &DamageInfo::explosionDamage);
    fields.Add("cameraShakeType", &DamageInfo::cameraShakeType);
    fields.Add("disableFlyingForTank", &DamageInfo::disableFlyingForTank);
    fields.Add("tankFlyForce", &DamageInfo::tankFlyForce);
    fields.Add("tankFlyRadius", &DamageInfo::tankFlyRadius);
    fields.Add("hitDamage", &DamageInfo::hitDamage);
    fields.Add("generalDamageTime", &DamageInfo::generalDamageTime);
    fields.Add("damageInfoCount", &DamageInfo::damageInfoCount);
    fields.Add("positiveFeedbackType", &DamageInfo::positiveFeedbackType);
}
