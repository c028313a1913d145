/*
 * Forwards banner calls by name to the phone's library and keeps no state of its own.
 */
#pragma once

#include "KxAndroidJavaSingletone.h"

// The banner.
class KxAdmobManager {
public:
    static void Initialize() {}
    // False as well when the library's answer isn't a bool.
    static bool IsBannerAvailable() { return Library::CallStatic<bool>("KxAdmobIsBannerAvalaible"); }
    static void ShowBanner() { Library::CallStatic("KxAdmobShowBanner"); }
    static void HideBanner() { Library::CallStatic("KxAdmobHideBanner"); }

private:
    using Library = KxAndroidJavaSingletone<KxAdmobManager>;
};
