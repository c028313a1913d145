#pragma once

#include "GUIPopup.h"

// Asks for a good word in the store of the phone.
class RateUsPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> rateButton;
    std::string storePage;

protected:
    void OnEnable() override;

private:
    void RateButton_OnClick();
};
