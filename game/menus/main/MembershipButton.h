#pragma once

#include "SceneObject.h"

// Leads to the diamond membership, for players who know the game a little and are no members yet.
class MembershipButton : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> diamondMembershipButton;

protected:
    void Update() override;
};
