/*
 * Turns a card count and the next level's need into fill, colour, label and arrow; weapons and
 * tanks both end in the private Show, whose stored numbers Add builds on.
 */
#include "CardsBar.h"

#include "ProgressManager.h"

COMPONENT(CardsBar);

void CardsBar::Describe(Fields& fields) { FIELDS(bar, blueSprite, greenSprite, label, blueArrow, greenArrow); }

void CardsBar::Show(const GUIWeapon& weapon) {
    const ProgressManager& progress = *ProgressManager::Instance();
    const int nextLevel = progress.GetWeaponLevel(weapon.type) + 1;
    Show(progress.GetWeaponCardsCount(weapon.type), weapon.UpgradeInfoByLevel(nextLevel).EnoughCardCount);
}

void CardsBar::Show(const GUITank& tank) {
    const ProgressManager& progress = *ProgressManager::Instance();
    const int nextLevel = progress.GetTankLevel(tank.type) + 1;
    Show(progress.GetTankCardsCount(tank.type), tank.UpgradeInfoByLevel(nextLevel).EnoughCardCount);
}

// 7 of 10 cards give a blue bar and "7/10"; three more through Add turn it green. When none are
// needed, the label is the bare count.
void CardsBar::Show(int newCards, int newNeeded) {
    cards = newCards;
    needed = newNeeded;
    bar->SetSprite(IsFull() ? greenSprite : blueSprite);
    bar->SetFillAmount(cards, needed);
    label->text = needed > 0 ? fmt::format("{}/{}", cards, needed) : std::to_string(cards);
    blueArrow->SetActive(!IsFull());
    greenArrow->SetActive(IsFull());
}
