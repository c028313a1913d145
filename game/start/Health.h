#pragma once

#include "SpriteUIItem.h"
#include "World.h"

// The publisher's notice before everything else, where he sells the game in a country that wants one.
class Health : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> health;  // the notice
    Ref<SpriteUIItem> continueButton;
    std::string NextScene;

protected:
    void Start() override;

private:
    void LoadNextScene() { World::Current().LoadScene(NextScene); }
};
