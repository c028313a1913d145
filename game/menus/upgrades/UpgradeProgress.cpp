/*
 * Shows the way to the next level and sorts the presses on it. Show sets the display and keeps the
 * price; a press on the upgrade button compares the coins with it and either raises OnUpgrade or
 * proposes the coin shop. The listener does the buying and calls Refuse if it fails.
 */
#include "UpgradeProgress.h"

#include "AudioManager.h"
#include "GUIScreenManager.h"
#include "MoneyShop.h"
#include "PopupType.h"
#include "ProgressManager.h"

COMPONENT(UpgradeProgress);

void UpgradeProgress::Describe(Fields& fields) {
    FIELDS(cardsButton, upgradeButton, maxLevelObject, cardsProgressBar, cardsCountLabel, upgradePrice,
           notAvailableUpgradeTweenPosition, tutorialCellEffect);
}

void UpgradeProgress::OnEnable() {
    Listen(cardsButton->OnClick, &UpgradeProgress::CardsButton_OnClick);
    Listen(upgradeButton->OnClick, &UpgradeProgress::UpgradeButton_OnClick);
}

void UpgradeProgress::Show(const WeaponUpgradeInfo& next, int cards, bool isAvailable, bool isMaxLevel) {
    // At most one of the three shows, and the highest level wins over an available upgrade.
    cardsButton->Owner().SetActive(!isAvailable && !isMaxLevel);
    upgradeButton->Owner().SetActive(isAvailable && !isMaxLevel);
    maxLevelObject->SetActive(isMaxLevel);
    const int needed = next.EnoughCardCount;
    cardsProgressBar->SetFillAmount(cards, needed);
    cardsCountLabel->text = fmt::format("{}/{}", cards, needed);
    price = next.EnoughMoney;
    upgradePrice->text = std::to_string(price);
    // Reads the button's state, so it has to come after the button was switched above.
    tutorialCellEffect->SetActive(upgradeButton->Owner().IsActive() && ProgressManager::Instance()->Coins() >= price);
}

void UpgradeProgress::Refuse() {
    AudioManager::Instance()->PlayAudioWithKey("NOT_ENOUGH_CARD_FOR_UPGRADE");
    CardsButton_OnClick();
}

void UpgradeProgress::CardsButton_OnClick() {
    // Back to the start first, so that a quick second press shakes from the beginning.
    notAvailableUpgradeTweenPosition->SetBeginStateImmediately();
    notAvailableUpgradeTweenPosition->Play(true);
    // Where there is no chest shop, the shake is the whole answer.
    if (GUIScreenManager::Instance()->GetScreenByType(ScreenType::ChestShop)) {
        GUIScreenManager::Instance()->ShowOverlayerScreen(ScreenType::ChestShop);
    }
}

void UpgradeProgress::UpgradeButton_OnClick() {
    // Coins may have changed since Show, so they are read again at the press.
    if (ProgressManager::Instance()->Coins() >= price) {
        OnUpgrade();
    } else {
        MoneyShop::Propose(PopupType::ShopCoinsPopup);
    }
}
