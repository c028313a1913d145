/*
 * Gives an obstacle a random identity and converts its name, place and state to and from a
 * description, from which it can be built again.
 */
#include "ObstacleBase.h"

#include "Body.h"
#include "Random.h"
#include "SceneObject.h"

COMPONENT(ObstacleBase);

void ObstacleBase::Awake() {
    for (int i = 0; i < 8; ++i) {
        // Appends 4 hex digits a turn, 32 in all. SetDescription must come after this, so that the
        // recorded uid replaces the random one whole.
        uid += fmt::format("{:04x}", Random::Range(0, 0x10000));
    }
}

ObstacleDescription ObstacleBase::GetDescription() const {
    return {TemplateName(), XY(GetTransform().LocalPosition()), GetTransform().Angles(), uid, Serialize()};
}

void ObstacleBase::SetDescription(const ObstacleDescription& description) {
    GetTransform().SetLocalPosition(WithZ(description.position));
    GetTransform().SetLocalAngles(description.rotation);
    Owner().name = description.templateName;
    uid = description.uid;
    Deserialize(description.additionalInfo);
}

void ObstacleBase::SetIsObjectActive(bool value) {
    isObjectActive = value;
    for (Body* body : Owner().GetAllInChildren<Body>(true)) {
        body->SetEnabled(value);
    }
}
