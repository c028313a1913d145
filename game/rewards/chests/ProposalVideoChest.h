#pragma once

#include "AnimationProposalBase.h"

// A chest that opens in its place, once a video was watched.
class ProposalVideoChest : public AnimationProposalBase {
public:
    void ReloadProposal() override;
    void OpenProposal() override;

private:
    static bool IsAvailable();
};
