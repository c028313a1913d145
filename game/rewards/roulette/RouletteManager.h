#pragma once

#include <deque>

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

    static inline Event<> OnMultipleChestsOpened;  // an opening is over, of one chest or of several

    void Describe(Fields& fields);

    std::vector<RouletteRewardType> rewardsTypes;  // the order of all weights
    std::vector<RouletteInfo> infosByType;         // one for each kind of chest
    RouletteSpriteCollections spriteCollections;

    // Decides what the chest holds, and shows it. The callback comes when the player has everything. Without a popup
    // for it, the reward is paid at once.
    void OpenChest(RouletteChestType type, Callback callback = {});

    // The same in two steps, for a chest that needs time to open: once it is decided, nothing can be lost. A chest
    // from the player's stock is taken from there when its reward is paid.
    bool DecideChest(RouletteChestType type, ChestsType fromStock = ChestsType::None);
    void ShowChest(Callback callback = {});
    // Opens so many more chests of the kind that was opened last, together with that one.
    void AddChests(int count);

    const Roulette::Slots& CurrentRewards() const { return currentRewards; }
    RouletteChestType ChestType() const { return chestType; }
    // What is still to be handed over.
    const std::deque<RewardRequest>& CurrentForGetRewards() const { return currentForGetRewards; }
    // There is one while the wheel turns.
    const RewardRequest& CurrentReward() const { return currentForGetRewards.front(); }
    // Pays money up to the next cards. False when there was none.
    bool GetMoney();
    // Whatever kept an opening from its end, the player doesn't wait for the next start.
    void PayRest();
    // Everything that is left: cards get a popup each, the first of them from a place in the world. Then the opener
    // hears of it.
    void GetRewards(const Vector3& startPosition);

    // What can still take cards, not counting those that are on their way.
    static CardNeeds FindNeeds();
    bool IsNoWeaponsForUpgrade() const { return FindNeeds().weapons.empty(); }
    bool IsNoTanksForUpgrade() const { return FindNeeds().tanks.empty(); }

protected:
    void OnEnable() override;

private:
    void GameManager_OnGameLoaded() { OwedRewards::PayAll(); }
    bool Decide(RouletteChestType type, ChestsType fromStock);
    void FinishOpening();

    std::vector<Callback> callbacksAfterScrollEnd;  // several when a chest comes while another one opens
    RouletteChestType chestType = RouletteChestType::Free;
    Roulette::Slots currentRewards;
    std::deque<RewardRequest> currentForGetRewards;
};
