/*
 * Collects how each shot of the round was aimed and adds it to the debug rows, under the seed and
 * round that LevelMultiplayer holds. LevelMultiplayer calls AddFireMessage as a shot begins, and
 * the rows are built anew at each OnDebugGUI.
 */
#include "LevelMultiplayerDebug.h"

#include "LevelMultiplayer.h"
#include "MultiplayerManager.h"

COMPONENT(LevelMultiplayerDebug);

void LevelMultiplayerDebug::OnEnable() { Listen(CustomGUI::OnDebugGUI, &LevelMultiplayerDebug::CustomGUI_OnDebugGUI); }

void LevelMultiplayerDebug::AddFireMessage(float angle, float force, const std::string& nickname, bool isMyTank) {
    const int round = Get<LevelMultiplayer>()->RoundNumber();
    // The first shot of a new round empties the lists, so the last aims stay on show until then.
    // With 3 stored and round 4 coming in, exchange returns 3, keeps 4, and both are cleared.
    if (std::exchange(lastFireMessageRound, round) != round) {
        myFireMessage.clear();
        fireMessages.clear();
    }
    const std::string message = fmt::format("Angle:{} force:{} nickname:{}", angle, force, nickname);
    if (isMyTank) {
        myFireMessage = message;
    } else {
        fireMessages.push_back(message);
    }
}

void LevelMultiplayerDebug::CustomGUI_OnDebugGUI(DebugRows& rows) {
    const LevelMultiplayer& level = *Get<LevelMultiplayer>();
    const bool isMaster = MultiplayerManager::Instance()->AmIMasterPlayer();
    rows.push_back({{fmt::format("Master {}", isMaster ? "True" : "False")},
                    {fmt::format("RandomSeed {}", level.LastRandomSeed)},
                    {fmt::format("Round Number {}", level.RoundNumber())}});
    if (!myFireMessage.empty()) {
        rows.push_back({{"My param " + myFireMessage}});
    }
    for (const std::string& message : fireMessages) {
        rows.push_back({{"Not my param " + message}});
    }
    for (const std::string& nickname : aiNickname) {
        rows.push_back({{"Ai - " + nickname}});
    }
}
