/*
 * Shows the weapon matrix, a card for one weapon and the progress of the collection. A click on a
 * cell puts its weapon on the card; until then the card shows the first opened weapon. The matrix
 * is filled anew whenever the screen begins to show, while clicks are connected once, in Start.
 */
#include "ArsenalScreen.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "LocalisationManager.h"
#include "ProgressManager.h"

COMPONENT(ArsenalScreen);

void ArsenalScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(weaponMatrix, weaponCard, backButton, labelProgress);
}

void ArsenalScreen::OnEnable() {
    Listen(backButton->OnClick, &ArsenalScreen::BackButton_OnClick);
    ProgressManager& progress = *ProgressManager::Instance();
    progress.SetArsenalViewCount(progress.ArsenalViewCount() + 1);
}

void ArsenalScreen::Start() {
    for (const auto& cell : weaponMatrix->AllWeapons()) {
        Listen(Ref(cell->Get<SpriteUIItem>())->OnClickUIItem, &ArsenalScreen::MatrixWeaponCell_OnClick);
    }
    // Relies on at least one opened weapon that the catalogue knows.
    weaponCard->Init(
        *ContentManager::Instance()->GetWeaponByType(ProgressManager::Instance()->OpenedWeapons().front()));
    ShowProgress();
}

void ArsenalScreen::MatrixWeaponCell_OnClick(SpriteUIItem* item) {
    weaponCard->Init(*ContentManager::Instance()->GetWeaponByType(item->Get<MatrixWeaponCell>()->CurrentWeaponType()));
}

void ArsenalScreen::ShowProgress() const {
    const ProgressManager& progress = *ProgressManager::Instance();
    const ContentManager& content = *ContentManager::Instance();
    int sum = 0;
    for (const WeaponType type : progress.OpenedWeapons()) {
        // Levels above the maximum count as the maximum, so one weapon can't make up for another.
        sum += std::clamp(progress.GetWeaponLevel(type), 0, MAX_WEAPON_LEVEL);
    }
    // With 12 weapons, 2 of them only in the game, the total is 30. Levels 5, 2 and 1 add up to 3
    // + 2 + 1 = 6, which gives 20%.
    const size_t total = (content.allWeapons.size() - content.typeOnlyInGame.size()) * MAX_WEAPON_LEVEL;
    labelProgress->text =
        fmt::format("{} {:.0f}%", LocalisationManager::LocalizedStringOrSource("ui.screen.arsenal.progress.label"),
                    100.0 * sum / static_cast<double>(total));
}

void ArsenalScreen::BeginShow(Callback onFinished, bool immediately, float delay) {
    // The cells are ready before the base class starts to show the screen.
    weaponMatrix->SetupWeapons();
    weaponMatrix->ShowWeapons();
    GUIScreen::BeginShow(std::move(onFinished), immediately, delay);
}

void ArsenalScreen::BackButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Menu); }
