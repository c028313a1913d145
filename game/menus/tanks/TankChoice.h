#pragma once

#include "MainMenuPanel.h"
#include "Scheduler.h"
#include "SpriteTextMesh.h"
#include "TweenScale.h"

// Takes the choice of one tank, or of two one after the other, and begins the battle.
class TankChoice : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> playerOneChooseLabel;  // whose turn it is
    Ref<TweenScale> switchTankTweenScale;      // turns it over when that changes
    Ref<TweenScale> idleChoosePlayerTween;
    float scrollDelay = 0.4f;      // seconds until a tank counts that is still on its way to the middle
    float playButtonDelay = 0.5f;  // the tank leaves meanwhile

    // The centred one. What is pressed while a choice is on its way, or was just made, doesn't count.
    void ChooseTank();
    // This choice is the last one before the battle.
    bool IsLastChoice() const;
    // The second player would take the first tank of a tournament back.
    bool IsTakingBack() const;

protected:
    void Enter(MainMenuState state) override;
    void Leave(MainMenuState) override { Scheduler::UnscheduleTask(std::exchange(decision, {})); }

private:
    void Decide();
    void ChooseFirst(TankType tankType);
    Routine TurnLabel();
    void ShowLabel();
    void PlayGame();

    Scheduler::Task decision;
};
