#pragma once

#include "OwedRewards.h"
#include "Roulette.h"
#include "ShortRef.h"
#include "SingletonComponent.h"
#include "SpriteCollectionData.h"

// Where the pictures of rewards are.
struct RouletteSpriteCollections {
    void Describe(Fields& fields);

    ShortRef<SpriteCollectionData> weapons, coins, tanks;
};

// Pays for every chest of the game, by a wheel that the roulette popup shows:
//
//     RouletteManager::Instance()->OpenChest(RouletteChestType::Ad, [this] { ShowButtons(); });
class RouletteManager : public SingletonComponent<RouletteManager> {
public:
    using Callback = std::function<void()>;

    void Describe(Fields& fields);

    std::vector<RouletteRewardType> rewardsTypes;  // the order of all weights
    std::vector<RouletteInfo> infosByType;         // one for each kind of chest
    RouletteSpriteCollections spriteCollections;

    // Decides what the chest holds, and shows it. The callback comes when the player has everything; in a row of
    // chests it may come more than once. Without a popup for it, the reward is paid at once.
    void OpenChest(RouletteChestType type, Callback callback = {});

    // The same in two steps, for a chest that needs time to open: once it is decided, nothing can be lost. A chest
    // from the player's stock is taken from there when its reward is paid.
    bool DecideChest(RouletteChestType type, ChestsType fromStock = ChestsType::None);
    void ShowChest(Callback callback = {});
    // Opens so many more chests of the kind that was opened last, together with that one.
    void AddChests(int count);

    // Pays the reward that is next, once.
    void GetReward();
    const RewardRequest& CurrentReward() const;
    const Roulette::Slots& CurrentRewards() const { return currentRewards; }
    const std::vector<RewardRequest>& CurrentForGetRewards() const { return currentForGetRewards; }
    size_t CurrentRewardIndex = 0;
    bool IsRow() const { return currentForGetRewards.size() > 1; }
    bool IsRowOver() const { return CurrentRewardIndex >= currentForGetRewards.size(); }
    RouletteChestType ChestType() const { return chestType; }
    // Tells the opener, and lets the music play again.
    void FinishOpening();

    // Nothing can take cards any more, not counting what is on its way.
    bool IsNoWeaponsForUpgrade() const { return FindNeeds().weapons.empty(); }
    bool IsNoTanksForUpgrade() const { return FindNeeds().tanks.empty(); }

protected:
    void OnEnable() override;

private:
    void GameManager_OnGameLoaded() { OwedRewards::PayAll(); }
    static CardNeeds FindNeeds();
    bool Decide(RouletteChestType type, ChestsType fromStock);

    Callback callBackAfterScrollEnd;
    RouletteChestType chestType = RouletteChestType::Free;
    Roulette::Slots currentRewards;
    std::vector<RewardRequest> currentForGetRewards;
};
