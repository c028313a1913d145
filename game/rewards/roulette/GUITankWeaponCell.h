#pragma once

#include "CardsBar.h"
#include "GUIWeapon.h"
#include "TweenScale.h"

// A weapon of the tank that gets cards. The one that they are for is larger and counts them.
class GUITankWeaponCell : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> weaponIcon;
    Ref<TweenScale> tweenMainScale;  // its entry
    Ref<TweenScale> tweenIconScale;  // a pulse for each card
    Ref<CardsBar> cardsBar;
    float rewardScale = 1;

    void Initialize(const GUIWeapon& weapon, bool isRewardWeapon);
    void ShowCell() { tweenMainScale->SetEndState(); }
    void AddCards(int count);
    // The next level can be bought.
    void Celebrate();
    bool IsFull() const { return cardsBar->IsFull(); }
};
