#pragma once

#include "Event.h"
#include "KxAndroidJavaSingletone.h"

// Interstitials for the maker's other games.
class KxTapdaqManager {
public:
    static inline Event<bool> OnTapdaqInterstitialShow;  // false when it could not be shown
    static inline Event<> OnTapdaqInterstitialFinish;

    static void Initialize() {}
    static bool IsInterstitialAvailable() { return Library::CallStatic<bool>("KxTapdaqIsInterstitialAvailable"); }
    static void ShowInterstitial() { Library::CallStatic("KxTapdaqShowInterstitial"); }

private:
    using Library = KxAndroidJavaSingletone<KxTapdaqManager>;
};
