/*
 * Gives a mode's button one of two looks, closed with a progress count or open with an optional
 * notification. Initialize picks the look from the info it gets. A mode that has just opened is
 * first shown closed and then turned open by a routine. The button doesn't act on clicks itself:
 * its owner listens to them and calls Shake.
 */
#include "PlayModeButton.h"

#include "EffectManager.h"
#include "LocalisationManager.h"

COMPONENT(PlayModeButton);

static const char* const MODE_LOCKED_SPRITE_NAME = "btn_mode_disable";
static const char* const MODE_UNLOCKED_SPRITE_NAME = "btn_mode";
static const char* const MODE_PRESSED_SPRITE_NAME = "button-blue-pressed";
static constexpr float OPENING_EFFECT_TIME = 2;  // seconds
static constexpr float OPENING_FLASH_TIME = 0.22f;

void PlayModeButton::Describe(Fields& fields) {
    FIELDS(playButton, playSprite, playLabel, playIcon, buttonScaler, playTweenPosition, buttonLockLayouter,
           notificationObject, disableKey, enableKey, buttonLockedColor, buttonUnlockedColor, modeUnlockDelay);
}

void PlayModeButton::Initialize(const PlayButtonInitializeInfo& info) {
    // Three cases: unlocked earlier shows open at once, locked shows closed, and unlocked since
    // the last visit shows closed and goes on to Open.
    if (info.isModeUnlocked && !info.isModeUnlockedInFirst) {
        ShowOpen(info.shouldNotificationView);
        return;
    }
    ShowClosed(info);
    if (info.isModeUnlocked) {
        StartRoutine(Open(info.shouldNotificationView));
    }
}

void PlayModeButton::Shake() {
    // Starts from the beginning each time, so that quick taps each give a full shake.
    playTweenPosition->SetBeginStateImmediately();
    playTweenPosition->Play(true);
}

void PlayModeButton::ShowClosed(const PlayButtonInitializeInfo& info) {
    SetFace(MODE_LOCKED_SPRITE_NAME, buttonLockedColor);
    // The same sprite as the normal one, so a press doesn't change the face of a closed button.
    playSprite->SetPressedSpriteName(MODE_LOCKED_SPRITE_NAME);
    buttonScaler->SetEnabled(false);
    // ShowOpen sets each of these properties to its counterpart. One that is changed only here
    // would stay on after the mode has opened.
    playButton->soundType = UISoundType::CancelButton;
    notificationObject->SetActive(false);
    buttonLockLayouter->SetActive(true);
    // With 3 of 5 battles the label starts with "3/5", followed by the text for disableKey.
    playLabel->text = fmt::format("{}/{} {}", info.currentCriteria, info.neededCriteria,
                                  LocalisationManager::LocalizedStringOrSource(disableKey));
}

void PlayModeButton::ShowOpen(bool hasNotification) {
    SetFace(MODE_UNLOCKED_SPRITE_NAME, buttonUnlockedColor);
    playSprite->SetPressedSpriteName(MODE_PRESSED_SPRITE_NAME);
    buttonScaler->SetEnabled(true);
    playButton->soundType = UISoundType::OkButton;
    notificationObject->SetActive(hasNotification);
    buttonLockLayouter->SetActive(false);
    playLabel->text = enableKey;
}

// Label and icon share one colour, so they always change together with the sprite.
void PlayModeButton::SetFace(const char* spriteName, const Color& color) {
    playSprite->SetNormalSpriteName(spriteName);
    playLabel->color = color;
    playIcon->color = color;
}

Routine PlayModeButton::Open(bool hasNotification) {
    // With the default delay of 0.7 the open look comes after 0.7 + 0.22 = 0.92 seconds. Until
    // then the button looks closed, although the mode is already unlocked.
    co_await Seconds(modeUnlockDelay);
    EffectManager::Instance()->PlayEffectWith(EffectType::ModeOpening, &playSprite->GetTransform(), OPENING_EFFECT_TIME,
                                              true);
    // The effect gets a head start, and the face changes beneath it while it is still playing, as
    // it is given 2 seconds.
    co_await Seconds(OPENING_FLASH_TIME);
    ShowOpen(hasNotification);
}
