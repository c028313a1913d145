#pragma once

#include <functional>

#include "SceneObject.h"

// The chest of a tournament that was won.
class TournamentPrize {
public:
    // Once for each win: the chest is in the player's stock from then on, whatever happens to the menu. It flies to the
    // menu's offer, from where it can be opened, and leaves its old place empty. The callback comes when it is there.
    static void Claim(int tournamentNumber, SceneObject& chest, std::function<void()> callback);
};
