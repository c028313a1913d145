#pragma once

#include "KxAndroidJavaSingletone.h"

class KxGoogleAnalyticsManager {
public:
    static void Initialize() { KxAndroidJavaSingletone<KxGoogleAnalyticsManager>::CallStatic("KxGoogleManagerInit"); }
};
