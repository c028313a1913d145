#pragma once

#include "GUIPopup.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"

// Switches sounds, music and vibration, and leads back to the battle or out of it. Settings elsewhere start from it.
class PausePopup : public GUIPopup {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> resumeButton, soundButton, musicButton, menuButton, vibrationButton;
    Ref<Sprite> soundButtonSprite, musicButtonSprite, vibrationButtonSprite;
    Ref<SpriteTextMesh> soundText, musicText, menuText, vibrationText;
    std::string onSpriteName = "btn_yellow", offSpriteName = "btn_yellow_off";  // of a switch
    Color onColor, offColor;                                                    // of its text

protected:
    void OnEnable() override;
    void CloseButton_OnClick() override;

    void ShowSwitch(bool isOn, Sprite& button, SpriteTextMesh& label, const char* key) const;
    virtual void LocalizeSpecifiedTitles();
    virtual void ResumeButton_OnClick() { CloseButton_OnClick(); }
    virtual void MenuButton_OnClick();
    virtual void VibrationButton_OnClick();

private:
    void SoundButton_OnClick();
    void MusicButton_OnClick();
    void ShowSwitches();
};
