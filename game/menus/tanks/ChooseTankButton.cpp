/*
 * Passes a click on to TankChoice and words the button by what that click would do.
 */
#include "ChooseTankButton.h"

#include "Constant.h"
#include "MainMenuScreen.h"
#include "TankChoice.h"

COMPONENT(ChooseTankButton);

void ChooseTankButton::Describe(Fields& fields) { FIELDS(label); }

void ChooseTankButton::OnEnable() {
    Listen(Ref(Get<SpriteUIItem>())->OnClick, &ChooseTankButton::Item_OnClick);
    Listen(MainMenuScreen::OnTankChanged, &ChooseTankButton::MainMenuScreen_OnTankChanged);
    // Later updates come through OnTankChanged, which TankChoice also raises when the tank stays
    // but the turn changes.
    ShowLabel();
}

TankChoice& ChooseTankButton::Choice() const {
    return *GetInParents<MainMenuScreen>()->GetInChildren<TankChoice>(true);
}

void ChooseTankButton::Item_OnClick() {
    if (GetInParents<MainMenuScreen>()->CurrentMainState() == MainMenuState::SelectTank) {
        Constant::changeState(GamePoint::TankChoice);
    }
    Choice().ChooseTank();
}

void ChooseTankButton::ShowLabel() {
    const char* key = "play";
    // Taking back is asked first, because two tanks are being chosen then as well and the second
    // test would hide it.
    if (Choice().IsTakingBack()) {
        key = "cancelchoose.tank";
    } else if (GetInParents<MainMenuScreen>()->selection.AreTwoTanksChosen()) {
        key = "choose.tank";
    }
    label->text = std::string("ui.screen.mainmenu.label.") + key;
}
