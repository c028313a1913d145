#pragma once

// The modes of battle. Their numbers are stored in the player's values: they never change. Each has its template in
// templates/levels, which LevelManager.json lists.
enum class LevelType {
    None = 0,
    OneVsOneLevel = 1,
    VsAILevel = 2,
    TwoVsTwoLevel = 3,
    Multiplayer = 4,
    Conquest = 5,
    PlayerAndTwoAIVsThreeAI = 6,
    LevelTutorial = 7,
    LevelTournament = 8,
};
