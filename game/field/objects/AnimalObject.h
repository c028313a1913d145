#pragma once

#include "DestructibleObject.h"

class Ground;

enum class AnimalMoveState { None, Move, Run, Idle };

// Walks to and fro on the ground and runs away from the tanks whose turn it is. Like a tank it stands turned by 180
// degrees: its own up points down.
class AnimalObject : public DestructibleObject {
public:
    void Describe(Fields& fields);

    float movingSpeed = 350;     // world units a second
    int movingIndexOffset = 10;  // half of the way it walks, in points of the ground
    float runSpeed = 500;
    float radiusForRun = 1500;  // it runs from tanks that are closer
    int animationTrackIndex = 1;

    AnimalMoveState GetAnimalMoveState() const { return animalMoveState; }
    void SetAnimalMoveState(AnimalMoveState value);
    void StartMoving();
    void StopMoving();

    bool OnRight() const { return onRight; }
    void SetOnRight(bool value);
    int CurrentRoutIndex() const;
    // How it stands on the slope between two places, whichever way it walks.
    static float CalculatAngle(Vector2 from, Vector2 to);

    void LoseGround() override;

protected:
    void Awake() override;
    void Start() override;
    void FixedUpdate() override;
    void FinishedJump() override;

private:
    void CalculateMovingDistance();
    void CheckedDistanceFromTank();
    // At the end of the field, or before a wall or an abyss.
    bool IsWayBlocked(bool isToRight) const;
    void Move();
    void UpdatePosition(float speed);
    void StandOnSlope();
    void RotateAnimal(float goal);

    AnimalMoveState animalMoveState = AnimalMoveState::None;
    bool onRight = true;
    int movingMinRoutIndex = 1;
    int movingMaxRoutIndex = 1;
    float angle = 180;
};
