/*
 * Shows the continue button after a delay, then starts to read the main scene but holds it back
 * until the click. The click is listened for only once loadOperation is set, because the handler
 * uses it without a check.
 */
#include "SplashScreen.h"

#include "Constant.h"

COMPONENT(SplashScreen);

void SplashScreen::Describe(Fields& fields) { FIELDS(delayFade, nameMainScene, continueButton); }

Routine SplashScreen::LoadMainScene() {
    co_await Seconds(delayFade);
    continueButton->Owner().SetActive(true);
    co_await NextFrame();  // the button is seen before the reading, which takes a moment
    loadOperation = World::Current().LoadSceneInBackground(nameMainScene);
    loadOperation->isActivationAllowed = false;
    Listen(continueButton->OnClick, &SplashScreen::OnContinueButtonClicked);
}

void SplashScreen::OnContinueButtonClicked() {
    Constant::changeState(GamePoint::Start);
    loadOperation->isActivationAllowed = true;
}
