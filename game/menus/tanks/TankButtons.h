#pragma once

#include "GUITank.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"

class StoreItem;

// What the player can do with the centred tank: choose it, or get it.
enum class SelectTankBottomButtonsState {
    None = 0,
    IsBouth = 1,
    BuySimpleTank = 2,
    BuyPremiumTank = 3,
    IsBouthAndUsed = 4,  // it fought in this tournament
    AvailableForSubscription = 5
};

// The buttons below the carousel.
class TankButtons : public Component {
public:
    void Describe(Fields& fields);

    Ref<SceneObject> chooseTankLayouterSceneObject;
    Ref<SceneObject> tankUsedPadSceneObject;
    Ref<SceneObject> availableForSubsciptionSceneObject;
    Ref<SpriteUIItem> buyTankByCoinsButton;
    Ref<SpriteTextMesh> buyTankByCoinsLabel;
    Ref<SpriteUIItem> buyTankByIAPButton;
    Ref<SpriteTextMesh> buyTankByIAPLabel;  // dots until the store tells the price

    // None for a tank that can neither be played nor be bought.
    SelectTankBottomButtonsState CurrentState() const;

protected:
    void OnEnable() override;

private:
    void MainMenuScreen_OnTankChanged(TankType) { ShowState(); }
    void ShopManager_OnItemsRecieved() { ShowState(); }
    void ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored);
    void BuyTankButton_OnClick();

    TankType CentredTank() const;
    void ShowState();
    void CelebratePurchase();
};
