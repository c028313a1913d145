#pragma once

#include "GUIPopupManager.h"

// The base of popups that end a flow of rewards: they go behind the curtain. One that is hidden before its end, by
// whatever comes in between, loses nothing: all that is left is paid, and whoever waits goes on.
class RewardPopup : public GUIPopup {
public:
    // The popup that shows a reward. None during a battle: what comes only then, since a video took its time, is paid
    // without a show.
    template <class Popup = RewardPopup>
    static Popup* Find(PopupType type) {
        return IsBattle() ? nullptr : GUIPopupManager::Instance()->ReturnPopupWithId<Popup>(type);
    }

    // What comes when it is gone, also when it never got to be seen.
    void Expect(Callback afterwards) { onHandedOver = std::move(afterwards); }

    // Whatever one of them still hands over, the player has it, and sees something else now.
    static void EndAll();

protected:
    void BeginHide(Callback onFinished, bool immediately, float delay) override;
    void HideBehindCurtain();
    virtual void PayRest();

    Callback onHandedOver;  // comes once, when the popup is gone, and the curtain still closed

private:
    static bool IsBattle();
};
