/*
 * Sets the sprite when it is enabled and again when the language changes; a language other than zh
 * gets the en picture. Its object must have a Sprite.
 */
#include "LocalizationImage.h"

#include "LocalizationManager.h"
#include "SceneObject.h"
#include "Sprite.h"

COMPONENT(LocalizationImage);

void LocalizationImage::Describe(Fields& fields) { FIELDS(zh, en); }

void LocalizationImage::OnEnable() {
    Listen(LocalizationManager::OnLanguageChanged, &LocalizationImage::ShowPicture);
    ShowPicture();
}

void LocalizationImage::ShowPicture() {
    Get<Sprite>()->SetSprite(LocalizationManager::GetInstance().Language() == "zh" ? zh : en);
}
