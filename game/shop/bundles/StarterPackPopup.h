#pragma once

#include "GUIShopPopup.h"

// Sells the starter pack while its time runs.
class StarterPackPopup : public GUIShopPopup {
public:
    void Describe(Fields& fields);

    static inline Event<> ShowFirstStarterPackPopup;

    Ref<SceneObject> timer;  // there while it runs
    Ref<SpriteTextMesh> timerText;
    Ref<Transform> rootCell;             // flashes when it is sold
    Ref<Transform> leftRoot, rightRoot;  // of the lights at its sides

protected:
    void OnEnable() override;
    void Start() override;
    void LateUpdate() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    void ShopCounter_OnSold(const StoreItem& item, bool isGivenAway);
};
