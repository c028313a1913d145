#pragma once

#include "ITutorial.h"
#include "Level.h"
#include "TankEngine.h"
#include "TutorialState.h"

class TutorialHints;
class TutorialPopup;

// The two battles with which a newcomer begins. In the first one he aims and fires; in the second one he drives to a
// crate, takes the weapon that was in it, and fires that. Each is won by two hits, and a lost one begins again.
//
// The step alone decides what the player can do, so that no order of touches closes the way on.
class LevelTutorial : public Level, public ITutorial {
public:
    void Describe(Fields& fields);

    Ref<TutorialHints> hints;
    // Of the dots to follow, in degrees.
    float targetingTutorialShootAngle = 60, targetingTutorialSecondShootAngle = 60, secondTargetingShootAngle = 60;
    float startTankBarrelAngle = 45;
    float startDragRatio = 0.5f;
    // What a hit takes, in percent of the enemy's full health.
    int firstHitDamagePercent = 53;
    int secondHitDamage = 62;
    // The enemy's turns. Only in the first two does he drive.
    float firstAITargetingBeforMovingDelay = 1;
    MovingState firstAITargetingMovingState = MovingState::MoveLeft;
    float firstAITargetingMovingDuration = 1;
    float firstAITargetingDelay = 1;
    float firstAIShootAngle = 150;
    float firstAIShootRatio = 0.3f;

    TutorialState CurrentTutorialState() const { return currentTutorialState; }
    bool IsFirstTutorialMatch() const;
    Tank* EnemyTank() const;

    bool IsDisableWeaponControl() const override { return !IsAiming(); }
    bool IsDisableTankControl() const override;
    bool IsDisableFire() const override { return !IsAiming(); }
    WeaponType WantedWeapon() const override;
    void WeaponSelectOpen() override;
    void WeaponChoosen(WeaponType weaponType) override;

    void SetCurrentLevelState(LevelState value) override;
    void Fire() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void FixedUpdate() override;
    void LateUpdate() override;
    void OnDestroy() override;

    void ChangeLevelStateOldNew(LevelState previousState, LevelState modeState) override;
    void FillListTankTypes() override;
    Routine ReviewTanks() override;
    void ExplodeOnTeam(const std::vector<Tank*>& team, const DamageInfo& blow, WeaponGeneral* weapon,
                       const WeaponOnTerrainInfo* groundEffect, Mine* mine) override;
    bool HasResultScreen() const override { return ResultType() == ResultScreenType::Win; }
    void FinishActions() override;

private:
    void TutorialPopup_OnTutorialClose();
    void BonusManager_OnBoxWasDropped(SceneObject* box) { nukeBoxObject = box; }

    bool IsAiming() const;
    void BeginTurn();
    void SetCurrentTutorialState(TutorialState state);
    void Explain(void (TutorialPopup::*what)());
    void BeginAim(WeaponType weapon);
    void ShowWay(float degrees);
    void GiveWeapons();
    void CheckAim();
    void CheckDrive();
    Routine FirstAIShootRoutine();
    void Report(const char* ofFirst, const char* ofSecond) const;

    TutorialState currentTutorialState = TutorialState::None;
    std::optional<bool> wasAimRight;  // none until somebody looked
    bool hasFired = false;
    int moveTankCount = 0;
    Ref<SceneObject> nukeBoxObject;
};
