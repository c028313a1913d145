/*
 * Offers the wall in the chest shop exactly while ProposalManager reports one available.
 */
#include "OfferWallScrollItem.h"

#include "ProposalManager.h"

COMPONENT(OfferWallScrollItem);

bool OfferWallScrollItem::IsAvailable() const { return ProposalManager::Instance()->IsOfferWallAvailable(); }
