/*
 * Pays a reward of cards at once and then plays the show of it. BeginShow builds the tank, the row
 * of weapons and the large card, pays, and starts MainSequence, which sends the cards off in
 * flights. Arrive only moves the bar on the screen, so an interrupted show changes nothing about
 * what the player owns. Whether rewardCell is set decides everywhere if the cards go to a weapon
 * or to the tank. BeginHide removes all that BeginShow made.
 */
#include "GetWeaponPopup.h"

#include "AudioManager.h"
#include "ContentManager.h"
#include "OwedRewards.h"
#include "Scheduler.h"
#include "TankType.h"
#include "TweenPosition.h"
#include "VibrationManager.h"

COMPONENT(GetWeaponPopup);

static constexpr float FLIGHT_SECONDS = 0.3f;
static constexpr int MAX_FLIGHTS = 12;  // more cards fly in bundles

void GetWeaponPopup::Describe(Fields& fields) {
    CardsPopup::Describe(fields);
    FIELDS(tankName, tankNameTweenScale, animationRoot, animationRootScale, upgradeTankBar, tankWeaponsRoot,
           tankWeaponCellTemplate, weaponCellOffsetX, tankNewWeaponRoot, tankNewWeaponCellTemplate, cardTemplate);
}

void GetWeaponPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    CardsPopup::BeginShow(std::move(onFinished), immediately, delay);
    // Cards for a weapon name no tank, so the tank is looked up by the weapon.
    const TankType tank = reward.tank != TankType::None
                              ? reward.tank
                              : ContentManager::Instance()->GetTankTypeByWeaponType(reward.weapon);
    ShowTank(tank);
    ShowWeapons(tank);
    newWeaponCell = Clone(tankNewWeaponCellTemplate, tankNewWeaponRoot);
    newWeaponCell->Initialize(reward, reward.startPosition);
    // All bars show what was there before.
    OwedRewards::Pay(reward);
    StartRoutine(MainSequence());
}

void GetWeaponPopup::ShowTank(TankType type) {
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(type);
    tankName->text = tank ? tank->tankName : "";
    tankNameTweenScale->SetBeginStateImmediately();
    garageTank = GarageTank::CreateInPopup(type, animationRoot);
    upgradeTankBar->Owner().SetActive(reward.tank != TankType::None);
    if (tank && reward.tank != TankType::None) {
        upgradeTankBar->Show(*tank);
    }
}

void GetWeaponPopup::ShowWeapons(TankType type) {
    const std::vector<WeaponType>& weapons = ContentManager::Instance()->WeaponTypesForTankType(type);
    // Centres the row around 0: three weapons at an offset of 80 stand at -80, 0 and 80. For an
    // empty list the value is not used.
    float x = -weaponCellOffsetX * static_cast<float>(weapons.size() - 1) / 2;
    for (const WeaponType weaponType : weapons) {
        if (const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(weaponType)) {
            GUITankWeaponCell* const cell = Clone(tankWeaponCellTemplate, tankWeaponsRoot);
            cell->GetTransform().SetLocalPosition({x, 0, 0});
            cell->Initialize(*weapon, weaponType == reward.weapon);
            weaponCells.emplace_back(cell);
            if (weaponType == reward.weapon) {
                rewardCell = cell;
            }
        }
        // Also moves on for a weapon that was not found, which leaves a gap and keeps the others
        // in their places.
        x += weaponCellOffsetX;
    }
}

Routine GetWeaponPopup::MainSequence() {
    co_await Seconds(0.2f);
    newWeaponCell->MoveCell(0.4f);
    co_await Seconds(0.4f);
    newWeaponCell->BounceCell(0.1f);
    co_await Seconds(0.2f);
    tankNameTweenScale->SetEndState();
    for (const Ref<GUITankWeaponCell>& cell : weaponCells) {
        co_await Seconds(0.1f);
        cell->ShowCell();
    }
    co_await Seconds(0.2f);

    // Without a cell for the weapon, as with cards for the tank, the flights end at the tank.
    Transform& goal = rewardCell ? rewardCell->GetTransform() : animationRoot->GetTransform();
    const int flights = std::min(reward.count, MAX_FLIGHTS);
    for (int i = 0; i < flights; ++i) {
        co_await Seconds(0.1f);
        // The difference of two rounded-down shares loses no card: 30 cards in 12 flights go as 2,
        // 3, 2, 3 and so on, and add up to 30. Up to 12 cards fly one by one, and a count of 0
        // gives no flight and no division.
        FlyCards(reward.count * (i + 1) / flights - reward.count * i / flights, goal);
    }
    // Waits for the last flight to land. Without this, IsNextLevelReady would read a bar that
    // still lacks the last cards.
    co_await Seconds(FLIGHT_SECONDS + 0.1f);
    if (IsNextLevelReady()) {
        Celebrate();
        co_await Seconds(0.6f);
    }
    co_await Seconds(0.6f);
    HideBehindCurtain();
}

// The cards leave the large card at once, but reach the bar only when the flight is over. The
// flying copy is removed after the same time.
void GetWeaponPopup::FlyCards(int count, Transform& goal) {
    newWeaponCell->RemoveCards(count);
    GUIRouletteScrollCell* const card = Clone(cardTemplate, tankNewWeaponRoot);
    card->Init(reward);
    // The copy hangs under tankNewWeaponRoot, so the goal's place in the world is turned into that
    // root's space.
    TweenPosition::SetPosition(card->Owner(), tankNewWeaponRoot->ToLocal(goal.Position()), FLIGHT_SECONDS);
    Destroy(&card->Owner(), FLIGHT_SECONDS);
    Scheduler::CallMethodWithDelay(
        this, [this, count] { Arrive(count); }, FLIGHT_SECONDS);
}

void GetWeaponPopup::Arrive(int count) {
    if (rewardCell) {
        rewardCell->AddCards(count);
    } else {
        // The bar of the tank brings no sound or vibration here by itself, so both are given to
        // match GUITankWeaponCell::AddCards.
        upgradeTankBar->Add(count);
        AudioManager::Instance()->PlayAudioWithKey("FLY_CARD_IN_ROULETTE");
        VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    }
}

bool GetWeaponPopup::IsNextLevelReady() const { return rewardCell ? rewardCell->IsFull() : upgradeTankBar->IsFull(); }

void GetWeaponPopup::Celebrate() {
    if (rewardCell) {
        rewardCell->Celebrate();
        return;
    }
    AudioManager::Instance()->PlayAudioWithKey("ROULETTE_CARD_READY_TO_UP");
    animationRootScale->SetBeginStateImmediately();
    animationRootScale->SetEndState();
    if (garageTank) {
        garageTank->PlayBuyEffect();
    }
}

void GetWeaponPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    const auto remove = [](const auto& part) {
        if (part) {
            Destroy(&part->Owner());
        }
    };
    // Each field is emptied before its object is destroyed, so a second call finds nothing left to
    // remove.
    std::ranges::for_each(std::exchange(weaponCells, {}), remove);
    remove(std::exchange(newWeaponCell, nullptr));
    remove(std::exchange(garageTank, nullptr));
    // This was one of the weaponCells, so it is only cleared. ShowWeapons sets it just when a
    // weapon matches: an old value would draw the next tank's cards to a cell that is gone.
    rewardCell = nullptr;
    CardsPopup::BeginHide(std::move(onFinished), immediately, delay);
}
