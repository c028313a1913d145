#pragma once

#include "MainMenuPanel.h"
#include "TournamentEnemies.h"

// While the player chooses two tanks for a tournament: what awaits them, and who was chosen so far.
class TournamentPanel : public MainMenuPanel {
public:
    // A place for a chosen tank.
    struct Slot {
        void Describe(Fields& fields) { FIELDS(icon, next); }

        Ref<Sprite> icon;
        Ref<SceneObject> next;  // marks the place that is filled next
    };

    void Describe(Fields& fields);

    Ref<SpriteTextMesh> tournamentNameLabel;
    Ref<Sprite> iconSprite;
    std::vector<std::string> iconSprites;  // one for each tournament
    Ref<TournamentEnemies> enemies;
    Slot first, second;

    bool IsThereIn(MainMenuState state) const override;

protected:
    void OnEnable() override;
    void Enter(MainMenuState state) override;

private:
    void MainMenuScreen_OnTournamentTankChosen(TankType tankType, bool isFirst);
    static void SetTank(const Slot& slot, TankType tankType);
};
