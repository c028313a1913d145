/*
 * Shows one upgrade card of the current offer and hands a press on its button to CardsManager.
 * Init copies the record and fills the cell from it, first the picture, name and prices, then the
 * sign for the way of payment. The list saved by CardsManager decides the state, so the cell looks
 * its record up again whenever the card states change.
 */
#include "CardShopScrollItem.h"

#include "Constant.h"
#include "ContentManager.h"

COMPONENT(CardShopScrollItem);

void CardShopScrollItem::Describe(Fields& fields) {
    FIELDS(getButton, cardHeaderLabel, cardSprite, cardSprites, tankCardSprite, cardTankSprite, cardWeaponSprite,
           cardNumberTopLabel, cardsBar, videoGO, claimedGO, coinsGO, gemsGO, coinsLabel, gemsLabel);
}

void CardShopScrollItem::OnEnable() {
    Listen(getButton->OnClick, &CardShopScrollItem::GetButton_OnClick);
    Listen(CardsManager::OnCardsStatesChanged, &CardShopScrollItem::CardsManager_OnCardsStatesChanged);
}

void CardShopScrollItem::Init(const UpgradeCardInfo& info) {
    currentInfo = info;
    InitItemValues();
    ChangeState();
}

// Both prices are written whatever the way of payment, as ChangeState picks which of them is seen.
// If neither a tank nor a weapon is found, the header, frame and bar keep what they showed before.
void CardShopScrollItem::InitItemValues() {
    const GUITank* const tank = ContentManager::Instance()->GetTankByType(currentInfo.tankType);
    const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(currentInfo.weaponType);
    const CardsManager::Price& price = CardsManager::Instance()->PriceOf(currentInfo);
    cardNumberTopLabel->text = fmt::format("x{}", price.cards);
    coinsLabel->text = std::to_string(price.coins);
    gemsLabel->text = std::to_string(price.gems);
    cardTankSprite->Owner().SetActive(tank);
    cardWeaponSprite->Owner().SetActive(weapon);
    if (tank) {
        cardHeaderLabel->text = tank->tankName;
        cardTankSprite->SetSprite(tank->tankBigIconSpriteName);
        cardSprite->SetSprite(tankCardSprite);
        cardsBar->Show(*tank);
    } else if (weapon) {
        cardHeaderLabel->text = weapon->weaponName;
        cardWeaponSprite->SetSprite(weapon->weaponIconName);
        // The priority is used as an index: 2 takes the third sprite. at() throws when the list is
        // too short, so cardSprites needs an entry for each priority in use.
        cardSprite->SetSprite(cardSprites.at(static_cast<size_t>(weapon->priority)));
        cardsBar->Show(*weapon);
    }
}

// Asks PaymentOf and not the stored state, so a subscriber sees the gem price on a card saved as
// ByVideo.
void CardShopScrollItem::ChangeState() {
    const CardState payment = CardsManager::PaymentOf(currentInfo);
    videoGO->SetActive(payment == CardState::ByVideo);
    coinsGO->SetActive(payment == CardState::ByCoins);
    gemsGO->SetActive(payment == CardState::ByGems);
    claimedGO->SetActive(payment == CardState::Claimed);
    getButton->Owner().SetActive(payment != CardState::Claimed);
}

// Init overwrites currentInfo during the loop, which is fine because the loop runs over a freshly
// read list. Without a matching record the cell stays as it is.
void CardShopScrollItem::CardsManager_OnCardsStatesChanged() {
    for (const UpgradeCardInfo& card : CardsManager::Instance()->UpgradeCardInfos()) {
        if (card.IsFor(currentInfo)) {
            Init(card);
        }
    }
}

void CardShopScrollItem::GetButton_OnClick() {
    Constant::changeState(GamePoint::Shop);
    CardsManager::Instance()->TryGetUpgradeCard(currentInfo, Position());
}
