#pragma once

#include "Component.h"

// The ears: one in a scene.
class AudioListener : public Component {
public:
    static float Volume();
    static void SetVolume(float volume);
    // All sounds stand still.
    static bool IsPaused();
    static void SetPaused(bool isPaused);

protected:
    void OnEnable() override;
};
