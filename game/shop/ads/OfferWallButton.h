#pragma once

#include "SpriteUIItem.h"

// Opens the page on which partners pay gems for small jobs.
class OfferWallButton : public Component {
public:
    void Describe(Fields& fields);

    std::string eventName;  // for the analytics

    Event<> OnOpened;

protected:
    void OnEnable() override;

private:
    void Item_OnClick();
};
