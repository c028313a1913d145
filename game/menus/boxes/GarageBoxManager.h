#pragma once

#include "GUITimer.h"
#include "GarageBoxInfo.h"
#include "SingletonComponent.h"

// The boxes that the game server gives to the player. One at a time counts down until it can be opened.
class GarageBoxManager : public SingletonComponent<GarageBoxManager> {
public:
    // Such boxes have to wait; others never come to the garage.
    static constexpr const char* TEMPORARY_CHEST_KIND_KEY = "TEMPORARY";

    void Describe(Fields& fields);

    std::vector<GarageBoxInfo> availableBoxInfos;
    int boxesCount = 0;  // places

    static inline Event<> OnBoxAdded;  // or changed

    GUITimer& Timer() { return timer; }
    // None counts down.
    bool IsAbleToOpen() const;
    Box InitializeBoxWithNumber(int boxNumber) const;
    void ChangeStateByBoxNumber(int boxNumber, GarageBoxState state);
    // Once the game server agrees.
    void StartTimerWithBoxNumber(int boxNumber);
    void SkipTime(float seconds) { timer.UpdateTimer(seconds); }

protected:
    void OnEnable() override;
    void Update() override;

private:
    void AccountManager_OnMultiplayerUserInitialized();
    void Timer_OnTimerChanged(int seconds);
    void AddNewBox(const ChestUserInfo& chest);

    std::vector<Box> boxes;  // without the free places behind them
    GUITimer timer;
};
