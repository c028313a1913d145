#pragma once

#include "ChestShopOffer.h"
#include "SpriteTextMesh.h"

// Sells the starter pack in the chest shop, for a while that begins when the player sees it.
class StarterPackChestScrollItem : public ChestShopOffer {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> timerTextMesh;

    bool IsAvailable() const override;

protected:
    void Start() override;
    void LateUpdate() override;
};
