#pragma once

#include "GUIShopPopup.h"
#include "TankOfferItem.h"
#include "TankOfferStoreItem.h"

// Sells the bundle for the tank that is on offer.
class TankOfferProposalPopup : public GUIShopPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> tankNameLabel;
    Ref<Transform> tankRoot;
    Ref<TankOfferItem> tankOfferItemTemplate;
    Ref<Transform> offerItemsTop, offerItemsBottom;  // rows, from their left ends
    float offerItemWidth = 0;                        // with the gap to the next one
    Ref<SceneObject> timer;                          // not for those whose offers don't end
    Ref<SpriteTextMesh> tankOfferTimerLabel;
    Ref<SceneObject> sale;  // how much less than usual it costs, once the store has told
    Ref<SpriteTextMesh> saleLabel, buySalesLabel;

protected:
    void OnEnable() override;
    void Update() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void CloseButton_OnClick() override;

private:
    void ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored);
    void ShowTank(const GUITank& tank);
    void ShowItems(const GUITank& tank, const TankOfferStoreItem& offer);
    void ShowSale();
};
