#pragma once

#include "GUIPopup.h"

// Plays a screen's music while the screen is there: muffled, as from a radio, while a popup is open.
class ScreenMusic : public Component {
public:
    void Describe(Fields& fields);

    std::string musicKey;
    std::string musicRadioKey;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void AudioManager_OnMusicChanged(bool isEnabled);
    void GUIPopup_OnShow(GUIPopup* popup) { Muffle(popup, true); }
    void GUIPopup_OnHide(GUIPopup* popup);
    static void Muffle(const GUIPopup* popup, bool isMuffled);
    void Play();

    bool isPlaying = false;
};
