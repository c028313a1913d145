#pragma once

#include "ProposalBase.h"
#include "SpriteTextMesh.h"

// Leads to the chest shop: for a free chest, for those that the player owns, or to look around.
class ProposalChestShop : public ProposalBase {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> timerLabel;  // of a chest that isn't ready yet

    void UpdateTimer(const std::string& time) override;
    void OpenProposal() override;
};
