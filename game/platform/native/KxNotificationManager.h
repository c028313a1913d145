#pragma once

#include <functional>
#include <string>
#include <vector>

#include "DateTime.h"

// Messages that the phone or the desktop shows at their time, also while the game isn't running.
class KxNotificationManager {
public:
    using Words = std::vector<std::string>;

    // Only the game that a player has started reaches the desktop: no test, and no tool.
    static inline std::function<void(Words command)> run = [](const Words&) {};
    static void RunOnDesktop(Words command);

    // In place of all that are scheduled under that key.
    static void ScheduleLocalNotification(const std::string& key, const std::string& title, const std::string& body,
                                          const std::vector<DateTime>& fireDates);
    static void CancelAllLocalNotification(const std::string& key);
};
