#pragma once

#include "SpriteUIItem.h"
#include "World.h"

// The first thing that players see. The main scene is read meanwhile, and comes when they go on.
class SplashScreen : public Component {
public:
    void Describe(Fields& fields);

    float delayFade = 0;  // seconds until the main scene is read
    std::string nameMainScene;
    Ref<SpriteUIItem> continueButton;  // hidden until then

protected:
    void Start() override { StartRoutine(LoadMainScene()); }

private:
    Routine LoadMainScene();
    void OnContinueButtonClicked();

    std::shared_ptr<SceneLoad> loadOperation;
};
