/*
 * Lists the tanks as slots and shows the name and weapons of the selected one. The slots, the
 * catalogue and tanksScrollView share one order, so an index means the same tank in all three. A
 * click on a slot changes only what the garage displays; the choose button makes that tank the one
 * for play and returns to the menu.
 */
#include "GarageScreen.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "GarageBackground.h"
#include "LevelManager.h"

COMPONENT(GarageScreen);

void GarageScreen::Describe(Fields& fields) {
    GUIScreen::Describe(fields);
    FIELDS(garageTankSlotTemplate, scrollView, cellsInterval, tanksScrollView, tankLabel, weaponIcons, chooseButton,
           arsenalButton);
}

void GarageScreen::OnEnable() {
    Listen(GarageTankSlot::OnGarageSlotClick, &GarageScreen::GarageTankSlot_OnGarageSlotClick);
    Listen(tanksScrollView->OnSelectedTankChanged, &GarageScreen::GarageTanksScrollView_OnSelectedTankChanged);
    Listen(chooseButton->OnClick, &GarageScreen::ChooseButton_OnClick);
    Listen(arsenalButton->OnClick, &GarageScreen::ArsenalButton_OnClick);
}

void GarageScreen::Start() { InitializeGarageSlots(); }

// Searched for on each call; callers check the result, as the world may have no garage.
GarageBackground* GarageScreen::Garage() const { return Owner().GetWorld().FindFirst<GarageBackground>(); }

// The list begins at the selected tank.
void GarageScreen::InitializeGarageSlots() {
    // Stays at the first slot if the current type isn't in the catalogue.
    size_t selected = 0;
    for (const GUITank& tank : ContentManager::Instance()->allTanks) {
        GarageTankSlot* const slot = Clone(garageTankSlotTemplate, scrollView->contentContainer);
        // The slot isn't in the list yet, so the size is its own index: at an interval of 300 the
        // third stands at 600.
        slot->GetTransform().SetLocalPosition({static_cast<float>(garageSlots.size()) * cellsInterval, 0, 0});
        slot->Init(tank);
        slot->ChooseSlot(false);
        if (tank.type == LevelManager::Instance()->CurrentTankType()) {
            selected = garageSlots.size();
        }
        garageSlots.emplace_back(slot);
    }
    // Measured from the first slot to the last: 5 slots at 300 make 1200, not 1500.
    scrollView->contentLength = static_cast<float>(garageSlots.size() - 1) * cellsInterval;
    // Negative, because the content moves left to bring a later slot to the start: slot 2 at 300
    // gives -600.
    scrollView->SetContentOffsetValue(-static_cast<float>(selected) * cellsInterval);
    tanksScrollView->InitializeGarageTanks(garageSlots.size(), selected);
    garageSlots[selected]->ChooseSlot(true);
}

void GarageScreen::GarageTankSlot_OnGarageSlotClick(GarageTankSlot* target) {
    // Nothing is selected before the first click, and a second click on the same slot must not
    // unselect it.
    if (selectedSlot && selectedSlot != target) {
        selectedSlot->ChooseSlot(false);
    }
    selectedSlot = target;
    // Turns the slot into its index, by which the other scroll view knows the tank.
    tanksScrollView->MoveOnSlotClick(
        static_cast<size_t>(std::ranges::find(garageSlots, target, &Ref<GarageTankSlot>::Get) - garageSlots.begin()));
    const ContentManager& content = *ContentManager::Instance();
    const GUITank& tank = target->CachedTankInfo();
    tankLabel->text = tank.tankName;
    const std::vector<WeaponType>& weapons = content.WeaponTypesForTankType(tank.type);
    for (size_t i = 0; i < weaponIcons.size(); ++i) {
        // Icons without a weapon are switched off: with 3 icons and 2 weapons the third
        // disappears, and so does one whose type the catalogue doesn't know.
        const GUIWeapon* const weapon = i < weapons.size() ? content.GetWeaponByType(weapons[i]) : nullptr;
        weaponIcons[i]->Owner().SetActive(weapon);
        if (weapon) {
            weaponIcons[i]->SetSprite(weapon->weaponIconName);
        }
    }
    // The button is there only for tanks that can be played, which keeps others from becoming the
    // current one.
    chooseButton->Owner().SetActive(content.IsAvailableTankForPlay(tank.type));
    if (GarageBackground* const garage = Garage()) {
        garage->ChangeSelectedTank(tank.type);
    }
}

void GarageScreen::ChooseButton_OnClick() {
    // Relies on a slot having been selected, which the click handler does before it shows the
    // button.
    LevelManager::Instance()->SetCurrentTankType(selectedSlot->CachedTankInfo().type);
    if (const GarageBackground* const garage = Garage()) {
        // The click handler has passed the slot's type to the garage, so its current tank is the
        // one to be told.
        garage->GetCurrentGarageTank()->Choose(true);
    }
    GameManager::Instance()->SetCurrentGameState(GameState::Menu);
}

void GarageScreen::ArsenalButton_OnClick() { GameManager::Instance()->SetCurrentGameState(GameState::Arsenal); }
