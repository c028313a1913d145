/*
 * Adds a row of three buttons to the debug screen: two open and close the match connection, the
 * third steps through the application versions. The row is put together anew whenever OnDebugGUI
 * is raised, so its labels follow the connection and the version of that moment.
 */
#include "CustomGUI.h"
#include "WebsocketsManager.h"
#include "World.h"

// What testers do with the connection to the match server.

static void ChooseNextVersion() {
    constexpr const char* VERSIONS[] = {"1.1", "1.2", "1.3", "1.4"};
    std::string& version = WebsocketsManager::Instance()->currentApplicationVersion;
    const auto current = std::ranges::find(VERSIONS, version);
    // A version that isn't in the list stays as it is. After the last one the choice starts again:
    // 1.3 gives 1.4, and 1.4 gives 1.1.
    if (current != std::end(VERSIONS)) {
        version = current + 1 == std::end(VERSIONS) ? VERSIONS[0] : current[1];
    }
}

static const BeforeFirstScene CONNECT([] {
    static const Subscription TESTERS = CustomGUI::OnDebugGUI.Subscribe([](DebugRows& rows) {
        const std::string note = WebsocketsManager::connection ? "" : " (禁用)";
        rows.push_back({{"Connect" + note, [] { WebsocketsManager::Instance()->Connect(); }},
                        {"Disconnect" + note, [] { WebsocketsManager::Instance()->Disconnect(); }},
                        {fmt::format("Version - {}", WebsocketsManager::Instance()->currentApplicationVersion),
                         ChooseNextVersion}});
    });
});
