#pragma once

#include "GUIScreen.h"
#include "GarageBox.h"

// All places for boxes, in front of the tank, and the way into a battle, alone or with two friends.
class GarageMenuScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<GarageBox> boxButtonTemplate;
    Ref<Transform> boxButtonTransform;  // the middle of their row
    float boxesInterval = 0;
    std::vector<Ref<SpriteUIItem>> addFriendButtons;
    Ref<SceneObject> battleLayout;
    Ref<SceneObject> searchingLayout;  // instead of that, while others are looked for

    bool IsSearching() const { return searchingLayout->IsActive(); }
    void SetIsSearching(bool value);

protected:
    void OnEnable() override;
    void Start() override;

private:
    void AddFriendButton_OnClick();
};
