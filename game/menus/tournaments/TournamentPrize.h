#pragma once

#include <functional>

class Component;

// The chest of a tournament that was won.
class TournamentPrize {
public:
    // Once for each win: what the chest holds is the player's from then on, whatever happens to the menu. The chest
    // swells before it opens. The callback comes when the player has seen everything.
    static void Claim(int tournamentNumber, Component& chest, std::function<void()> callback);
};
