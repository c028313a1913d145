#pragma once

#include "GUIScreen.h"
#include "MainMenuPanel.h"
#include "SpriteUIItem.h"

// The hub of the game, in front of the garage: every battle starts here. It knows the state that the player is in, and
// the way back; what there is to see and to do in it, the panels below it know.
class MainMenuScreen : public GUIScreen {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> arsenalButton;  // the way back

    static inline Event<TankType> OnTankChanged;  // another one is centred, or it was bought or gained a level
    static inline Event<TankType, bool> OnTournamentTankChosen;  // whether it is the first; none when it is taken back

    MainMenuSelection selection;

    MainMenuState CurrentMainState() const { return mainMenuState; }
    void ChangeState(MainMenuState newState);
    void ChangeStateForward(MainMenuState newState);
    void ChangeStateBackward();
    bool HasPanelFor(MainMenuState state) const;

    // Both tanks of a tournament are chosen from the start again.
    void TournamentStart(MainMenuState state);

    // While something happens that the player has asked for. When the screen goes, they are free in any case.
    void LockTouches(float seconds);

protected:
    void OnEnable() override;
    void Start() override;
    void OnDisable() override { UnlockTouches(); }

private:
    void ArsenalButton_OnClick();
    void ReturnFromBattle();
    void UnlockTouches();

    MainMenuState mainMenuState = MainMenuState::SelectGameMode;
    std::vector<MainMenuState> menuStateStack;
    std::vector<MainMenuPanel*> panels;
};
