/*
 * Draws one numbered place of the garage and answers its button. It keeps nothing of the box but
 * the number: a refresh and a click both ask GarageBoxManager for a copy of what stands there now.
 * Init gives the number and draws at once; after that, the manager's event and the ticks of its
 * timer cause the redraws.
 */
#include "GarageBox.h"

#include "BoxPopup.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "GarageBoxManager.h"
#include "PopupType.h"
#include "SceneObjectExtension.h"

COMPONENT(GarageBox);

void GarageBox::Describe(Fields& fields) {
    FIELDS(boxButton, roots, boxSprite, cardsCountLabel, lockedTimeLabel, timerLabel);
}

void GarageBox::OnEnable() {
    Listen(boxButton->OnClick, &GarageBox::BoxButton_OnClick);
    Listen(GarageBoxManager::OnBoxAdded, &GarageBox::GarageBoxManager_OnBoxAdded);
    Listen(GarageBoxManager::Instance()->Timer().OnTimerChanged, &GarageBox::Timer_OnTimerChanged);
}

void GarageBox::Init(int number) {
    boxNumber = number;
    Refresh();
}

void GarageBox::Refresh() {
    GarageBoxManager& manager = *GarageBoxManager::Instance();
    const Box box = manager.InitializeBoxWithNumber(boxNumber);
    ShowOnly(box.state, roots);
    const bool isThere = box.state != GarageBoxState::None;
    // An empty place can be pressed only while there is a shop screen, because the press then
    // leads there.
    boxButton->SetEnabled(isThere || GUIScreenManager::Instance()->GetScreenByType(ScreenType::Shop));
    boxSprite->Owner().SetActive(isThere);
    if (isThere) {
        boxSprite->SetSprite(box.info.boxSpriteName);
        cardsCountLabel->text = std::to_string(box.info.infoMessage.cards.size());
        // Whole hours, the rest is dropped: 5400 seconds give "1H".
        lockedTimeLabel->text = fmt::format("{}H", box.info.infoMessage.OpenTimeInSeconds() / 3600);
        const int seconds = static_cast<int>(manager.Timer().TimerInSeconds());
        // 7500 seconds give "2H 05MIN".
        timerLabel->text = fmt::format("{}H {:02}MIN", seconds / 3600, seconds / 60 % 60);
    }
}

void GarageBox::BoxButton_OnClick() {
    if (GarageBoxManager::Instance()->InitializeBoxWithNumber(boxNumber).state == GarageBoxState::None) {
        GameManager::Instance()->SetCurrentGameState(GameState::Shop);
    } else if (auto* const popup = GUIManager::ShowPopup<BoxPopup>(PopupType::BoxPopup)) {
        popup->ShowBox(boxNumber);
    }
}
