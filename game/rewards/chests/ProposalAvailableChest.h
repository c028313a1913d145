#pragma once

#include "ChestsType.h"
#include "ProposalChestShop.h"

// Leads to the chests that the player owns, and shows the dearest of them.
class ProposalAvailableChest : public ProposalChestShop {
public:
    void Describe(Fields& fields);

    Ref<Transform> chestContainer;

    void UpdateTimer(const std::string& time) override;

protected:
    void OnEnable() override { ShowDearestChest(); }

private:
    void ShowDearestChest();

    ChestsType shownChest = ChestsType::None;
};
