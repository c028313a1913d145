#pragma once

#include "KxSplashSettings.h"
#include "Texture.h"

// Chooses the loading picture that suits the screen.
class KxSplashManager {
public:
    struct SplashData {
        Texture* texture = nullptr;  // none when there are no pictures
        float pixelsPerMeter = 1;    // so many pixels of it on one of the screen, so that it covers all
        Vector2 newResolution;       // what it then measures on the screen
    };
    static SplashData GetSplashData();

    // The nearest in size of those with the screen's proportions; without any, the nearest in proportions. None of
    // none.
    static const SplashInfo* GetBestFitSplashScreen(Vector2 screenSize, const std::vector<SplashInfo>& splashInfos);
};
