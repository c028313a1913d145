#pragma once

#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "SubscriptionStoreItem.h"

// Buys the membership for one of its periods.
class SubscriptionButton : public Component {
public:
    void Describe(Fields& fields);

    std::string shopItemID;
    std::string periodKey;       // the text in front of the price
    std::string remoteLabelKey;  // the makers may set a text from afar, in place of all others
    Ref<SpriteTextMesh> label;
    Ref<SceneObject> loadPriceAnimation;

    Event<StoreItem&> OnBuyClick;

    void SetPrice();

protected:
    void OnEnable() override;

private:
    void Item_OnClick();
};
