/*
 * Starts a battle of its level type when its sprite is clicked.
 */
#include "LevelButton.h"

#include "GameManager.h"
#include "LevelManager.h"
#include "MenuEvents.h"

COMPONENT(LevelButton);

void LevelButton::Describe(Fields& fields) { FIELDS(levelType); }

void LevelButton::OnEnable() { Listen(Ref(Get<SpriteUIItem>())->OnClick, &LevelButton::Item_OnClick); }

void LevelButton::Item_OnClick() {
    // Versus is set below, so further clicks do nothing. The level type is stored first, ready for
    // listeners and the new state.
    if (GameManager::Instance()->CurrentGameState() != GameState::Versus) {
        LevelManager::Instance()->currentLevelType = levelType;
        MenuEvents::OnPlayButtonClick(levelType);
        GameManager::Instance()->SetCurrentGameState(GameState::Versus);
    }
}
