#pragma once

#include "CameraInfo.h"

class Camera;
class WeaponGeneral;

// The battle camera, as the ground, the tanks and the weapons see it.
class IBattleCamera {
public:
    virtual ~IBattleCamera() = default;

    // None without a battle camera in the scene.
    static IBattleCamera* Current() { return current; }

    virtual Camera& GetCamera() const = 0;
    virtual Vector2 CameraPosition() const = 0;
    virtual float Scale() const = 0;
    virtual float RelativeScale() const = 0;  // to the widest normal view
    virtual float StartCameraScale() const = 0;
    virtual const LevelCameraSettings& LevelSettings() const = 0;
    virtual float PlayerScale() = 0;  // that the player chose
    virtual bool IsVisibleObject(Vector3 point) const = 0;
    // Where the interface lies over that place.
    Vector2 OnInterface(Vector3 place) const;
    // Seconds of the flight to the team whose turn begins.
    virtual float FlyToTeamDuration() const = 0;

    // For the match that drives it: a new field, and each fixed step.
    virtual void SetStartCameraSettings(const LevelCameraSettings& settings) = 0;
    virtual void ChangeCameraStateIgnorePriority(CameraState state) = 0;
    virtual void UpdateCamera(const std::vector<Tank*>& currentTeam, const std::vector<Ref<WeaponGeneral>>& weapons,
                              Tank* currentTank) = 0;
    virtual void CustomUpdate(float deltaTime) = 0;

    // Each is dropped when the camera is busy with something of a higher priority.
    virtual void SetPosition(const CameraInfo& move, bool mustConstrainedPosition) = 0;
    virtual void SetPositionScale(const CameraInfo& move) = 0;
    virtual void SetPositionTank(const CameraInfo& move) = 0;
    virtual void SetScale(const CameraInfo& move) = 0;
    virtual void ApplyShakeWithDuration(float duration, float amplitude, bool isTapticEnable, CameraShakeType shakeType,
                                        bool isKeepStartPosition = false) = 0;

protected:
    static void SetCurrent(IBattleCamera* camera) { current = camera; }

private:
    static inline IBattleCamera* current = nullptr;
};
