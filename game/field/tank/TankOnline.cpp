#include "ActMessages.h"
#include "IArmedWeapon.h"
#include "Tank.h"
#include "WebsocketsManager.h"

bool Tank::IsOnline() const { return WebsocketsManager::IsOnline(); }

bool Tank::IsLocalDriver() const { return IsOnline() && DriverID == WebsocketsManager::GeneratedDeviceID(); }

Routine Tank::ReportBarrel() {
    while (true) {
        co_await Seconds(frequencySync);
        if (std::exchange(wasBarrelAngleChanged, false)) {
            BarrelTransformMessage message;
            message.DriverID = DriverID;
            message.Angle = barrelAngle;
            WebsocketsManager::Instance()->SendAct(message);
        }
    }
}

void Tank::ReportMove(::MovingState value) const {
    if (!IsLocalDriver()) {
        return;
    }
    MovementStateChangeMessage message;
    message.DriverID = DriverID;
    message.MovingStateType = static_cast<int>(value);
    message.Position = Position();
    message.Rotation = GetTransform().Angles();
    message.CurrentRoutIndex = Engine()->CurrentRoutIndex();
    message.Speed = Engine()->Speed();
    message.eulerAngleZ = GetTransform().Angle();
    message.IsFliped = isFlipped;
    WebsocketsManager::Instance()->SendAct(message);
}

void Tank::ReportHealth() const {
    TankHealthPointsMessage message;
    message.playerId = WebsocketsManager::GeneratedDeviceID();
    message.DriverID = DriverID;
    message.healthPoints = healthPoints;
    WebsocketsManager::Instance()->SendAct(message);
}

void Tank::ForceHandleTankTransform(const Vector3& position, const Vector3& degrees) {
    SetPosition(position);
    GetTransform().SetAngles(degrees);
}

void Tank::ForseHandleBarrelTransform(float barrelTransformAngle, float velocity, bool isReadyShot,
                                      const std::string& tankId) {
    SetTargetBarrelAngle(barrelTransformAngle);
    isBarrelRotate = false;
    SetBarrelAngle(barrelTransformAngle);
    if (!isReadyShot || tankId == DriverID) {
        return;
    }
    if (!ArmedWeapon()) {
        GetWeapon();
    }
    if (IArmedWeapon* const weapon = ArmedWeapon()) {
        weapon->SetStartMoveParametrs(barrelTransformAngle, 0, velocity, 0);
    }
    SetIsReadyForShot(true);
}

// Joined late: its end was before.
void Tank::SetDeathOnStart() {
    BecomeWreck();
    healthPoints = 0;
}
