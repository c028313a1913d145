/*
 * Loads the next scene at once on three channels; on the others it shows an object and waits for
 * the continue button.
 */
#include "Health.h"

#include "Constant.h"

COMPONENT(Health);

void Health::Describe(Fields& fields) { FIELDS(health, continueButton, NextScene); }

void Health::Start() {
    const std::string channel = Constant::getChannel();
    if (channel == "none" || channel == "overseas" || channel == "hwedu") {
        LoadNextScene();
    } else {
        health->SetActive(true);
        Listen(continueButton->OnClick, &Health::LoadNextScene);
    }
}
