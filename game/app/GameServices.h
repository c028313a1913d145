#pragma once

#include <functional>

// What the start of the game, and the player's return to it, ask of the rooms above. They hand their functions over
// before the first scene is loaded.
struct GameServices {
    std::function<void()> openProgress = [] {};  // the player's values are needed from now on
    std::function<int()> battleCount = [] { return 0; };
    std::function<void()> startTutorial = [] {};
    std::function<void()> showKeptResult = [] {};                // of a battle that the end of the game has cut off
    std::function<bool()> isSendingAway = [] { return false; };  // to a video, or to pay
    std::function<void()> offerMembership = [] {};               // the player was away for a while
    // The maker's other games, once after each start and whenever the player was away for a while. Tells whether
    // something was shown.
    std::function<void()> promoteAtStart = [] {};
    std::function<bool()> promoteOnReturn = [] { return false; };
    std::function<void()> leave = [] {};  // ends the program
};
