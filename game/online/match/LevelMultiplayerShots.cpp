#include "CharacterManager.h"
#include "ContentManager.h"
#include "CustomDebug.h"
#include "LevelMultiplayer.h"
#include "LevelMultiplayerDebug.h"
#include "LuckyShot.h"
#include "MultiplayerManager.h"
#include "Tank.h"
#include "WeaponGeneral.h"
#include "WeaponType.h"
#include "WebsocketsManager.h"

static Vector4 ToRecord(const Quaternion& rotation) { return {rotation.x, rotation.y, rotation.z, rotation.w}; }

static Quaternion FromRecord(const Vector4& rotation) {
    return Quaternion(rotation.w, rotation.x, rotation.y, rotation.z);
}

FireMessage LevelMultiplayer::ShotOf(Tank& tank) {
    if (!tank.ArmedWeapon()) {
        tank.GetWeapon();
    }
    FireMessage shot;
    shot.DriverID = tank.DriverID;
    shot.WeaponDragRatio = tank.WeaponDragRatio();
    shot.WeaponAngle = tank.WeaponAngle;
    const WeaponGeneral* const weapon = tank.weapons.front()->Get<WeaponGeneral>();
    shot.WeaponType = static_cast<int>(weapon->weaponType);
    shot.WeaponLevel = weapon->WeaponLevel();
    shot.Position = tank.Position();
    shot.Rotation = ToRecord(tank.GetTransform().Rotation());
    shot.CurrentRoutIndex = tank.Engine()->CurrentRoutIndex();
    shot.BarrelAngle = tank.TargetBarrelAngle();
    shot.RoundNumber = IBattle::Current()->RoundNumber();
    return shot;
}

// The player's shot, by his own hand or because his time is over.
void LevelMultiplayer::MultiplayerFire(Tank& tank) {
    CustomDebug::Log("MultiplayerFire");
    TankReplay::Settle(tank);
    const FireMessage shot = ShotOf(tank);
    WebsocketsManager::Instance()->SendAct(shot);
    if (IsMaster()) {
        AddDueShot(shot);
    } else {
        isShotUnanswered = true;
        waitTime = 0;
    }
}

// Of the team whose turn it is, once, and while that lasts.
bool LevelMultiplayer::IsDue(const FireMessage& shot) const {
    Tank* const tank = GetTankByID(shot.DriverID);
    return tank && tank->IsAlive() && std::ranges::count(CurrentTeam(), tank) && shot.RoundNumber == RoundNumber() &&
           (IsTargeting() || CurrentLevelState() == LevelState::MasterWaitAllCancelRound);
}

// A lucky shot is fired as what it has drawn, which may stand on no bar.
static WeaponType OnBar(const Tank& tank, WeaponType fired) {
    const WeaponBar& bar = tank.availableWeapons;
    if (FindOnBar(bar, fired) || !FindOnBar(bar, WeaponType::LuckyShot)) {
        return fired;
    }
    const SceneObject* const weapon = CharacterManager::Instance()->WeaponByType(WeaponType::LuckyShot);
    return std::ranges::count(weapon->Get<LuckyShot>()->possibleWeapons, fired) ? WeaponType::LuckyShot : fired;
}

// A player shoots with what he has, and from where he can have driven.
bool LevelMultiplayer::IsPossible(const FireMessage& shot) const {
    const Tank& tank = *GetTankByID(shot.DriverID);
    const WeaponType type = OnBar(tank, static_cast<WeaponType>(shot.WeaponType));
    const bool hasWeapon =
        tank.availableWeapons.empty() ? type == WeaponType::BigShot : FindOnBar(tank.availableWeapons, type) != nullptr;
    return hasWeapon && replay.IsOnWay(tank, shot.Position);
}

// As he has brought it, also when a crate has given it back to him. Without any weapon he has the BigShot; all others
// come from crates.
int LevelMultiplayer::WeaponLevelFor(const Tank& tank, WeaponType type) {
    const auto& players = MultiplayerManager::Instance()->AllPlayers();
    const PregameInfoMessage& info = std::ranges::find(players, tank.DriverID, &MultiplayerEventPlayer::id)->info;
    const auto brought = std::ranges::find(info.WeaponTypes, static_cast<int>(type));
    if (brought != info.WeaponTypes.end()) {
        return info.WeaponLevels[static_cast<size_t>(brought - info.WeaponTypes.begin())];
    }
    return type == WeaponType::BigShot ? 1 : ContentManager::SPECIAL_WEAPON_LEVEL;
}

std::vector<int> LevelMultiplayer::BarsOf(const std::vector<Tank*>& team) {
    std::vector<int> weaponTypes;
    for (const Tank* tank : team) {
        for (const auto& weapon : tank->availableWeapons) {
            const int shots = std::max(weapon->availableShootsCount, 1);
            weaponTypes.insert(weaponTypes.end(), static_cast<size_t>(shots), static_cast<int>(weapon->type));
        }
        weaponTypes.push_back(static_cast<int>(WeaponType::None));
    }
    return weaponTypes;
}

// Who was away has missed shots and crates.
void LevelMultiplayer::TakeBars(const std::vector<Tank*>& team, const std::vector<int>& weaponTypes) {
    if (weaponTypes == BarsOf(team)) {
        return;
    }
    auto next = weaponTypes.begin();
    for (Tank* tank : team) {
        const auto end = std::find(next, weaponTypes.end(), static_cast<int>(WeaponType::None));
        if (end == weaponTypes.end()) {
            return;
        }
        WeaponBar bar;
        for (; next != end; ++next) {
            bar.push_back(std::make_shared<WeaponBarInfo>(static_cast<WeaponType>(*next)));
            bar.back()->level = WeaponLevelFor(*tank, bar.back()->type);
        }
        ++next;
        tank->availableWeapons.clear();
        tank->weaponTypes.clear();
        tank->SetAvailableWeapons(bar, -1);
    }
}

// Of the shots that still have to wait for their turn, each player's last one counts. The others begin them a moment
// after the master, so that a tap that comes late still finds the weapon where it was.
void LevelMultiplayer::AddDueShot(const FireMessage& shot) {
    constexpr int STEPS_BEHIND = 4;
    stepsUntilShots = IsMaster() ? 0 : STEPS_BEHIND;
    std::erase_if(dueShots, [&](const FireMessage& other) { return other.DriverID == shot.DriverID && !IsDue(other); });
    dueShots.push_back(shot);
}

// The master lets another player's shot begin.
void LevelMultiplayer::ApproveFireMessage(const FireMessage& shot) {
    CustomDebug::Log("ApproveFireMessage");
    const Tank& tank = *GetTankByID(shot.DriverID);
    GeneralFireMessage message;
    message.MasterPosition = PlayerTank()->Position();
    message.MasterRotation = ToRecord(PlayerTank()->GetTransform().Rotation());
    message.FireMessage = shot;
    message.FireMessage.WeaponLevel = WeaponLevelFor(tank, OnBar(tank, static_cast<WeaponType>(shot.WeaponType)));
    WebsocketsManager::Instance()->SendAct(message);
    AddDueShot(message.FireMessage);
}

void LevelMultiplayer::FireForAbsentPlayers() {
    for (Tank* tank : CurrentTeam()) {
        if (tank->IsAlive() && !tank->IsReadyForShot()) {
            ApproveFireMessage(ShotOf(*tank));
        }
    }
}

void LevelMultiplayer::GetFireMessage(const FireMessage& shot) {
    CustomDebug::Log("GetFireMessage");
    Tank& tank = *GetTankByID(shot.DriverID);
    const auto type = static_cast<WeaponType>(shot.WeaponType);
    replay.SmoothWayTo(tank, shot.CurrentRoutIndex);
    TankReplay::Place(tank, shot.Position, FromRecord(shot.Rotation));
    tank.ChangeWeapon(CharacterManager::Instance()->WeaponByType(type), shot.WeaponLevel);
    tank.LastSelectedWeaponInfo.emplace(OnBar(tank, type));
    if (&tank == PlayerTank()) {
        isShotUnanswered = false;
    }
    tank.SetWeaponDragRatio(shot.WeaponDragRatio);
    tank.WeaponAngle = shot.WeaponAngle;
    tank.SetTargetBarrelAngle(shot.BarrelAngle);
    tank.SetIsReadyForShot(true);
    tank.SetBarrelAngle(shot.BarrelAngle);
    Get<LevelMultiplayerDebug>()->AddFireMessage(shot.WeaponAngle, shot.WeaponDragRatio, tank.Nickname(),
                                                 &tank == PlayerTank());
    Fire();
}

bool LevelMultiplayer::CanFire() {
    return (IsTargeting() || CurrentLevelState() == LevelState::MasterWaitAllCancelRound) && !IsOver() &&
           !isShotUnanswered && IsTeamReady(CurrentTeam());
}

// Shots of a turn that hasn't begun here wait for it.
void LevelMultiplayer::BeginDueShots() {
    const bool isBeforeTurn =
        CurrentLevelState() == LevelState::BonusTime || CurrentLevelState() == LevelState::WaitSync;
    for (const FireMessage& shot : std::exchange(dueShots, {})) {
        if (IsDue(shot)) {
            GetFireMessage(shot);
        } else if (shot.RoundNumber >= RoundNumber() + (isBeforeTurn ? 0 : 1) && GetTankByID(shot.DriverID)) {
            dueShots.push_back(shot);
        }
    }
}

void LevelMultiplayer::FixedUpdate() {
    if (--stepsUntilShots <= 0) {
        BeginDueShots();
    }
    if (IsShootState(CurrentLevelState())) {
        PlayTaps();
    }
    if (IsMyTargeting()) {
        replay.SmoothWayTo(*PlayerTank(), PlayerTank()->Engine()->CurrentRoutIndex());
    }
    Level::FixedUpdate();
}

// The master says when a tap meets a weapon. The others, who are behind it, tap when their shot has come as far. What a
// player asks of the master is for nobody else.
void LevelMultiplayer::MultiplayerDownTap(WeaponGeneral& weapon) {
    TapActivationMessage tap;
    tap.playerId = IsMaster() ? "" : MultiplayerManager::Instance()->MasterPlayer().id;
    tap.DriverID = weapon.TankOwner->DriverID;
    tap.WeaponPosition = weapon.Position();
    tap.WeaponAngle = weapon.VelocityAngle();
    tap.WeaponVelocity = weapon.Velocity();
    tap.ShotTime = shotTime;
    if (IsMaster()) {
        dueTaps.push_back(tap);
    }
    WebsocketsManager::Instance()->SendAct(tap);
}

// The one that is nearest to the place.
WeaponGeneral* LevelMultiplayer::WeaponAt(const TapActivationMessage& tap) {
    WeaponGeneral* nearest = nullptr;
    const auto distance = [&](const WeaponGeneral& weapon) { return Length(tap.WeaponPosition - weapon.Position()); };
    for (WeaponGeneral* weapon : Weapons()) {
        if (weapon && weapon->TankOwner && weapon->TankOwner->DriverID == tap.DriverID && weapon->HaveTapActivation() &&
            (!nearest || distance(*weapon) < distance(*nearest))) {
            nearest = weapon;
        }
    }
    return nearest;
}

void LevelMultiplayer::PlayTaps() {
    std::erase_if(dueTaps, [this](const TapActivationMessage& tap) {
        const bool isDue = shotTime >= tap.ShotTime;
        if (WeaponGeneral* const weapon = isDue ? WeaponAt(tap) : nullptr) {
            weapon->SetPosition(tap.WeaponPosition);
            weapon->ChangeMoveParametrs(tap.WeaponAngle, tap.WeaponVelocity, 0, 0);
            weapon->TapActivity();
        }
        return isDue;
    });
}

// On the others a tank that was destroyed in mid-shot dies when the shot is over, as it does on the master.
void LevelMultiplayer::TankDeathFinish(Tank* tank) {
    constexpr float UNTIL_BURIED = 3;
    if (IsShootState(CurrentLevelState()) && !Weapons().empty()) {
        return;
    }
    unrestTime = tankDeathViewDelay + UNTIL_BURIED;
    Level::TankDeathFinish(tank);
}
