#pragma once

#include "Event.h"
#include "LevelType.h"

enum class MainMenuState {
    SelectGameMode = 0,
    SelectTank = 1,
    UpgradeWeapons = 2,
    Tournament = 3,
    TournamentResult = 4
};

// What the rooms below the menus hear of them.
struct MenuEvents {
    static inline Event<LevelType> OnPlayButtonClick;  // a match of that kind will follow
    static inline Event<bool> OnIsHideTanks;           // the tank of the garage goes, or comes back
    static inline Event<> TankColliderClick;           // somebody touched it
    static inline Event<bool> OnVictory;               // the garage celebrates until it hears false
    static inline Event<bool> OnOpenChest;             // a chest is being opened in front of the garage, or no more
    static inline Event<bool> OnChestShopShowing;
    static inline Event<> OnFreeChestClaimed;  // the game server's, in the top bar

    static inline Event<MainMenuState> OnStateChanged;  // of the main menu
    static inline MainMenuState currentMainState = MainMenuState::SelectGameMode;
};
