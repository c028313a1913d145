#pragma once

#include "KxAndroidJavaSingletone.h"

// A service that counts players.
class KxGoogleAnalyticsManager {
public:
    static void Initialize() { KxAndroidJavaSingletone<KxGoogleAnalyticsManager>::CallStatic("KxGoogleManagerInit"); }
};
