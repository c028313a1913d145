/*
 * A shop popup that announces its showing through a static event and notes the time of its
 * closing.
 */
#pragma once

#include "GUIShopPopup.h"

// Sells the silence of all advertisements.
class RemoveAdPopup : public GUIShopPopup {
public:
    // Static, so that listeners need no popup at hand.
    static inline Event<> ShowFirstPopupRemoveAds;

protected:
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;
};
