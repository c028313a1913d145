#pragma once

#include "ProposalBase.h"

// Leads to the game without advertisements. No rule lets the menu choose it yet.
class ProposalNoAds : public ProposalBase {
public:
    void OpenProposal() override;
};
