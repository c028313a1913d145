#pragma once

#include "ProposalBase.h"
#include "Tweener.h"

// Leads to the calendar of gifts when one of them is ready.
class ProposalDailyGift : public ProposalBase {
public:
    void Describe(Fields& fields);

    std::vector<Ref<Tweener>> flyTweens;  // let it hover

    void OpenProposal() override;

protected:
    void Start() override;
};
