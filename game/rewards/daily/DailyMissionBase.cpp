/*
 * Draws, describes, advances and stores a single daily mission. Generate picks the reward and the
 * target on a copy of a template, SetValue moves it towards that target, and SaveMission and
 * LoadMission carry its numbers from one session to the next. Subclasses change how the target is
 * drawn and worded, and when a value is enough.
 */
#include "DailyMissionBase.h"

#include <sstream>

#include "ArrayExtention.h"
#include "ContentManager.h"
#include "CustomPrefs.h"
#include "LocalisationManager.h"

COMPONENT(DailyMissionBase);
COMPONENT(DailyMissionBaseBool);
COMPONENT(DailyMissionBaseFloat);
COMPONENT(DailyMissionBaseTankType);

void DailyMissionBase::Describe(Fields& fields) {
    FIELDS(type, rewardType, possibleReward, firstKey, secondKey, divider);
}

void DailyMissionBaseFloat::Describe(Fields& fields) {
    DailyMissionBase::Describe(fields);
    FIELDS(possibleValue);
}

void DailyMissionBaseTankType::Describe(Fields& fields) {
    DailyMissionBase::Describe(fields);
    FIELDS(possibleValue);
}

// What it asks for

std::string DailyMissionBase::Around(const std::string& target) const {
    return fmt::format("{} {} {}", LocalisationManager::LocalizedStringOrSource(firstKey), target,
                       LocalisationManager::LocalizedStringOrSource(secondKey));
}

std::string DailyMissionBase::Description() const { return Around(ShownTarget()); }

std::string DailyMissionBaseTankType::Description() const {
    // For this kind of mission the target is the number of a tank type, stored as a float.
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(static_cast<TankType>(NecessaryValue));
    return Around(tank ? LocalisationManager::LocalizedStringOrSource(tank->tankName) : "");
}

std::string DailyMissionBase::ShownTarget() const {
    // A target of 1234 with a divider of 100 is shown as 12.
    return fmt::format("{}", divider == 0 ? NecessaryValue : std::nearbyint(NecessaryValue / divider));
}

std::string DailyMissionBaseBool::Description() const { return LocalisationManager::LocalizedStringOrSource(firstKey); }

void DailyMissionBase::Generate() {
    RewardValue = RandomObject(possibleReward);
    DailyMissionReward = rewardType;
    // Settled here, so that a mission in play has a definite currency to store and pay.
    if (rewardType == ::DailyMissionReward::Random) {
        DailyMissionReward = RandomObject(std::vector{::DailyMissionReward::Gems, ::DailyMissionReward::Coins});
    }
}

void DailyMissionBaseBool::Generate() {
    DailyMissionBase::Generate();
    NecessaryValue = 1;
}

void DailyMissionBaseFloat::Generate() {
    DailyMissionBase::Generate();
    NecessaryValue = RandomObject(possibleValue);
}

void DailyMissionBaseTankType::Generate() {
    DailyMissionBase::Generate();
    NecessaryValue = static_cast<float>(RandomObject(possibleValue));
}

bool DailyMissionBase::SetValue(float newValue) {
    const bool isEnough = IsEnough(newValue);
    // With a target of 500, 480 is stored and returns false, 520 completes and returns true, and
    // 560 is stored but returns false. Once complete, a value that isn't enough is refused:
    // another kind of tank would otherwise replace the matching one, and the mission would load as
    // incomplete.
    if (isEnough || !IsMissionComplete) {
        CurrentValue = newValue;
    }
    return isEnough && !std::exchange(IsMissionComplete, true);
}

// What is kept of it: "340;500;60;2"

std::string DailyMissionBase::GetPrefsKey() const { return fmt::format("daily_mission_{}", EnumToText(type)); }

void DailyMissionBase::SaveMission() const {
    // The key depends on the kind alone, so two missions of one kind would overwrite each other.
    CustomPrefs::SetString(GetPrefsKey(), fmt::format("{};{};{};{}", CurrentValue, NecessaryValue, RewardValue,
                                                      static_cast<int>(DailyMissionReward)));
}

bool DailyMissionBase::LoadMission() {
    std::istringstream text(CustomPrefs::GetString(GetPrefsKey()));
    int currency = 0;
    char mark;
    // The text "340;500;60;2" gives 340 of 500 and a reward of 60 coins. An empty or shortened
    // text makes the stream fail, and the result is false.
    text >> CurrentValue >> mark >> NecessaryValue >> mark >> RewardValue >> mark >> currency;
    DailyMissionReward = static_cast<::DailyMissionReward>(currency);
    // Completion isn't stored but worked out again, so the target has to be read first.
    IsMissionComplete = IsEnough(CurrentValue);
    return !text.fail();
}
