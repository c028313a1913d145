/*
 * Keeps the rewards that are still to be paid in one saved list. Add gives a reward its number and
 * stores it, and Pay removes the entry with that number and hands over what was stored. Being in
 * the list is the only sign that a reward is unpaid, so repeated calls of Pay do no harm.
 */
#include "OwedRewards.h"

#include "ContentManager.h"
#include "ProgressManager.h"

static const char* const KEY = "owed_rewards";

std::vector<RewardRequest> OwedRewards::All() { return Saved::ReadRecords<RewardRequest>(KEY); }

RewardRequest OwedRewards::Add(RewardRequest reward) {
    static int32_t lastNumber = 0;
    std::vector<RewardRequest> owed = All();
    for (const RewardRequest& other : owed) {
        // Lifts the counter above all saved numbers, which matters after a restart: with 3 and 5
        // saved, the next is 6. Being static, it goes on to 7 even if the list has been emptied
        // since.
        lastNumber = std::max(lastNumber, other.number);
    }
    reward.number = ++lastNumber;
    owed.push_back(reward);
    Saved::WriteRecords(KEY, owed);
    return reward;
}

static void HandOver(const RewardRequest& reward) {
    ProgressManager& progress = *ProgressManager::Instance();
    if (reward.source == RewardRequest::Source::ResultChest) {
        progress.SetNumberOfResultChest(progress.NumberOfResultChest() + 1);
    }
    // A chest is taken only while one is there, so the stock does not fall below zero.
    if (reward.chest != ChestsType::None && progress.GetChestsCountByType(reward.chest) > 0) {
        progress.AddChestsCountByType(reward.chest, -1);
    }
    switch (reward.Item()) {
        case RewardItem::Coins:
            progress.AddCoins(reward.count);
            break;
        case RewardItem::Gems:
            progress.AddGems(reward.count);
            break;
        case RewardItem::WeaponCards:
            progress.SetWeaponCardsCount(reward.weapon, progress.GetWeaponCardsCount(reward.weapon) + reward.count);
            progress.SetTankUpgradeNotification(true,
                                                ContentManager::Instance()->GetTankTypeByWeaponType(reward.weapon));
            break;
        case RewardItem::TankCards:
            progress.SetTankCardsCount(reward.tank, progress.GetTankCardsCount(reward.tank) + reward.count);
            progress.SetTankUpgradeNotification(true, reward.tank);
            break;
    }
}

void OwedRewards::Pay(const RewardRequest& reward) {
    std::vector<RewardRequest> owed = All();
    const auto found = std::ranges::find(owed, reward.number, &RewardRequest::number);
    if (found == owed.end()) {
        return;
    }
    // Copied, because erase ends the life of the element that found points to.
    const RewardRequest paid = *found;
    owed.erase(found);
    // Lives to the end of the function, and so spans both the shortened list and the handing over.
    const CustomPrefs::Together together;
    Saved::WriteRecords(KEY, owed);
    HandOver(paid);
}

void OwedRewards::PayAll() {
    // All returns a list of its own, so Pay can rewrite the saved one while this loop runs.
    for (const RewardRequest& reward : All()) {
        Pay(reward);
    }
}
