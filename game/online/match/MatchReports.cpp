/*
 * Turns events of the battle into records and sends them through WebsocketsManager. Driving and
 * aiming are reported for the player's own tank alone, ground and dropped crates only where the
 * battle is decided. The barrel is the one thing that is polled, by a routine started when the
 * player's tank is created. LevelMultiplayer and MultiplayerManager take the records on the other
 * devices.
 */
#include "MatchReports.h"

#include "BonusManager.h"
#include "EmojiPanel.h"
#include "IBattle.h"
#include "Tank.h"
#include "TerrainManager.h"
#include "WebsocketsManager.h"

COMPONENT(MatchReports);

template <class T>
static void Send(const T& message) {
    WebsocketsManager::Instance()->SendAct(message);
}

void MatchReports::OnEnable() {
    Listen(TerrainBase::OnTerrainStarted, &MatchReports::TerrainBase_OnTerrainStarted);
    Listen(IBattle::OnTankCreate, &MatchReports::Level_OnTankCreate);
    Listen(TankEngine::OnMovingStateChanged, &MatchReports::TankEngine_OnMovingStateChanged);
    Listen(Tank::OnHealthDecided, &MatchReports::Tank_OnHealthDecided);
    Listen(Tank::OnShootingInfoSent, &MatchReports::Tank_OnShootingInfoSent);
    Listen(BonusManager::OnBoxWasDropped, &MatchReports::BonusManager_OnBoxWasDropped);
    Listen(BonusBox::OnTaken, &MatchReports::BonusBox_OnTaken);
    Listen(EmojiPanel::OnEmojiButtonPressed, &MatchReports::EmojiPanel_OnEmojiButtonPressed);
}

MapInfoMessage MatchReports::MapInfo() {
    const TerrainManager& terrain = *TerrainManager::Instance();
    MapInfoMessage message;
    message.BackgroundType = static_cast<int>(terrain.CurrentBackgroundType());
    message.KeyFramePropertiesForCurve = terrain.keyFramePropertiesForGeneratingCurve;
    return message;
}

void MatchReports::TerrainBase_OnTerrainStarted(TerrainBase*) {
    // This record is also the signal to begin: on its arrival HandleMap lets the other devices
    // enter the battle with the same curve.
    if (IBattle::IsDecidedHere()) {
        Send(MapInfo());
    }
}

void MatchReports::Level_OnTankCreate(Tank* tank) {
    if (tank->IsPlayerTank()) {
        StartRoutine(ReportBarrel(tank));
    }
}

// The loop has no end of its own and reads the tank after each wait, so the tank has to live as
// long as the routine runs.
Routine MatchReports::ReportBarrel(const Tank* tank) {
    BarrelTransformMessage message;
    message.DriverID = tank->DriverID;
    while (true) {
        // In spite of its name, frequencySync is a wait in seconds: 0.2 would mean five looks a
        // second.
        co_await Seconds(tank->frequencySync);
        // Exchange stores the new angle and returns the one before. If 30 was stored and the
        // barrel is at 35, then 35 is kept and sent; at the next look nothing has changed and
        // nothing is sent.
        if (std::exchange(message.Angle, tank->BarrelAngle()) != tank->BarrelAngle()) {
            Send(message);
        }
    }
}

void MatchReports::TankEngine_OnMovingStateChanged(Tank* tank, MovingState state) {
    if (!tank->IsPlayerTank()) {
        return;
    }
    MovementStateChangeMessage message;
    message.DriverID = tank->DriverID;
    message.MovingStateType = static_cast<int>(state);
    message.Position = tank->Position();
    message.Rotation = tank->GetTransform().Angles();
    message.CurrentRoutIndex = tank->Engine()->CurrentRoutIndex();
    message.Speed = tank->Engine()->Speed();
    message.eulerAngleZ = tank->GetTransform().Angle();
    message.IsFliped = tank->IsFlipped();
    Send(message);
}

void MatchReports::Tank_OnHealthDecided(Tank* tank) {
    TankHealthPointsMessage message;
    // TakeHealth compares this ID with the master's and ignores the health if they differ.
    message.playerId = WebsocketsManager::GeneratedDeviceID();
    message.DriverID = tank->DriverID;
    message.healthPoints = tank->HealthPoints();
    Send(message);
}

void MatchReports::Tank_OnShootingInfoSent(Tank* tank, const std::string& weaponNameKey) {
    ShootingInfoMessage message;
    message.DriverID = tank->DriverID;
    message.WeaponNameKey = weaponNameKey;
    Send(message);
}

void MatchReports::BonusManager_OnBoxWasDropped(SceneObject* object) {
    // The other devices make their crates from this very record, in TakeBox, and must not report
    // them again.
    if (!IBattle::IsDecidedHere()) {
        return;
    }
    const BonusBox& box = *object->Get<BonusBox>();
    BoxInfoMessage message;
    message.ID = box.ID;
    message.driverID = box.OwnerID;
    message.Position = box.Position();
    message.isRegular = box.bonusType == BonusType::WeaponRegular;
    Send(message);
}

void MatchReports::BonusBox_OnTaken(const BonusBox& box, const std::string& driverID) {
    GetBoxInfoMessage message;
    // The ID has to be the one sent when the crate was dropped, as the receivers look for nothing
    // else.
    message.ID = box.ID;
    message.driverID = driverID;
    Send(message);
}

void MatchReports::EmojiPanel_OnEmojiButtonPressed(EmojiAnimationType type, const std::string& driverID) {
    EmojiMessage message;
    message.DriverID = driverID;
    message.EmojiType = static_cast<int>(type);
    Send(message);
}
