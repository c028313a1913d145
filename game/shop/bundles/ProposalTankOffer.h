#pragma once

#include "ProposalChestShop.h"
#include "Sprite.h"

// Shows the tank that is on offer, and for how long.
class ProposalTankOffer : public ProposalChestShop {
public:
    void Describe(Fields& fields);

    Ref<Sprite> tankIconSprite;

protected:
    void Start() override;
};
