/*
 * Combines stored settings with values from elsewhere: the debug flag with the build's own, the
 * manifest elements with the key.
 */
#include "KxAppLovinSettings.h"

bool KxAppLovinSettings::IsDebug() const {
    if (enableDebug && !CustomDebug::Enable) {
        Log::Warning("You can't enable debug in AppLovin in not development build!");
    }
    return enableDebug && CustomDebug::Enable;
}

const std::vector<AndroidManifestElement>& KxAppLovinSettings::AndroidManifestElements() {
    if (!androidManifestElements.empty()) {
        // Changes the stored element, not a copy, which is why this method can't be const.
        androidManifestElements.front().SetValues(std::array{SDKKey()});
    }
    return androidManifestElements;
}
