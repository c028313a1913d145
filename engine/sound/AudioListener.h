#pragma once

#include "Component.h"

// The ears. Of several, the one that was enabled last hears.
class AudioListener : public Component {
public:
    static AudioListener* Current();  // none when the scene has none
    static float Volume();
    static void SetVolume(float volume);
    // All sounds stand still.
    static bool IsPaused();
    static void SetPaused(bool isPaused);

protected:
    void OnEnable() override;
    void OnDisable() override;
};
