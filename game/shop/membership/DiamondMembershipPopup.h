#pragma once

#include "GUIPopup.h"
#include "SubscriptionButton.h"

// What it offers: all periods, or the weekly membership after some free days.
enum class DiamondMembershipPopupType { ThreeButtons = 0, StartForFree = 1, TryForFree = 2 };

// Sells the membership. Who wants to offer something else than all periods says so right after opening it:
//
//     GUIManager::ShowPopup<DiamondMembershipPopup>(PopupType::DiamondMembership)->Initialize(...);
class DiamondMembershipPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    std::vector<Ref<SubscriptionButton>> buttons;
    Ref<SceneObject> threeButtonsLayouter;
    Ref<SceneObject> startFreeTrialLayouter;
    Ref<SpriteTextMesh> termsLabel;
    Ref<SpriteUIItem> restorePurchase;

    void Initialize(DiamondMembershipPopupType type);

protected:
    void OnEnable() override;
    void OnDisable() override { diamondMembershipPopupType = DiamondMembershipPopupType::ThreeButtons; }
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void CloseButton_OnClick() override;

private:
    void SetPrice();
    static std::string Terms();
    void SubscriptionButton_OnBuyClick(StoreItem& item);
    void ShopManager_OnPurchaseSuccessful(StoreItem* item, bool isRestored);
    void RestorePurchase_OnClick();
    void SendEvent(const char* moment) const;

    DiamondMembershipPopupType diamondMembershipPopupType = DiamondMembershipPopupType::ThreeButtons;
    bool isFinishEventSent = false;
};
