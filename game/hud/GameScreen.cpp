/*
 * Runs the classic battle HUD on top of BattleScreen: most overrides call the base method and add
 * what this screen shows besides. The fire button depends on two things, whether the player's tank
 * stands and isFireButtonActive, which the click handler checks before it fires. While a touch
 * lasts, from BeginTouch to EndTouch, the other buttons are locked. Names and badges come in
 * through InitHUDWithNicknames, which Start also asks the level for.
 */
#include "GameScreen.h"

#include "AdvertisingManager.h"
#include "Constant.h"
#include "ContentManager.h"
#include "EmojiPanel.h"
#include "GUIManager.h"
#include "HealthBars.h"
#include "Level.h"
#include "LevelManager.h"
#include "PopupType.h"
#include "SceneObjectExtension.h"
#include "Tank.h"
#include "TankNavigationArrow.h"
#include "Time.h"
#include "TouchArea.h"
#include "TweenScale.h"

COMPONENT(GameScreen);

void GameScreen::Describe(Fields& fields) {
    BattleScreen::Describe(fields);
    FIELDS(fireSprites, fireDisabledSprites, fireSpriteDisabled, fireTweenScale, hudRootCell, healthBars,
           leftPlayerNick, rightPlayerNick, leftIconSprite, rightIconSprite, menuRoot);
}

void GameScreen::Awake() {
    BattleScreen::Awake();
    areControlsBoundToView = false;
}

void GameScreen::OnEnable() {
    BattleScreen::OnEnable();
    Listen(TankEngine::OnMovingStateChanged, &GameScreen::TankEngine_OnMovingStateChanged);
}

void GameScreen::Start() {
    BattleScreen::Start();
    Level* const level = CurrentLevel();
    if (level && level->levelType == LevelType::LevelTournament) {
        hudRootCell->Owner().SetActive(false);
        // Besides being hidden, the cell gets size zero, so that the layout keeps no room for it.
        hudRootCell->SetSizeValue(0);
    }
    fuelControl->ShowImmediately();
    if (level) {
        level->InitHUDWithNicknames();  // the match may have begun before this screen was there
    }
}

void GameScreen::CustomUpdate() {
    BattleScreen::CustomUpdate();
    healthBars->CustomUpdate(Time::Delta());
}

// The first finger has the buttons to itself.
void GameScreen::BeginTouch() {
    BattleScreen::BeginTouch();
    SetOtherButtonsTouchable(false);
}

void GameScreen::EndTouch() {
    // Unlocking comes before the base call, the reverse of BeginTouch, so whatever the base class
    // does at the end of a touch finds the buttons touchable again.
    SetOtherButtonsTouchable(true);
    BattleScreen::EndTouch();
}

void GameScreen::SetOtherButtonsTouchable(bool isTouchable) {
    std::vector<const Component*> buttons{fireButton, weaponSelectButton, emojiPanel};
    buttons.insert(buttons.end(), menuButtons.begin(), menuButtons.end());
    // The arrows are looked up at each call, so one that has been added since the last touch is
    // covered too. Buttons that are null or have no TouchArea are skipped below.
    const std::vector<TankNavigationArrow*> arrows = Owner().GetAllInChildren<TankNavigationArrow>(true);
    buttons.insert(buttons.end(), arrows.begin(), arrows.end());
    for (const Component* button : buttons) {
        if (TouchArea* const area = button ? button->GetInChildren<TouchArea>(true) : nullptr) {
            area->SetEnabled(isTouchable);
        }
    }
}

void GameScreen::FireButton_OnClick() {
    if (isFireButtonActive) {
        Fire();
    }
}

void GameScreen::TankEngine_OnMovingStateChanged(Tank* tank, MovingState state) {
    // Braking changes nothing, as the tank still rolls: through MoveLeft, Braking and None the
    // button is off, off and on again. Other tanks don't touch it.
    if (tank == PlayerTank() && state != MovingState::Braking) {
        const bool isStanding = state == MovingState::None;
        fireButton->SetEnabled(isStanding);
        SetAllActive(fireSprites, isStanding);
        SetAllActive(fireDisabledSprites, !isStanding);
    }
}

void GameScreen::EnableFireButtons(bool isEnable) {
    BattleScreen::EnableFireButtons(isEnable);
    // Only the first ready sprite is switched on here, and the check for an empty list must stay,
    // since front() needs an element.
    if (isEnable && !fireSprites.empty()) {
        fireSprites.front()->SetActive(true);
    }
    fireSpriteDisabled->SetActive(!isEnable);
}

void GameScreen::EnableDisabledFireButtons(bool isEnable) {
    fireSpriteDisabled->SetActive(isEnable);
    SetAllActive(fireSprites, !isEnable);
    // The flag is the opposite of isEnable, so equal values mean a real change and different ones
    // mean that the button is already as asked. Only a change drops the running touch, and only a
    // return to active plays the tween.
    if (isEnable != isFireButtonActive) {
        return;
    }
    isFireButtonActive = !isEnable;
    touchType = TouchType::None;
    if (isFireButtonActive) {
        fireTweenScale->ResetTween();
        fireTweenScale->SetEnabled(true);
    }
}

void GameScreen::EnableMenuButtons(bool isEnable) {
    BattleScreen::EnableMenuButtons(isEnable);
    menuRoot->SetActive(isEnable);
}

void GameScreen::MenuButton_OnClick() {
    Constant::changeState(GamePoint::MenuInBattle);
    // Without a level the state counts as Finish, so no pause popup opens.
    const LevelState state = CurrentLevel() ? CurrentLevel()->CurrentLevelState() : LevelState::Finish;
    if (state != LevelState::PreFinish && state != LevelState::Finish) {
        OnMenuButtonPressed();
        AdvertisingManager::Instance()->HideBanner();
        GUIManager::ShowPopup(PopupType::PausePopup);
    }
}

// Clamps the index into the list: with 5 badges, -1 shows the first and 9 the last. The negative
// case is handled before the cast, since -1 as size_t would be huge and pick the last badge. An
// empty list leaves the sprite as it is.
static void ShowBadge(Sprite& sprite, const std::vector<std::string>& badges, int index) {
    if (!badges.empty()) {
        sprite.SetSprite(badges[std::min(static_cast<size_t>(std::max(index, 0)), badges.size() - 1)]);
    }
}

void GameScreen::InitHUDWithNicknames(const std::string& leftName, const std::string& rightName) {
    leftPlayerNick->text = leftName;
    rightPlayerNick->text = rightName;
    const Level* const level = CurrentLevel();
    // The names are shown in any case, but the badges read tanks from both teams and so need a
    // battle that still goes on.
    if (!level || level->IsOver()) {
        return;
    }
    const ContentManager& content = *ContentManager::Instance();
    // In a tournament the newest tank is the one that fights, and each cup has its own picture.
    ShowBadge(*leftIconSprite, content.allTanksLevels, level->FirstTeamTanks().back()->CurrentTankLevel());
    if (level->levelType == LevelType::LevelTournament) {
        // Tournament numbers count from 1 and the icons from 0, so number 3 takes icon 2.
        ShowBadge(*rightIconSprite, content.allTournmaentIcons,
                  LevelManager::Instance()->CurrentChoosedTournament.number - 1);
    } else {
        ShowBadge(*rightIconSprite, content.allTanksLevels, level->SecondTeamTanks().front()->CurrentTankLevel());
    }
}
