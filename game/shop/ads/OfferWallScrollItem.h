#pragma once

#include "ChestShopOffer.h"

// Leads from the chest shop to gems that partners pay.
class OfferWallScrollItem : public ChestShopOffer {
public:
    bool IsAvailable() const override;
};
