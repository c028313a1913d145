#pragma once

#include "KxActivity.h"

struct KxApplicationVersionCamparator {
    // Only the phone knows: elsewhere every version counts as the latest.
    static bool IsCurrentGameVersionNotTheLatest() { return KxActivity::IsNeedUpdate(); }
};
