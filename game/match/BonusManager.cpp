/*
 * Drops crates when the match enters BonusTime and announces the end with OnAllBoxDropped. One
 * crate may fall by chance, on a free place or near the player; besides that, tanks that run short
 * of weapons get regular ones. Both kinds are made by CreateBonusBox and share the list
 * bonusBoxes, from which a crate removes itself when it is disabled. The event is raised on each
 * pass through BonusTime, even if nothing falls, because the match waits for it.
 */
#include "BonusManager.h"

#include "ContentManager.h"
#include "GameManager.h"
#include "IBattle.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TerrainManager.h"

COMPONENT(BonusManager);

void BonusManager::Describe(Fields& fields) {
    FIELDS(bonusBoxTemplate, maxBoxCount, propability, boxDropRoundsNumbers);
}

void BonusManager::OnEnable() {
    Listen(IBattle::OnLevelStateChanged, &BonusManager::Level_OnLevelStateChanged);
    Listen(GameManager::OnGameStateChanged, &BonusManager::GameManager_OnGameStateChanged);
}

void BonusManager::GameManager_OnGameStateChanged(GameState, GameState state) {
    if (state == GameState::Menu) {
        // Crate numbers start from 0 again for the next battle. They also seed the gifts, so
        // devices that share a match have to count alike.
        CounterID = 0;
        bonusBoxes.clear();
    }
}

void BonusManager::Level_OnLevelStateChanged(LevelState newState, LevelState) {
    constexpr float BONUS_BOX_DELAY = 0.2f;
    if (newState != LevelState::BonusTime) {
        return;
    }
    const IBattle& battle = *IBattle::Current();
    const bool isDropping = battle.GetLevelType() != LevelType::LevelTutorial && IBattle::IsDecidedHere();
    // The order of the conditions matters: DropRandomBox creates a crate, so it comes last. The
    // list is counted before this turn's regular crates join it.
    const bool isRandomDropped = isDropping && static_cast<int>(bonusBoxes.size()) < maxBoxCount &&
                                 IsTimeForRandomBox(battle.RoundNumber()) && DropRandomBox();
    if (isDropping) {
        DropRegularBoxes();
    }
    if (isRandomDropped) {
        Scheduler::CallMethodWithDelay(
            this, [] { OnAllBoxDropped(); }, BONUS_BOX_DELAY);
    } else {
        OnAllBoxDropped();
    }
}

// Rounds are counted for each side: a full round has two. Never in two turns that follow each other.
bool BonusManager::IsTimeForRandomBox(int roundNumber) const {
    for (const int fullRounds : boxDropRoundsNumbers) {
        // With 3 full rounds, turns is 6, so rounds 5 and 6, then 11 and 12, are due: one for each
        // side. A crate in round 5 rules out round 6, but if the chance failed in 5, round 6 gets
        // its own try. An entry of 0 becomes 1, which makes every round due.
        const int turns = std::max(2 * fullRounds, 1);
        const bool isDue = roundNumber % turns == 0 || (roundNumber + 1) % turns == 0;
        if (isDue && lastDropBoxRoundNumber != roundNumber - 1) {
            // The first entry that is due settles the matter, so there is one draw a turn however
            // many entries match.
            return Random::Range(0, 100) < propability;
        }
    }
    return false;
}

bool BonusManager::DropRandomBox() {
    constexpr float BONUS_SPAWN_Y = 7000;
    constexpr float ABOVE_TANK = 1000;
    IBattle& battle = *IBattle::Current();
    const std::optional<float> place = FreePlace();
    if (!place) {
        return false;
    }
    lastDropBoxRoundNumber = battle.RoundNumber();
    if (battle.GetLevelType() != LevelType::VsAILevel) {
        CreateBonusBox({*place, BONUS_SPAWN_Y, 0}, false, "");
        return true;
    }
    // Against the computer, somewhere the player can drive to.
    for (Tank* tank : battle.Tanks()) {
        if (!tank->IsAI()) {
            const float x = tank->Position().x;
            // The engine gives distances, not places: a tank at 500 that can go 300 left and 200
            // right gets its crate between 200 and 700.
            CreateBonusBox({Random::Range(x - tank->Engine()->PossibleRouteLeftDestination(),
                                          x + tank->Engine()->PossibleRouteRightDestination()),
                            tank->Position().y + ABOVE_TANK, 0},
                           false, "");
            return true;
        }
    }
    return false;
}

// Away from all tanks; none when they leave no room.
std::optional<float> BonusManager::FreePlace() const {
    constexpr int ATTEMPTS = 50;
    constexpr float BONUS_OFFSET_BY_TANK = 700;
    constexpr float SHARE_OF_FIELD = 0.95f;
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    // Tries at random and gives up after 50, so a crowded field can't hold the match up. Without a
    // terrain there is no try at all.
    for (int attempt = 0; terrain && attempt < ATTEMPTS; ++attempt) {
        const float x = Random::Range(SHARE_OF_FIELD * terrain->leftBorder, SHARE_OF_FIELD * terrain->rightBorder);
        const std::vector<Tank*>& tanks = IBattle::Current()->Tanks();
        if (std::none_of(tanks.begin(), tanks.end(),
                         [x](const Tank* tank) { return std::abs(tank->Position().x - x) < BONUS_OFFSET_BY_TANK; })) {
            return x;
        }
    }
    return std::nullopt;
}

void BonusManager::DropRegularBoxes() {
    constexpr float ABOVE_TANK = 1000;
    const size_t fewWeapons = static_cast<size_t>(ContentManager::Instance()->weaponCountWhenBoxFall);
    const IBattle& battle = *IBattle::Current();
    // The waves of a tournament have to do with what they bring.
    for (Tank* tank : battle.GetLevelType() == LevelType::LevelTournament ? battle.FirstTeamTanks() : battle.Tanks()) {
        // The limit itself counts as few: with 2, a tank that has 2 weapons gets a crate and one
        // that has 3 doesn't.
        if (tank->IsAlive() && tank->availableWeapons.size() <= fewWeapons) {
            CreateBonusBox(tank->Position() + Vector3(0, ABOVE_TANK, 0), true, tank->DriverID);
        }
    }
}

void BonusManager::ExplodeBonusBoxes(const DamageInfo& blow) {
    const std::vector<Ref<BonusBox>> boxes = bonusBoxes;  // those that go leave the list
    for (const Ref<BonusBox>& box : boxes) {
        // Depth is left out, as crates stand at a depth of their own. The distance must be less
        // than the crate's radius, so at exactly 400 a default crate survives.
        if (box && Length(XY(box->Position() - blow.position)) < box->explosionRadius) {
            box->ExplodeBonusBox();
        }
    }
}

BonusBox* BonusManager::CreateBonusBox(Vector3 position, bool isRegular, const std::string& ownerID) {
    constexpr float DEPTH = 240;
    const TerrainBase* const terrain = TerrainManager::Instance()->CurrentTerrain();
    const Vector3 place(position.x, position.y, DEPTH);
    BonusBox* const box = Clone(bonusBoxTemplate.Get(), terrain ? terrain->bonusesRoot.Get() : nullptr, &place);
    if (!box) {
        return nullptr;
    }
    box->bonusType = isRegular ? BonusType::WeaponRegular : BonusType::Weapon;
    box->OwnerID = ownerID;
    bonusBoxes.push_back(box);
    // Raised last, so that listeners find the type and the owner set and the crate in the list.
    OnBoxWasDropped(&box->Owner());
    return box;
}
