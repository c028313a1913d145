#pragma once

#include "SpriteBaseMesh.h"

// The picture of the start. It covers the window, whatever its shape, and stays over everything until the first screen
// of the main scene stands. In the world, a unit is a pixel of the window.
class GUISplashLoader : public SpriteBaseMesh {
public:
    void Describe(Fields& fields);

    float delayFade = 2;  // seconds of game time from then on
    float fadeTime = 0;

protected:
    void Awake() override;
    void OnEnable() override;

private:
    void Fit();
    void GameManager_OnStartFinished() { StartRoutine(FadeSplash()); }
    Routine FadeSplash();
};
