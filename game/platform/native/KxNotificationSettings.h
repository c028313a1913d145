/*
 * Stores the icon's file name, of which ScheduleLocalNotification passes on only the stem.
 */
#pragma once

#include "AssetSingleton.h"

class KxNotificationSettings : public AssetSingleton<KxNotificationSettings> {
public:
    void Describe(Fields& fields) { FIELDS(iconFileName); }

    std::string iconFileName;  // of the phone's messages
};
