#pragma once

#include "ChestShopOffer.h"

// Sells the silence of all advertisements in the chest shop.
class NoAdsScrollItem : public ChestShopOffer {
public:
    bool IsAvailable() const override;
};
