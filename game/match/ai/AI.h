#pragma once

#include "AIAgent.h"
#include "AISettings.h"
#include "Component.h"
#include "IComputerOpponent.h"
#include "Level.h"
#include "TankEngine.h"

class BonusBox;
class Mine;

enum class AIState { None, Prepare, Waiting, Moving, Braking, Targeting, Shooting, Dying };

// The computer that drives a tank: wakes in its team's turn, may drive, chooses a weapon, aims with human errors, and
// fires. The sources: AI (turn and movement), AITargeting (weapons and aim).
class AI : public Component, public IComputerOpponent {
public:
    AISettings currentAISettings = AISettings::SetDefaultSettings(AIType::Default);

    void Activate() override;
    void Deactivate();
    bool IsActive() const { return isActive; }
    AIState State() const { return agent.CurrentState(); }

    void SetSettings(const AISettings& settings) override { currentAISettings = settings; }
    void SetMoveTimer(float seconds) override { moveTimer = seconds; }
    bool IsMustMiss() const override { return isMustMiss; }
    void SetIsMustMiss(bool value) override { isMustMiss = value; }
    // Only direct weapons when an enemy stands in the line of fire, and none of them otherwise.
    WeaponBar AvailableWeapons() const override;

protected:
    void OnEnable() override;
    void FixedUpdate() override;

private:
    void Level_OnLevelStateChanged(LevelState newState, LevelState oldState);

    Level& Match() const;
    Tank& Vehicle() const;
    LevelState CheckingState() const;
    const std::vector<Tank*>& Enemies() const;
    // One of those who are alive, drawn anew each time.
    Vector3 EnemyPosition() const;

    // Movement.
    float BordersOffset() const;
    void GetNearestMine();
    bool IsNearMine() const;
    MovingState WayOutOf(const Tank& other) const;
    void SetMovingState();  // chooses the side to drive to
    void FindBonus();       // decides whether to drive: to a crate, or by the chances of its settings
    bool SeekBonus(float maxMovingTime);
    bool IsInside(Tank& other) const;
    bool IsInsideAnother() const;
    bool IsAnotherAhead(MovingState direction) const;
    void CalculateMovingParametres(float maxMovingTime);
    const AIMoveChance* MoveChance() const;
    void SuperviseMove();
    void Brake();
    void AdjustPositionOnBrake();
    void Drive(MovingState direction, float seconds);

    // Weapons and aim.
    bool HasDirectWeapon() const;
    bool IsEnemyTankOnFireLine() const;
    bool CanPointTo(float angle) const;
    void OnTargetingState(bool isMoving);
    void Targeting();
    float GetError();
    float ShootingAngle(Vector3 enemyPosition);
    float ShootingDirectAngle(Vector3 enemyPosition) const;
    int GetRoutIndex(Vector3 position) const;
    std::vector<Vector2> GetPositionsForRange(int start, int end) const;
    Vector2 GetTankPoint(const Tank& tank) const;
    Vector2 GetMaxHeight(const std::vector<Vector2>& points) const;
    Vector2 GetMaxPositionByTerrainCollide(Vector2 peak, Vector2 weaponPosition, int weaponRoutPoint,
                                           bool isEnemyLeft) const;

    AIAgent<AI, AIState> agent{*this, AIState::Waiting, Transitions()};
    std::vector<AIStateTransition<AI, AIState>> Transitions();

    Ref<Mine> NearestMine;  // when its turn began
    Ref<Tank> entangled;    // ... it stood inside of this one, and drives off
    int currentRound = 0;
    int currentHealthPoints = -1;  // at the last activation
    float moveTimer = 0;
    float adjustMoveTimer = 0;
    MovingState wantedDirection = MovingState::MoveLeft;
    bool isActive = false;              // from the moment it wakes in its side's turn until its shot
    bool isMustMiss = false;            // its next shot goes wrong
    bool isWasDamaged = false;          // since its last turn
    bool isFirstMovingEntry = false;    // it hasn't decided about a move in this turn yet
    bool isMoveStateAvailable = false;  // a move is under way
    bool isAdjustment = false;          // ... a short one back, as people make it
    bool isBrakeAI = false;             // the move shall end
    bool isStopImmediate = false;       // ... without another one after it
};
