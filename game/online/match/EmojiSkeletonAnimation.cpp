/*
 * Shows one reaction at a time: a press wakes the object, places it, lets it grow and plays the
 * animation, and a delayed call shrinks it and puts it to sleep again. While it is awake its place
 * is found anew each frame, because tank and camera move. A place at the side of the screen is
 * borrowed from the game screen and has to be given back.
 */
#include "EmojiSkeletonAnimation.h"

#include "AimCircle.h"
#include "IBattleCamera.h"
#include "IGameScreen.h"
#include "Retina.h"
#include "Scheduler.h"
#include "SkeletonAnimation.h"
#include "Tank.h"
#include "TweenScale.h"

COMPONENT(EmojiSkeletonAnimation);

struct Reaction {
    const char* animation;
    // How long it stays before it starts to shrink.
    float seconds;
};
static const std::map<EmojiAnimationType, Reaction> REACTIONS = {{EmojiAnimationType::Evil, {"imoji_evil", 1.267f}},
                                                                 {EmojiAnimationType::Lol, {"imoji_lol", 1}},
                                                                 {EmojiAnimationType::Smile, {"imoji_smile", 1.6f}},
                                                                 {EmojiAnimationType::Gloat, {"imoji_gloat", 1}}};

void EmojiSkeletonAnimation::Describe(Fields& fields) { FIELDS(offsetY, tweenScale, emojiAnimation); }

void EmojiSkeletonAnimation::EmojiButtonPressed(EmojiAnimationType animationType) {
    const auto reaction = REACTIONS.find(animationType);
    // The type is looked up first, so an unknown one doesn't set the flag, which nothing would
    // then clear.
    if (reaction == REACTIONS.end() || std::exchange(isEmojiShowing, true)) {
        return;
    }
    Owner().SetActive(true);
    // Before it grows, so that it isn't seen where the last one was.
    SetEmojiPosition();
    tweenScale->SetBeginStateImmediately();
    tweenScale->Play(true);
    emojiAnimation->SetAnimation(0, reaction->second.animation, false);
    Scheduler::CallMethodWithDelay(
        this,
        [this] {
            tweenScale->SetBeginState(0, [this] {
                // Only once it has shrunk, so the place isn't offered as free while the face is
                // still there.
                FreePlace();
                isEmojiShowing = false;
                Owner().SetActive(false);
            });
        },
        reaction->second.seconds);
}

void EmojiSkeletonAnimation::FreePlace() {
    // Nothing is held while the face is over the tank, and a second call does nothing.
    if (EmojiPositionInfo* const place = std::exchange(currentEmojiCellInfo, nullptr)) {
        place->isFree = true;
    }
}

void EmojiSkeletonAnimation::SetEmojiPosition() {
    const IBattleCamera* const camera = IBattleCamera::Current();
    const AimCircle* const circle = Tank ? Tank->AimCircle() : nullptr;
    IGameScreen* const screen = IGameScreen::Current();
    if (!camera || !circle || !screen) {
        // It stays where it was.
        return;
    }
    if (camera->IsVisibleObject(Tank->centerPoint->GetTransform().Position())) {
        FreePlace();
        SetPosition(circle->Position() + Vector3(0, offsetY * Retina::Multiplier(), 0));
        return;
    }
    // The place is kept for as long as the tank is out of view, even if the camera passes to its
    // other side meanwhile. The side is chosen once, by whether the tank is left of the camera.
    if (!currentEmojiCellInfo) {
        currentEmojiCellInfo = &screen->GetPositionForEmoji(Tank->Position().x < camera->CameraPosition().x);
        currentEmojiCellInfo->isFree = false;
    }
    if (const SceneObject* const place = currentEmojiCellInfo->emojiPositionObject) {
        SetPosition(place->GetTransform().Position());
    }
}
