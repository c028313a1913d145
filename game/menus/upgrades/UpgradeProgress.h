#pragma once

#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "TweenPosition.h"
#include "UpgradeInfo.h"

// How near the next level of a weapon or a tank is: the cards for it, then the button that buys it, and in the end a
// sign that there is none.
class UpgradeProgress : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> cardsButton;  // leads to more cards
    Ref<SpriteUIItem> upgradeButton;
    Ref<SceneObject> maxLevelObject;
    Ref<SpriteProgressBar> cardsProgressBar;
    Ref<SpriteTextMesh> cardsCountLabel;
    Ref<SpriteTextMesh> upgradePrice;
    Ref<TweenPosition> notAvailableUpgradeTweenPosition;  // a shake
    Ref<SceneObject> tutorialCellEffect;                  // while the player can buy the next level

    Event<> OnUpgrade;  // the player wants the next level, and has the coins for it

    void Show(const WeaponUpgradeInfo& next, int cards, bool isAvailable, bool isMaxLevel);
    // After all, there weren't enough cards.
    void Refuse();

protected:
    void OnEnable() override;

private:
    void CardsButton_OnClick();
    void UpgradeButton_OnClick();

    int price = 0;
};
