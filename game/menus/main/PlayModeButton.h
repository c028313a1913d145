#pragma once

#include "GUIButtonStateSwitcher.h"
#include "SpriteTextMesh.h"
#include "TweenPosition.h"
#include "UIButtonScaler.h"

// How far the player is with a mode that opens after some progress.
struct PlayButtonInitializeInfo {
    bool isModeUnlockedInFirst = false;  // since the last visit
    bool isModeUnlocked = false;
    int currentCriteria = 0;
    int neededCriteria = 0;
    bool shouldNotificationView = false;  // it wasn't tried yet
};

// Leads to a mode. While that is closed, the button tells how much is missing and only shakes.
class PlayModeButton : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteUIItem> playButton;
    Ref<GUIButtonStateSwitcher> playSprite;  // its face
    Ref<SpriteTextMesh> playLabel;
    Ref<Sprite> playIcon;
    Ref<UIButtonScaler> buttonScaler;
    Ref<TweenPosition> playTweenPosition;  // the shake
    Ref<SceneObject> buttonLockLayouter;
    Ref<SceneObject> notificationObject;
    std::string disableKey;
    std::string enableKey;
    Color buttonLockedColor;
    Color buttonUnlockedColor;
    float modeUnlockDelay = 0.7f;  // seconds until a mode opens in front of the player's eyes

    void Initialize(const PlayButtonInitializeInfo& info);
    void Shake();

private:
    void ShowClosed(const PlayButtonInitializeInfo& info);
    void ShowOpen(bool hasNotification);
    void SetFace(const char* spriteName, const Color& color);
    Routine Open(bool hasNotification);
};
