/*
 * Looks key up when it is enabled and again when the language changes, and overwrites the label's
 * text. Its object must have a SpriteTextMesh.
 */
#include "LocalizationText.h"

#include "LocalizationManager.h"
#include "SceneObject.h"
#include "SpriteTextMesh.h"

COMPONENT(LocalizationText);

void LocalizationText::Describe(Fields& fields) { FIELDS(key); }

void LocalizationText::OnEnable() {
    Listen(LocalizationManager::OnLanguageChanged, &LocalizationText::ShowText);
    ShowText();
}

void LocalizationText::ShowText() { Get<SpriteTextMesh>()->text = LocalizationManager::GetInstance().GetValue(key); }
