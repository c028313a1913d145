#pragma once

#include "GUIBounceControl.h"
#include "SpriteUIItem.h"

// Leads to the missions of the day. It calls for attention while there are new ones, or a reward waits.
class DailyMissionButton : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> dailyMissionButton;  // there once the player knows the game a little
    Ref<GUIBounceControl> dailyMissionBounce;
    Ref<SceneObject> dailyMussionButtonBackgroundEffect;
    Ref<SceneObject> dailyMissionNotificationSceneObject;

protected:
    void Update() override;
};
