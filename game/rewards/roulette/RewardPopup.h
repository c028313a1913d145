#pragma once

#include "GUIPopupManager.h"

// The base of popups that end a flow of rewards: they go behind the curtain.
class RewardPopup : public GUIPopup {
public:
    // The popup that shows a reward. None during a battle: what comes only then, since a video took its time, is paid
    // without a show.
    template <class Popup = RewardPopup>
    static Popup* Find(PopupType type) {
        return IsBattle() ? nullptr : GUIPopupManager::Instance()->ReturnPopupWithId<Popup>(type);
    }

protected:
    // The callback comes when the popup is gone, and the curtain still closed.
    void HideBehindCurtain(Callback onFinished = {});

private:
    static bool IsBattle();
};
