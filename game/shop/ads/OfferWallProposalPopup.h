#pragma once

#include "GUIPopup.h"
#include "OfferWallButton.h"

// Tells the player that partners pay gems for small jobs.
class OfferWallProposalPopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<OfferWallButton> offerWallButton;

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void CloseButton_OnClick() override;

private:
    void OfferWallButton_OnOpened() { Hide(); }
};
