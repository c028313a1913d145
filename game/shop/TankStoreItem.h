/*
 * Answers questions about ownership and coin sale from the catalogue's tank on each call, so the
 * item keeps no copy that could go stale.
 */
#pragma once

#include "GUITank.h"
#include "StoreItem.h"

// A tank of the catalogue, at the catalogue's price.
class TankStoreItem : public StoreItem {
public:
    void Describe(Fields& fields);

    TankType tankType{};

    bool Bought() const override { return Tank().Bought(); }
    void SetBought(bool value) override;
    bool CanBuyForCoins() const override { return Tank().CanBuyForCoins(); }

protected:
    // The coin price, by contrast, is copied once.
    void Awake() override { priceCoins = Tank().priceCoins; }

    bool IsSoldOut() const override { return Bought(); }
    std::string GetContentTypeForAnalytics() const override;
    std::string GetPurchaseTypeForAnalytics() const override { return "tank"; }

private:
    const GUITank& Tank() const;
};
