#pragma once

#include "ProposalChestShop.h"

// Leads to the starter pack, for a while that begins when the player sees it.
class ProposalStarterPack : public ProposalChestShop {
public:
    void UpdateTimer(const std::string& time) override;

protected:
    void Start() override;
};
