#pragma once

#include <set>

#include "Component.h"
#include "CustomGUI.h"

// Shows testers what must be alike on all devices of an online match, and how its players have aimed in this round.
class LevelMultiplayerDebug : public Component {
public:
    void AddFireMessage(float angle, float force, const std::string& nickname, bool isMyTank);
    // For whom a computer plays.
    void AddAi(const std::string& nickname) { aiNickname.insert(nickname); }
    void RemoveAi(const std::string& nickname) { aiNickname.erase(nickname); }

protected:
    void OnEnable() override;

private:
    void CustomGUI_OnDebugGUI(DebugRows& rows);

    std::string myFireMessage;
    std::vector<std::string> fireMessages;  // of the others
    std::set<std::string> aiNickname;
    int lastFireMessageRound = 0;
};
