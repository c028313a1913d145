#include "GarageScreen.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "GarageBackground.h"
#include "LevelManager.h"

COMPONENT(GarageScreen);

void GarageScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(garageTankSlotTemplate, scrollView, cellsInterval, tankLabel, weaponIcons, chooseButton, arsenalButton);
}

void GarageScreen::OnEnable() {
    Listen(GarageTankSlot::OnGarageSlotClick, &GarageScreen::GarageTankSlot_OnGarageSlotClick);
    Listen(chooseButton->OnClick, &GarageScreen::ChooseButton_OnClick);
    Listen(arsenalButton->OnClick, &GarageScreen::ArsenalButton_OnClick);
}

void GarageScreen::Start() { InitializeGarageSlots(); }

void GarageScreen::InitializeGarageSlots() {
    const TankType current = LevelManager::Instance()->CurrentTankType();
    for (const GUITank& tank : ContentManager::Instance()->allTanks) {
        GarageTankSlot* const slot = Clone(garageTankSlotTemplate, scrollView->contentContainer);
        slot->GetTransform().SetLocalPosition({static_cast<float>(garageSlots.size()) * cellsInterval, 0, 0});
        slot->Init(tank);
        garageSlots.emplace_back(slot);
    }
    scrollView->contentLength = static_cast<float>(garageSlots.size() - 1) * cellsInterval;
    for (const auto& slot : garageSlots) {
        slot->ChooseSlot(slot->CachedTankInfo().type == current);
    }
}

void GarageScreen::GarageTankSlot_OnGarageSlotClick(GarageTankSlot* target) {
    if (selectedSlot && selectedSlot != target) {
        selectedSlot->ChooseSlot(false);
    }
    selectedSlot = target;
    const ContentManager& content = *ContentManager::Instance();
    const GUITank& tank = target->CachedTankInfo();
    tankLabel->text = tank.tankName;
    const std::vector<WeaponType>& weapons = content.WeaponTypesForTankType(tank.type);
    for (size_t i = 0; i < weaponIcons.size(); ++i) {
        const GUIWeapon* const weapon = i < weapons.size() ? content.GetWeaponByType(weapons[i]) : nullptr;
        weaponIcons[i]->Owner().SetActive(weapon);
        if (weapon) {
            weaponIcons[i]->SetSprite(weapon->weaponIconName);
        }
    }
    chooseButton->Owner().SetActive(content.IsAvailableTankForPlay(tank.type));
    if (auto* const garage = Owner().GetWorld().FindFirst<GarageBackground>()) {
        garage->ChangeSelectedTank(tank.type);
    }
}

void GarageScreen::ChooseButton_OnClick() {
    LevelManager::Instance()->SetCurrentTankType(selectedSlot->CachedTankInfo().type);
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
}

void GarageScreen::ArsenalButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Arsenal); }
