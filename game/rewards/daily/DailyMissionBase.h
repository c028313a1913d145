#pragma once

#include "SceneObject.h"
#include "TankType.h"

// What has to be done. The names are part of stored keys: they never change.
enum class DailyMissionType {
    None = 0,
    DamageTanks = 1,
    KillTanks = 2,
    DriveMiles = 3,
    PickUpBoxes = 4,
    KillTankType = 5,
    WinMultiplayerGame = 6,
    UpgradeSomething = 7,
    Fires = 8,
};

// What it is paid in. Only templates leave it to chance.
enum class DailyMissionReward { Random = 0, Gems = 1, Coins = 2 };

// One mission: a target, and a reward for reaching it. Designers list a template of each kind; a mission in play is a
// copy that has drawn its own numbers.
class DailyMissionBase : public Component {
public:
    void Describe(Fields& fields);

    DailyMissionType type = DailyMissionType::None;
    ::DailyMissionReward rewardType = ::DailyMissionReward::Coins;
    std::vector<int32_t> possibleReward;
    std::string firstKey, secondKey;  // of the words before and after the target
    float divider = 0;                // makes world units readable; 0 shows them as they are

    // Of a mission in play.
    int32_t RewardValue = 0;
    ::DailyMissionReward DailyMissionReward = ::DailyMissionReward::Coins;
    float NecessaryValue = 0;
    float CurrentValue = 0;
    bool IsMissionComplete = false;

    virtual std::string Description() const;
    // So much, of how much.
    virtual std::pair<float, float> Progress() const { return {CurrentValue, NecessaryValue}; }
    // The progress goes on counting after the end. True when this step reached the target.
    bool SetValue(float newValue);
    virtual void Generate();

    // False when nothing is kept of its kind.
    bool LoadMission();
    void SaveMission() const;

protected:
    virtual bool IsEnough(float value) const { return value >= NecessaryValue; }
    std::string ShownTarget() const;
    std::string Around(const std::string& target) const;  // the words before and after it

private:
    std::string GetPrefsKey() const;
};

// Done or not: there is nothing to count.
class DailyMissionBaseBool : public DailyMissionBase {
public:
    std::string Description() const override;
    void Generate() override;
};

// The target is a kind of tank: one of them is enough.
class DailyMissionBaseTankType : public DailyMissionBase {
public:
    void Describe(Fields& fields);

    std::vector<TankType> possibleValue;

    std::string Description() const override;
    std::pair<float, float> Progress() const override { return {IsMissionComplete ? 1.0f : 0.0f, 1.0f}; }
    void Generate() override;

protected:
    bool IsEnough(float value) const override { return value == NecessaryValue; }
};

// Draws its target from a list.
class DailyMissionBaseFloat : public DailyMissionBase {
public:
    void Describe(Fields& fields);

    std::vector<float> possibleValue;

    void Generate() override;
};
