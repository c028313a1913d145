/*
 * Schedules each message twice: through the phone's library and, by way of the replaceable run
 * function, as a systemd timer of the desktop. Old messages under the key are cancelled before new
 * ones are added, so cancelling is just scheduling with no dates. RunOnDesktop hands the words to
 * a shell script whose first argument is the unit's name.
 */
#include "KxNotificationManager.h"

#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <filesystem>

#include <fmt/format.h>

#include "KxAndroidJavaSingletone.h"
#include "KxNotificationSettings.h"

using Phone = KxAndroidJavaSingletone<KxNotificationManager>;

// The desktop's own timers call its own messages. Both take a moment, which the game doesn't wait for.
static constexpr const char* SCRIPT = R"((
    unit=$1; shift
    systemctl --user stop "$unit.timer"
    [ $# = 0 ] || systemd-run --user --unit="$unit" "$@"
) >/dev/null 2>&1 &)";

void KxNotificationManager::RunOnDesktop(Words command) {
    // The second "sh" becomes the script's $0, so the unit's name arrives as $1.
    command.insert(command.begin(), {"sh", "-c", SCRIPT, "sh"});
    std::vector<char*> words;
    for (std::string& word : command) {
        // These pointers lead into the strings of command, which must not change until the process
        // is spawned.
        words.push_back(word.data());
    }
    words.push_back(nullptr);
    pid_t process = 0;
    if (posix_spawnp(&process, "sh", nullptr, nullptr, words.data(), environ) == 0) {
        // Short, since the script puts its work in the background; without the wait the ended
        // shell would remain as a zombie.
        waitpid(process, nullptr, 0);
    }
}

static std::string UnitOf(std::string key) {
    // "daily gift" becomes "artillery-daily-gift". Keys that differ only in a space or hyphen
    // share one timer.
    std::ranges::replace(key, ' ', '-');
    return "artillery-" + key;
}

static std::string TimeOfDay(const DateTime& date) {
    return fmt::format("{:02}:{:02}:{:02}", date.Hour(), date.Minute(), date.Second());
}

void KxNotificationManager::ScheduleLocalNotification(const std::string& key, const std::string& title,
                                                      const std::string& body, const std::vector<DateTime>& fireDates) {
    Phone::CallStatic("KxNotificationManagerCancelAllLocalNotificationWithKey", key);
    // The name without folder and extension: "icons/bell.png" gives "bell".
    const std::string icon = std::filesystem::path(KxNotificationSettings::Instance()->iconFileName).stem();
    Words command{UnitOf(key)};
    for (const DateTime& date : fireDates) {
        // The phone gets the month first, as in 03/07/2025 09:05:00; the timer below gets
        // 2025-03-07 09:05:00.
        Phone::CallStatic("KxNotificationManagerScheduleLocalNotification", key, body, icon, title, body,
                          fmt::format("{:02}/{:02}/{:04} {}", date.Month(), date.Day(), date.Year(), TimeOfDay(date)),
                          1);
        command.push_back(
            fmt::format("--on-calendar={}-{:02}-{:02} {}", date.Year(), date.Month(), date.Day(), TimeOfDay(date)));
    }
    // Without dates the unit's name stands alone, so after the shift the script has no words left
    // and only stops the timer.
    if (!fireDates.empty()) {
        // The "--" keeps a title that begins with a hyphen from being read as an option.
        command.insert(command.end(), {"notify-send", "--", title, body});
    }
    run(std::move(command));
}

void KxNotificationManager::CancelAllLocalNotification(const std::string& key) {
    ScheduleLocalNotification(key, {}, {}, {});
}
