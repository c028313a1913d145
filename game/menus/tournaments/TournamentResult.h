#pragma once

#include "MainMenuPanel.h"
#include "Outcome.h"
#include "SpriteUIItem.h"

// After a tournament: cheers and the chest, or, for a moment, a sad figure over the list.
class TournamentResult : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    Ref<Outcome> victoryAnimation;
    Ref<SceneObject> tournamentResultLayouter;
    Ref<SpriteUIItem> tournamentResultClaimButton;
    std::vector<Ref<SkeletonAnimation>> chests;  // one for each tournament
    float defeatDuration = 3;

    bool IsThereIn(MainMenuState state) const override;

protected:
    void OnEnable() override;
    void Enter(MainMenuState state) override;

private:
    void TournamentResultClaimButton_OnClick();
    static int Number();  // of the tournament that was fought
};
