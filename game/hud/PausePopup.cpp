/*
 * Shows three switches and the ways back to the battle or out of it. A click on a switch flips the
 * setting in its manager, and ShowSwitches then draws all three from the managers, so the popup
 * keeps no copy that could go stale. Resuming closes the popup, while the menu button goes on to
 * the confirmation.
 */
#include "PausePopup.h"

#include "AudioManager.h"
#include "GUIManager.h"
#include "LevelManager.h"
#include "LocalisationManager.h"
#include "PopupType.h"
#include "VibrationManager.h"

COMPONENT(PausePopup);

void PausePopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(resumeButton, soundButton, musicButton, menuButton, vibrationButton, soundButtonSprite, musicButtonSprite,
           vibrationButtonSprite, soundText, musicText, menuText, vibrationText, onSpriteName, offSpriteName, onColor,
           offColor);
}

void PausePopup::OnEnable() {
    GUIPopup::OnEnable();
    Listen(resumeButton->OnClick, &PausePopup::ResumeButton_OnClick);
    Listen(soundButton->OnClick, &PausePopup::SoundButton_OnClick);
    Listen(musicButton->OnClick, &PausePopup::MusicButton_OnClick);
    Listen(menuButton->OnClick, &PausePopup::MenuButton_OnClick);
    Listen(vibrationButton->OnClick, &PausePopup::VibrationButton_OnClick);
    // Drawn at each opening, since the settings may have changed while the popup was away.
    ShowSwitches();
    LocalizeSpecifiedTitles();
}

void PausePopup::ShowSwitch(bool isOn, Sprite& button, SpriteTextMesh& label, const char* key) const {
    button.SetSprite(isOn ? onSpriteName : offSpriteName);
    // The name and the state are joined with nothing between them, so a gap or a colon has to come
    // from the translations. Text, sprite and colour all follow isOn and must change together.
    label.text =
        LocalisationManager::LocalizedStringOrSource(key) +
        LocalisationManager::LocalizedStringOrSource(isOn ? "ui.popup.button.state.on" : "ui.popup.button.state.off");
    label.SetColor(isOn ? onColor : offColor);
}

void PausePopup::ShowSwitches() {
    const AudioManager& audio = *AudioManager::Instance();
    ShowSwitch(audio.IsSoundsEnabled(), *soundButtonSprite, *soundText, "ui.popup.pause.sound.button");
    ShowSwitch(audio.IsMusicEnabled(), *musicButtonSprite, *musicText, "ui.popup.pause.music.button");
    ShowSwitch(VibrationManager::IsEnabledVibration(), *vibrationButtonSprite, *vibrationText,
               "ui.popup.pause.vibration.button");
}

void PausePopup::LocalizeSpecifiedTitles() { menuText->text = "ui.popup.pause.menu.button"; }

void PausePopup::SoundButton_OnClick() {
    AudioManager& audio = *AudioManager::Instance();
    audio.SetIsSoundsEnabled(!audio.IsSoundsEnabled());
    ShowSwitches();
}

void PausePopup::MusicButton_OnClick() {
    AudioManager& audio = *AudioManager::Instance();
    audio.SetIsMusicEnabled(!audio.IsMusicEnabled());
    ShowSwitches();
}

void PausePopup::VibrationButton_OnClick() {
    VibrationManager::SetIsEnabledVibration(!VibrationManager::IsEnabledVibration());
    ShowSwitches();
}

void PausePopup::CloseButton_OnClick() {
    Hide();
    Level* const level = LevelManager::Instance()->CurrentLevel();
    // GameScreen hides the banner when it opens this popup, so closing brings it back. There may
    // be no level, as settings outside a battle use this class too, and a popup of another type
    // leaves the banner alone.
    if (level && typePopup == PopupType::PausePopup) {
        level->ShowBanner();
    }
}

// What takes its place while it hides, the offer to revive a tank perhaps, isn't pushed aside.
void PausePopup::MenuButton_OnClick() {
    if (IsShown()) {
        GUIManager::ShowPopup(PopupType::Confirmation);
    }
}
