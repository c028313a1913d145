#pragma once

#include "Component.h"

class SceneObject;

// A loose stone. Some stay: explosions throw them, and tanks kick them. The others burst where they hit the ground.
class Stone : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> decomposeEffectTemplate;
    float tankPushStone = 1100;

    bool IsStartStone = false;  // one of those that stay
    bool WasForced = false;     // an explosion has thrown it: none does so again

    void PlayDecomposeEffect();

protected:
    void OnContactBegin(const Contact& contact) override;
    void OnTriggerBegin(const Contact& contact) override { OnContactBegin(contact); }
};
