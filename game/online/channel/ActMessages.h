#pragma once

#include "MatchMessage.h"

// The records that the devices of an online match exchange. Their fields' names are those of the packets. Tanks are
// known by their drivers; angles are in degrees, and rotations are x, y, z, w.

// What is wrong with a place that another device names: nothing of a battle can be far from the field.
std::string CheckPlace(const Vector3& position);
bool IsWeapon(int type);

struct BarrelTransformMessage : ActMessage {
    BarrelTransformMessage() : ActMessage(4) {}
    void Describe(Fields& fields);

    std::string DriverID;
    float Angle = 0;
    float Velocity = 0;
    bool IsReadyForShot = false;
};

// A shot, with all that its flight depends on.
struct FireMessage : ActMessage {
    FireMessage() : ActMessage(5) {}
    void Describe(Fields& fields);

    float WeaponDragRatio = 0;
    float WeaponAngle = 0;
    int WeaponType = 0;
    int WeaponLevel = 0;
    std::string DriverID;
    Vector3 Position{0.0f};
    Vector4 Rotation{0, 0, 0, 1};
    int CurrentRoutIndex = 0;
    float BarrelAngle = 0;
    int RoundNumber = 0;

private:
    std::string Check() const;
};

// The player tapped while a weapon was in flight.
struct TapActivationMessage : ActMessage {
    TapActivationMessage() : ActMessage(6) {}
    void Describe(Fields& fields);

    std::string DriverID;
    Vector3 WeaponPosition{0.0f};
    float WeaponAngle = 0;
    float WeaponVelocity = 0;
    float ShotTime = 0;  // seconds since the shot began

private:
    std::string Check() const;
};

struct TimeMessage : ActMessage {
    TimeMessage() : ActMessage(7) {}
    void Describe(Fields& fields);

    double time = 0;              // of the server's clock, in milliseconds
    double currentTimerTime = 0;  // seconds of the turn that have passed
    int roundNumber = 0;
};

// A player makes a face at the others.
struct EmojiMessage : ActMessage {
    EmojiMessage() : ActMessage(8) {}
    void Describe(Fields& fields);

    std::string DriverID;
    int EmojiType = 0;
};

// The ground that the master device has made.
struct MapInfoMessage : ActMessage {
    MapInfoMessage() : ActMessage(9) {}
    void Describe(Fields& fields);

    int BackgroundType = 0;
    std::vector<Vector2> KeyFramePropertiesForCurve;

private:
    std::string Check() const;
};

struct BoxInfoMessage : ActMessage {
    BoxInfoMessage() : ActMessage(11) {}
    void Describe(Fields& fields);

    int ID = 0;
    std::string driverID;  // whom a regular crate is for
    Vector3 Position{0.0f};
    int Type = 0;
    bool isRegular = false;

private:
    std::string Check() const;
};

struct MovementStateChangeMessage : ActMessage {
    MovementStateChangeMessage() : ActMessage(14) {}
    void Describe(Fields& fields);

    std::string DriverID;
    int MovingStateType = 0;
    float Speed = 0;
    Vector3 Position{0.0f};
    Vector3 Rotation{0.0f};
    float eulerAngleZ = 0;
    int CurrentRoutIndex = 0;
    bool IsFliped = false;

private:
    std::string Check() const;
};

// The master lets another player's shot begin.
struct GeneralFireMessage : ActMessage {
    GeneralFireMessage() : ActMessage(15) {}
    void Describe(Fields& fields);

    Vector3 MasterPosition{0.0f};
    Vector4 MasterRotation{0, 0, 0, 1};
    ::FireMessage FireMessage;

private:
    std::string Check() const;
};

struct TankHealthPointsMessage : ActMessage {
    TankHealthPointsMessage() : ActMessage(17) {}
    void Describe(Fields& fields);

    std::string DriverID;
    int healthPoints = 0;
};

// A crate was taken.
struct GetBoxInfoMessage : ActMessage {
    GetBoxInfoMessage() : ActMessage(18) {}
    void Describe(Fields& fields);

    int ID = 0;
    std::string driverID;
};

// The name of a weapon that shows over a tank.
struct ShootingInfoMessage : ActMessage {
    ShootingInfoMessage() : ActMessage(19) {}
    void Describe(Fields& fields);

    std::string DriverID;
    std::string WeaponNameKey;

private:
    std::string Check() const;
};

struct PlayerOnlineMessage : ActMessage {
    PlayerOnlineMessage() : ActMessage(1000) {}
    void Describe(Fields& fields);

    std::string UserID;
    bool IsOnline = false;
};
