#pragma once

#include <limits>
#include <vector>

#include "Fields.h"
#include "Math.h"

class Tank;

// What the battle camera is doing.
enum class CameraState {
    None = 0,
    ViewWinnerTank = 1,
    ViewTankDeath = 2,
    ViewTankDamage = 3,
    ViewTankDamageToMe = 4,
    ViewTankDamageFromMe = 5,
    FollowWeaponsFromMe = 6,
    FollowWeapons = 7,
    FollowTank = 8,
    TweenPosition = 9,
    Nothing = 10,
    FollowMoveByTank = 11,
};

enum class CameraShakeType {
    Default = 0,
    MediumShake = 1,
    HardShake = 2,
    EasyShake = 3,
    None = 4,
    TankDeathShake = 5,
    StoneFall = 6,
};

// The curve of a camera move. Default has none, and eases in and out.
enum class CameraTweenType {
    StartWeaponFly = 0,
    StartTankReview = 1,
    Linear = 2,
    RailgunFly = 3,
    Default = 4,
    FastSwipe = 5,
    WeaponFly = 6,
    ToTankFly = 7,
    ScaleBounce = 8,
    TankSwitcherCurve = 9,
    ScaleBounceOnPosition = 10,
    ExtremeWeaponCurve = 11,
};

// One move of the battle camera. A larger scale shows a wider view.
struct CameraInfo {
    static constexpr float KEEP_SCALE = std::numeric_limits<float>::max();

    float Duration = 0;
    Vector3 Position{0.0f};
    float NewScale = KEEP_SCALE;
    CameraTweenType CameraTweenPositionType = CameraTweenType::Default;
    CameraTweenType CameraTweenScaleType = CameraTweenType::Default;
    CameraState InputCameraState = CameraState::TweenPosition;  // asks for it, and gives it back afterwards
    float ChangeStateDelay = 0;                                 // seconds more until then
    bool MustChangeStateAfter = true;
    float OffsetY = 0;  // in screen heights
    std::vector<Tank*> Tanks = {};
};

// How the camera may move over one terrain; there is a record for each orientation.
struct LevelCameraSettings {
    void Describe(Fields& fields);

    float size = 0;
    bool isMoving = false;
    float startScale = 0;  // of normal play
    float minScale = 0;    // the widest normal view
    float maxScale = 0;    // the closest one
    float minUserZoomScale = 0;
    float maxUserZoomScale = 0;
    float cameraZoomCoeff = 0;  // scale for each pixel between two fingers
    float fastSwipeSpeedActivate = 0;
    float scaleRangeOnBounce = 0;
    float endNotZoomOutScale = 0;
    float maxNotZoomOutMinY = 0;
    float maxNotZoomOutMaxY = 0;
    float minY = 0, maxY = 0, minX = 0, maxX = 0;  // of the camera's centre
    float tankOnScreenPositionY = 0;               // view heights below the centre
    float minSwipeY = 0, maxSwipeY = 0, minSwipeX = 0, maxSwipeX = 0;
};
