/*
 * Opens the gold chest if it can be paid for, and proposes the coin shop otherwise. Payment comes
 * first; only then is the object switched on, and FinishOpening switches it off again.
 */
#include "ProposalChestOfCoins.h"

#include "AudioManager.h"
#include "MoneyShop.h"
#include "PopupType.h"
#include "ProgressManager.h"
#include "ShopManager.h"

COMPONENT(ProposalChestOfCoins);

void ProposalChestOfCoins::Describe(Fields& fields) {
    AnimationProposalBase::Describe(fields);
    FIELDS(shopItemID);
}

ShopItem* ProposalChestOfCoins::Item() const { return ShopManager::Instance()->GetShopItem(shopItemID); }

void ProposalChestOfCoins::OpenProposal() {
    ProgressManager& progress = *ProgressManager::Instance();
    const CustomPrefs::Together together;  // the coins go as the prize comes
    const int32_t owned = progress.NumberOfGoldChestsPurchased();
    // A chest in stock is used up before any coins are spent.
    bool isPaid = owned > 0;
    if (isPaid) {
        progress.SetNumberOfGoldChestsPurchased(owned - 1);
    } else if (ShopItem* const item = Item()) {
        // The callback writes to a local variable that is read right below, so it has to be called
        // before BuyForCoins returns.
        item->BuyForCoins([&](bool isBought) { isPaid = isBought; });
    }
    if (!isPaid) {
        MoneyShop::Propose(PopupType::ShopCoinsPopup);
        return;
    }
    AudioManager& audio = *AudioManager::Instance();
    audio.PlayAudioWithKey("boxTap");
    audio.SetIsMusicEnabledCustom(false);
    Owner().SetActive(true);
    AnimationProposalBase::OpenProposal();
}
