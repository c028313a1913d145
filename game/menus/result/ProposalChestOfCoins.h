#pragma once

#include "AnimationProposalBase.h"
#include "ShopItem.h"

// A chest that costs coins, unless the player has one already. It is only there while it opens.
class ProposalChestOfCoins : public AnimationProposalBase {
public:
    void Describe(Fields& fields);

    std::string shopItemID;

    ShopItem* Item() const;
    void OpenProposal() override;

protected:
    void FinishOpening() override { Owner().SetActive(false); }
};
