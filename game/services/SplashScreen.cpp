/*
 * Loads the main scene in the background after a delay, and holds it back until the player presses
 * continue.
 */
#include "SplashScreen.h"

#include "Constant.h"

COMPONENT(SplashScreen);

void SplashScreen::Describe(Fields& fields) { FIELDS(delayFade, nameMainScene, continueButton); }

Routine SplashScreen::LoadMainScene() {
    co_await Seconds(delayFade);
    loadOperation = World::Current().LoadSceneInBackground(nameMainScene);
    loadOperation->isActivationAllowed = false;
    // Shown only now, because a press needs loadOperation to be set.
    continueButton->Owner().SetActive(true);
    Listen(continueButton->OnClick, &SplashScreen::OnContinueButtonClicked);
}

void SplashScreen::OnContinueButtonClicked() {
    Constant::changeState(GamePoint::Start);
    loadOperation->isActivationAllowed = true;
}
