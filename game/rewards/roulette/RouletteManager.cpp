/*
 * Decides what a chest holds before anything is shown. Decide spins the wheel, saves the winner as
 * owed and puts it into currentForGetRewards. ShowChest then plays the wheel, GetRewards works
 * through the queue from the front, and FinishOpening calls all who wait once it is empty. Payment
 * goes through OwedRewards, so a show that is cut short costs the player nothing.
 */
#include "RouletteManager.h"

#include "AudioManager.h"
#include "CardsPopup.h"
#include "ContentManager.h"
#include "GameManager.h"
#include "PopupType.h"
#include "ProgressManager.h"

COMPONENT(RouletteManager);

void RouletteSpriteCollections::Describe(Fields& fields) { FIELDS(weapons, coins, tanks); }

void RouletteManager::Describe(Fields& fields) { FIELDS(rewardsTypes, infosByType, spriteCollections); }

void RouletteManager::OnEnable() { Listen(GameManager::OnGameLoaded, &RouletteManager::GameManager_OnGameLoaded); }

// Cards that are owed count as if they were there.
CardNeeds RouletteManager::FindNeeds() {
    const ContentManager& content = *ContentManager::Instance();
    const ProgressManager& progress = *ProgressManager::Instance();
    const std::vector<RewardRequest> owed = OwedRewards::All();
    // The pointer to a member lets one sum serve both tanks and weapons.
    const auto owedCards = [&](auto RouletteReward::*kind, auto type) {
        int cards = 0;
        for (const RewardRequest& reward : owed) {
            cards += reward.*kind == type ? reward.count : 0;
        }
        return cards;
    };
    CardNeeds needs;
    for (const TankType tankType : progress.AvailableTanksForPlay()) {
        const GUITank* const tank = content.GetTankByType(tankType);
        // A tank that can take 20 more cards and is owed 20 is left out, so the wheel does not
        // offer cards without use.
        if (tank && tank->EnoughCardsForRemainingUpgrade() > owedCards(&RouletteReward::tank, tankType)) {
            needs.tanks.push_back(tankType);
        }
        for (const WeaponType type : content.WeaponTypesForTankType(tankType)) {
            const GUIWeapon* const weapon = content.GetWeaponByType(type);
            const int cards = owedCards(&RouletteReward::weapon, type);
            if (weapon && weapon->EnoughCardsForRemainingUpgrade() > cards) {
                const int nextLevel = progress.GetWeaponLevel(type) + 1;
                // If the next level takes 50 cards, and 20 are there and 10 owed, 20 are lacking.
                // The result can be zero or less when the level is affordable but not bought yet;
                // Roulette then gives the smaller number of cards.
                needs.weapons.push_back({type, weapon->UpgradeInfoByLevel(nextLevel).EnoughCardCount -
                                                   progress.GetWeaponCardsCount(type) - cards});
            }
        }
    }
    return needs;
}

void RouletteManager::OpenChest(RouletteChestType type, Callback callback) {
    if (DecideChest(type)) {
        ShowChest(std::move(callback));
    } else if (callback) {
        // The caller goes on even if there was nothing to open.
        callback();
    }
}

bool RouletteManager::DecideChest(RouletteChestType type, ChestsType fromStock) {
    // Earlier openings end before the new one is decided. PayRest empties the queue and pays all
    // that is owed, so after Decide it would also take the new reward, before its show.
    RewardPopup::EndAll();
    PayRest();
    return Decide(type, fromStock);
}

bool RouletteManager::Decide(RouletteChestType type, ChestsType fromStock) {
    const auto info = std::ranges::find(infosByType, type, &RouletteInfo::type);
    if (info == infosByType.end()) {
        Log::Error("RouletteManager: there are no prizes for a chest of the kind {}", EnumToText(type));
        return false;
    }
    chestType = type;
    const CardNeeds needs = FindNeeds();
    // The Roulette only refers to info, rewardsTypes and needs, which all live until the spin is
    // over.
    const Roulette roulette(*info, rewardsTypes, needs, [](int from, int to) { return Random::Range(from, to); });
    currentRewards = roulette.Spin(Roulette::FirstWinner(type, ProgressManager::Instance()->NumberOfResultChest()));

    RewardRequest reward{currentRewards[Roulette::WINNER_SLOR_NUMBER]};
    reward.chest = fromStock;
    reward.source =
        type == RouletteChestType::Ad ? RewardRequest::Source::ResultChest : RewardRequest::Source::Roulette;
    // Add saves the reward and returns it with its number. The queue must hold that copy, since
    // Pay finds a reward by the number.
    currentForGetRewards.push_back(OwedRewards::Add(reward));
    return true;
}

void RouletteManager::ShowChest(Callback callback) {
    callbacksAfterScrollEnd.push_back(std::move(callback));
    auto* const popup = RewardPopup::Find<RewardPopup>(PopupType::Roulette);
    if (!currentForGetRewards.empty() && popup) {
        // Set before the popup is shown, so that the flow goes on even if it is hidden at once.
        popup->Expect([this] { GetRewards({}); });
        GUIPopupManager::Instance()->ShowPopup(PopupType::Roulette);
    } else {
        GetRewards({});
    }
}

void RouletteManager::PayRest() {
    currentForGetRewards.clear();
    OwedRewards::PayAll();
}

bool RouletteManager::GetMoney() {
    const size_t count = currentForGetRewards.size();
    // Pays only the coins and gems at the front, and stops at the first cards to keep the order:
    // of coins, gems, cards, coins the first two are paid.
    while (!currentForGetRewards.empty() && !CurrentReward().IsCards()) {
        OwedRewards::Pay(CurrentReward());
        currentForGetRewards.pop_front();
    }
    return currentForGetRewards.size() < count;
}

void RouletteManager::GetRewards(const Vector3& startPosition) {
    GetMoney();
    if (currentForGetRewards.empty()) {
        FinishOpening();
        return;
    }
    RewardRequest reward = CurrentReward();
    // Removed before the handing over, because the callback enters GetRewards again and must find
    // the next reward at the front.
    currentForGetRewards.pop_front();
    reward.startPosition = startPosition;
    CardsPopup::HandOver(reward, [this] { GetRewards(GUIPopupManager::Instance()->Position()); });
}

void RouletteManager::FinishOpening() {
    // The list is emptied first, so a callback that opens another chest adds to a new list and not
    // to the one being walked.
    for (const Callback& callback : std::exchange(callbacksAfterScrollEnd, {})) {
        if (callback) {
            callback();
        }
    }
    AudioManager& audio = *AudioManager::Instance();
    audio.SetIsMusicEnabledCustom(audio.IsMusicEnabled());
    OnMultipleChestsOpened();
}

void RouletteManager::AddChests(int count) {
    // Needs a reward that is still waiting in the queue. The further chests come from the same
    // stock as the last one.
    const ChestsType stock = currentForGetRewards.back().chest;
    for (int i = 0; i < count; ++i) {
        // Asked anew for each chest, as every decision adds to what is owed. Once Decide has taken
        // CrystalFake, it is the chestType, and the rest of the loop stays with it.
        const bool isEverythingAtItsBest =
            chestType == RouletteChestType::Crystal && IsNoWeaponsForUpgrade() && IsNoTanksForUpgrade();
        Decide(isEverythingAtItsBest ? RouletteChestType::CrystalFake : chestType, stock);
    }
}
