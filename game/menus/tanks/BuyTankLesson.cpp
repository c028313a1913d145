/*
 * Picks one tank for the tutorial to point at and lights the way to it. Entering the panel or
 * gaining coins scrolls the carousel to that tank, and ShowLights then runs again on each
 * OnTankChanged, so the light moves as the tank arrives. Progress flags and coins are read afresh
 * each time, and nothing is cached here.
 */
#include "BuyTankLesson.h"

#include "ContentManager.h"
#include "MainMenuScreen.h"
#include "ProgressManager.h"
#include "TankCarousel.h"
#include "TankType.h"

COMPONENT(BuyTankLesson);

static ProgressManager& Progress() { return *ProgressManager::Instance(); }

void BuyTankLesson::Describe(Fields& fields) {
    MainMenuPanel::Describe(fields);
    FIELDS(tutorialButtonEffect);
}

void BuyTankLesson::OnEnable() {
    Listen(ProgressManager::CoinsUpdate, &BuyTankLesson::ProgressManager_CoinsUpdate);
    Listen(MainMenuScreen::OnTankChanged, &BuyTankLesson::MainMenuScreen_OnTankChanged);
}

bool BuyTankLesson::IsToUpgrade() {
    return !Progress().IsPassedTutorialUpgradeWeapon() && Progress().IsAvailableTutorialUpgradeWeapon();
}

bool BuyTankLesson::IsToBuy() const {
    // Upgrading comes first: while that lesson is open, buying waits even if coins suffice.
    return !IsToUpgrade() && !Progress().IsPassedTutorialByuTank() && Progress().IsAvailableTutorialBuyTank();
}

TankType BuyTankLesson::TutorialTank() const {
    if (IsToUpgrade()) {
        return Progress().AvailableTutorialTankType;
    }
    return IsToBuy() ? ContentManager::Instance()->GetExpensiveTank(Progress().Coins()) : TankType::None;
}

void BuyTankLesson::ProgressManager_CoinsUpdate(bool isIncrease) {
    // In other states nothing moves; Enter catches up later.
    if (Menu().CurrentMainState() != MainMenuState::SelectTank) {
        return;
    }
    if (isIncrease) {
        SelectTutorialBuyTank();
    } else {
        ShowLights();
    }
}

void BuyTankLesson::SelectTutorialBuyTank() {
    const TankType tank = TutorialTank();
    if (tank != TankType::None) {
        TankCarousel::In(Menu()).ScrollTo(tank);
    }
    ShowLights();
}

// The tank shines until it is in the middle, then the button does.
void BuyTankLesson::ShowLights() {
    const TankType tank = TutorialTank();
    const TankType centredTank = Selection().centredTank;
    // With no tutorial tank, None differs from the centred tank, so both cells and button stay
    // dark. A centred tank to upgrade lights neither.
    TankCarousel::In(Menu()).ShowLight(tank == centredTank ? TankType::None : tank);
    tutorialButtonEffect->SetActive(tank == centredTank && IsToBuy());
}
