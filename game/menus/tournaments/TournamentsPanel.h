#pragma once

#include "MainMenuPanel.h"
#include "TournamentCell.h"

// The list of tournaments, and the ways to start them all anew: by itself after 22 hours, sooner for a video or gems.
class TournamentsPanel : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    std::vector<Ref<TournamentCell>> tournamentCells;
    Ref<SpriteUIItem> resetTournamentButton, resetTournamentByDiamondButton;
    Ref<SceneObject> timerObject;               // in place of the first
    Ref<SceneObject> lockedResetButtonDiamond;  // in place of the second
    std::vector<Ref<SpriteTextMesh>> gemCountLabels;
    Ref<SpriteTextMesh> timerLabel;
    int resetByGemPrice = 20;

protected:
    void OnEnable() override;
    void Update() override;
    void Enter(MainMenuState state) override;

private:
    void TournamentCell_Choose(int number);
    void ResetTournamentButton_OnClick();
    void ResetTournamentByDiamondButton_OnClick();

    bool IsAnyChestWaiting() const;
    bool IsAnyResetableTournaments() const;
    void ResetTournaments();
    void TakeFreeRound();
    void Refresh();
};
