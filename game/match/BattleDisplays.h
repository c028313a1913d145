#pragma once

#include "IBattle.h"

class Component;

// What stands over the tanks of a battle: names, health, and what the player aims by.
class BattleDisplays {
public:
    // Those that belong to that state of the match.
    static void SetActiveGUIObjects(IBattle& battle, LevelState state);
    // Where the battle camera shows their tanks now.
    static void Place(const std::vector<Tank*>& tanks);
    // To the place on the interface under which the battle camera shows a point. While it does, the display comes no
    // nearer to the sides of the window than the margin; one that stands beside the point then climbs over it. Lengths
    // are in reference pixels.
    static void PlaceOver(Component* display, Vector3 position, Vector2 offset, float margin = -INFINITY);
};
