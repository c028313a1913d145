#pragma once

#include "MainMenuPanel.h"

// Buttons at the edge of the menu. They make room for the tanks of a tournament.
class SidePanel : public MainMenuPanel {
public:
    bool IsMadeFor(MainMenuState) const override { return false; }
    bool IsThereIn(MainMenuState state) const override {
        return MainMenuPanel::IsThereIn(state) &&
               (state != MainMenuState::SelectTank || Selection().SelectedTournamentNumber == 0);
    }
};
