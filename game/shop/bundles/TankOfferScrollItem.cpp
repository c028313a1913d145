/*
 * Sells the current tank's bundle in the chest shop. Start fills the texts, the icon and the
 * button once from the last offer, and Update rewrites the time left. A sale at the counter on the
 * same object starts the same celebration as in the popup.
 */
#include "TankOfferScrollItem.h"

#include "ContentManager.h"
#include "LocalisationManager.h"
#include "ProposalManager.h"
#include "ShopCounter.h"
#include "TankOfferManager.h"
#include "TankType.h"

COMPONENT(TankOfferScrollItem);

void TankOfferScrollItem::Describe(Fields& fields) {
    FIELDS(item, headerTextMesh, timerTextMesh, coinsCountLabel, cardsCountLabel, tankIconSprite);
}

bool TankOfferScrollItem::IsAvailable() const { return TankOfferManager::Instance()->IsTankOfferProposalAvailable(); }

void TankOfferScrollItem::OnEnable() {
    Listen(Ref(Get<ShopCounter>())->OnSold, &TankOfferScrollItem::ShopCounter_OnSold);
}

void TankOfferScrollItem::Start() {
    // The bundle has to exist by now. IsAvailable vouches for that, being true only when the shop
    // has an item for the last tank.
    const TankOfferStoreItem& offer = *TankOfferManager::LastTankOfferStoreItem();
    int32_t cards = offer.tankCardsCount;
    // Cards of the tank and of all weapons go into one number: 20 for the tank and weapons with 10
    // and 5 give "x35".
    for (const WeaponOfferInfo& weapon : offer.WeaponOfferInfos()) {
        cards += weapon.weaponCardsCount;
    }
    coinsCountLabel->text = std::to_string(offer.coinsCount);
    cardsCountLabel->text = fmt::format(
        "x{} {}", cards, LocalisationManager::LocalizedStringOrSource("ui.screen.chestshop.item.cards.many"));
    if (const GUITank* const tank = ContentManager::Instance()->GetTankByType(offer.tankType)) {
        headerTextMesh->text = tank->tankName;
        tankIconSprite->SetSprite(tank->tankBigIconSpriteName);
    }
    // The ID comes before CheckPrice, so that the price is checked for this bundle.
    item->button->currentShopItemID = offer.ShopItemID();
    item->CheckPrice();
}

void TankOfferScrollItem::Update() {
    const TimeSpan left = TankOfferManager::Instance()->TankOfferTimeLeft();
    timerTextMesh->text = ProposalManager::Instance()->GetProposalTimeString(left);
}

void TankOfferScrollItem::ShopCounter_OnSold(const StoreItem&, bool) {
    // The item needs no comparison as in the popup, because this event comes from the offer's own
    // counter.
    TankOfferManager::Instance()->CelebratePurchase();
}
