#pragma once

#include "MatchMessages.h"
#include "TankEngine.h"

// What phones of an online match tell each other about a tank, which they know by its driver.

struct BarrelTransformMessage : ActMessage {
    BarrelTransformMessage() : ActMessage(4) {}
    std::string DriverID;
    float Angle = 0;
};

struct MovementStateChangeMessage : ActMessage {
    MovementStateChangeMessage() : ActMessage(14) {}
    std::string DriverID;
    MovingState MovingStateType = MovingState::None;
    Vector3 Position{0.0f};
    Vector3 Rotation{0.0f};
    int CurrentRoutIndex = 0;
    float Speed = 0;
    float eulerAngleZ = 0;
    bool IsFliped = false;
};

struct TankHealthPointsMessage : ActMessage {
    TankHealthPointsMessage() : ActMessage(17) {}
    std::string DriverID;
    int healthPoints = 0;
};

struct ShootingInfoMessage : ActMessage {
    ShootingInfoMessage() : ActMessage(19) {}
    std::string DriverID;
    std::string WeaponNameKey;
};
