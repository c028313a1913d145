#include "Health.h"

#include "Constant.h"
#include "LocalizationManager.h"

COMPONENT(Health);

void Health::Describe(Fields& fields) { FIELDS(health, continueButton, NextScene); }

void Health::Start() {
    LocalizationManager::GetInstance();  // chooses the language of the publisher's texts, unless the player did
    const std::string channel = Constant::getChannel();
    if (channel == "none" || channel == "overseas" || channel == "hwedu") {
        LoadNextScene();
    } else {
        health->SetActive(true);
        Listen(continueButton->OnClick, &Health::LoadNextScene);
    }
}
