#pragma once

#include "LevelType.h"

enum class TankType;

// Whose turn it is to choose, where two tanks are chosen.
enum class ChooseTankVSFriendState { None = 0, PlayerLeftChoose = 1, PlayerRightChoose = 2 };

// What the player is about to play: the panels of the main menu share it.
struct MainMenuSelection {
    LevelType levelType = LevelType::VsAILevel;  // stays until another mode is chosen
    int SelectedTournamentNumber = 0;            // from 1; 0 outside of tournaments
    ChooseTankVSFriendState choosing = ChooseTankVSFriendState::None;
    TankType centredTank{};  // in the carousel

    bool AreTwoTanksChosen() const {
        return levelType == LevelType::OneVsOneLevel || levelType == LevelType::LevelTournament;
    }
    // All is chosen from the start again.
    void Begin(LevelType type) {
        levelType = type;
        SelectedTournamentNumber = 0;
        choosing = AreTwoTanksChosen() ? ChooseTankVSFriendState::PlayerLeftChoose : ChooseTankVSFriendState::None;
    }
};
