#pragma once

#include "ArrayExtention.h"
#include "Level.h"
#include "TournamentInfo.h"

enum class EffectType;

// The player's two tanks, one after the other, against one wave of computers after the other.
class LevelTournamentWave : public Level {
public:
    static inline Event<int> OnWaveCreate;  // its number, from 1 on
    static inline Event<> OnPlayerTankCreate;
    static inline Event<float> OnGeneralTankHealthChange;  // the share of its health that the whole wave has left

    int CurrentWave() const { return currentWave; }
    // Only the last one of a side.
    bool IsDeathInView(Tank* tank) const override;

protected:
    void OnEnable() override;

    void ChangeLevelStateOldNew(LevelState previousState, LevelState modeState) override;
    void FillListTankTypes() override;
    void InitHUDWithNicknames() override;
    void TakeWeapon(const std::vector<Tank*>& team) override;
    WeaponType FirstWeapon(const WeaponBar& bar) const override { return RandomObject(bar)->type; }
    void OnTankDeath(Tank& tank) override;
    void CheckOnLevelEnd(float delay) override;
    ResultScreenType GetResultType() override;
    void SendUseReviveEvent(bool withGems) override;
    void SendCloseReviveEvent() override;

private:
    void Tank_OnHealthChanged(bool isRightTank, float share);

    void CreatePlayerTank();
    void CreateWave();
    void CreateEnemy(const TournamentTankInfo& info, const std::string& driverId, const std::string& nickname);
    void Welcome(Tank& tank, EffectType effect);
    Routine ShowArrival(Tank& tank, EffectType effect);
    Routine Replace(const std::vector<Tank*>& team);
    void LookAtNextPlace(bool isWave, float duration);
    void PraiseWave();
    void RecordWin();

    const TournamentWaveInfo& Wave() const;  // the current one
    bool IsLastWave() const;
    bool IsTankLeft() const { return currentPlayerTank < playerTankTypes.size(); }

    std::string Difficulty() const;
    void Report(const std::string& event, const std::string& key, const std::string& value) const;

    TournamentInfo tournamentInfo;
    std::vector<TankType> playerTankTypes;
    size_t currentPlayerTank = 0;  // how many came so far
    int currentWave = 0;
    bool isWaveEnded = false;
    int currentDeathTank = 0;  // of this wave: they explode one after the other
};
