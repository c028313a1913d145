/*
 * Fills a row of cells with weapon cards from the left. InitTank has to come before other calls of
 * InitCards if the tank's own weapons are to stand first.
 */
#include "ArsenalSlot.h"

#include "ContentManager.h"

COMPONENT(ArsenalSlot);

void ArsenalSlot::Describe(Fields& fields) {
    FIELDS(cardTemplate, slotCardCells, tankPanel, tankNameLabel, tankIconSprite);
}

void ArsenalSlot::InitTank(const GUITank& tank) {
    tankPanel->SetActive(true);
    tankIconSprite->SetSprite(tank.tankSpriteName);
    tankNameLabel->text = tank.tankName;
    InitCards(ContentManager::Instance()->WeaponTypesForTankType(tank.type));
}

void ArsenalSlot::InitCards(const std::vector<WeaponType>& weapons) {
    for (const WeaponType type : weapons) {
        const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(type);
        // The number of cards is also the next free cell: an unknown weapon leaves no gap, and
        // what comes after a full row is dropped.
        if (weapon && CardsCount() > 0) {
            cards.emplace_back(Clone(cardTemplate, slotCardCells[cards.size()]));
            cards.back()->Init(*weapon);
        }
    }
}
