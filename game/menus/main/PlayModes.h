/*
 * Declares the menu panel where the player picks an opponent or mode. Four buttons have a click
 * handler apiece, and ChooseTankFor takes the level type for which a tank is to be chosen.
 */
#pragma once

#include "MainMenuPanel.h"
#include "PlayModeButton.h"

// The ways to play.
class PlayModes : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> playVsComputerButton;
    Ref<PlayModeButton> playVsFriend;
    Ref<PlayModeButton> playOnlinePvp;
    Ref<PlayModeButton> playTournaments;

protected:
    void OnEnable() override;
    void Begin() override;
    void Enter(MainMenuState state) override;

private:
    void PlayVsComputerButton_OnClick();
    void PlayVsFriendButton_OnClick();
    void PlayOnlinePvpButton_OnClick();
    void PlayTournamentsButton_OnClick();

    void ChooseTankFor(LevelType levelType);
};
