/*
 * Keeps one arrow for each tank of the battle. Tanks get theirs from the creation event or, if
 * they were there earlier, from Start, and lose it at their death. After each such change
 * ShareArrows gives the list to the arrows anew. A press on an arrow flies the camera to its tank.
 */
#include "NavigationArrows.h"

#include "CameraController.h"
#include "IBattle.h"
#include "Tank.h"

COMPONENT(NavigationArrows);

void NavigationArrows::Describe(Fields& fields) { FIELDS(tankNavigationArrowTemplate); }

void NavigationArrows::OnEnable() {
    Listen(IBattle::OnTankCreate, &NavigationArrows::Level_OnTankCreate);
    Listen(IBattle::OnTankDeathEvent, &NavigationArrows::Level_OnTankDeathEvent);
    Listen(TankNavigationArrow::OnTankNavigationArrowPressed,
           &NavigationArrows::TankNavigationArrow_OnTankNavigationArrowPressed);
}

// The match may have begun before the screen was there.
void NavigationArrows::Start() {
    if (const IBattle* const battle = IBattle::Current()) {
        // Uses the event's own handler, whose check for an existing arrow keeps a tank that is met
        // both ways from getting two.
        std::ranges::for_each(battle->Tanks(), [this](Tank* tank) { Level_OnTankCreate(tank); });
    }
}

void NavigationArrows::Level_OnTankCreate(Tank* tank) {
    const auto isOfTank = [&](const TankNavigationArrow* arrow) { return arrow && arrow->ParentTank() == tank; };
    if (std::ranges::none_of(tankNavigationArrows, isOfTank)) {
        TankNavigationArrow* const arrow = Clone(&*tankNavigationArrowTemplate, &GetTransform());
        arrow->SetParentTank(tank);
        tankNavigationArrows.emplace_back(arrow);
        // Comes after the new arrow is in the list, so that it is handed to the others and gets
        // the list itself.
        ShareArrows();
    }
}

void NavigationArrows::Level_OnTankDeathEvent(Tank* tank) {
    // The objects are destroyed while the list still leads to them; the entries go afterwards.
    for (const TankNavigationArrow* arrow : tankNavigationArrows) {
        if (arrow && arrow->ParentTank() == tank) {
            Destroy(&arrow->Owner());
        }
    }
    // Entries that have become empty go as well, so the test holds whether a destroyed arrow still
    // answers or already reads as null.
    std::erase_if(tankNavigationArrows,
                  [&](const TankNavigationArrow* arrow) { return !arrow || arrow->ParentTank() == tank; });
    ShareArrows();
}

void NavigationArrows::ShareArrows() {
    for (TankNavigationArrow* arrow : tankNavigationArrows) {
        arrow->SetArrows(tankNavigationArrows);
    }
}

void NavigationArrows::TankNavigationArrow_OnTankNavigationArrowPressed(Tank* tank) {
    CameraController* const camera = CameraController::InstanceIfExist();
    // The press may come without a tank, or when no camera controller exists; then nothing
    // happens.
    if (tank && camera) {
        camera->FlyToTank(*tank, 0.2f);
    }
}
