#pragma once

#include "SingletonComponent.h"
#include "TankOfferRules.h"
#include "TankOfferStoreItem.h"

// Offers a bundle for a tank that the player has just fought with. The clock is the player's own: no debug offset.
class TankOfferManager : public SingletonComponent<TankOfferManager> {
public:
    void Describe(Fields& fields) { FIELDS(rules); }

    static inline Event<TankType> OnTankOfferPurchased;  // in front of the player, who wants to see what he has now

    TankOfferRules rules;

    // Some players may take their time.
    static bool HasTimer();
    TimeSpan TankOfferTimeLeft() const;
    // "Ends in 0:29:45"
    std::string TankOfferTimeString() const;
    // None when the shop has no bundle for that tank.
    static TankOfferStoreItem* LastTankOfferStoreItem();
    static TankOfferStoreItem* LastTankOfferStoreSalesItem();

    bool IsTankOfferProposalAvailable() const;
    // Whether an offer opens now. When there is none, this begins the next one: to be asked only when it can be shown.
    bool BeginTankOffer();
    void CelebratePurchase();

private:
    static bool IsForSale(TankType tank);

    bool isTankOfferProposalShowedInSession = false;
};
