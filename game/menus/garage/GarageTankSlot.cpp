/*
 * Shows one tank of the catalogue and reports when it is chosen. Init has to come before
 * ChooseSlot, because the active flag of the lock sprite is the slot's only record of
 * availability, and ChooseSlot reads it back to pick the pad.
 */
#include "GarageTankSlot.h"

#include "ContentManager.h"

COMPONENT(GarageTankSlot);

void GarageTankSlot::Describe(Fields& fields) { FIELDS(slotButton, backSprite, tankSprite, lockSprite, lockColor); }

void GarageTankSlot::OnEnable() { Listen(slotButton->OnClick, &GarageTankSlot::SlotButton_OnClick); }

void GarageTankSlot::Init(const GUITank& tank) {
    cachedTankInfo = &tank;
    const bool isAvailable = ContentManager::Instance()->IsAvailableTankForPlay(tank.type);
    tankSprite->SetSprite(tank.tankSpriteName);
    tankSprite->color = isAvailable ? Color() : lockColor;
    lockSprite->SetActive(!isAvailable);
}

void GarageTankSlot::ChooseSlot(bool isChoose) {
    const bool isAvailable = !lockSprite->IsActive();
    backSprite->SetSprite(
        fmt::format("pad_{}_{}", isAvailable ? "unlocked" : "locked", isChoose ? "active" : "inactive"));
    // Unchoosing raises no event, so a listener may unchoose another slot from its handler without
    // setting off a loop.
    if (isChoose) {
        OnGarageSlotClick(this);
    }
}
