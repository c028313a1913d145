#pragma once

#include "EmojiAnimationType.h"
#include "SceneObject.h"

class SkeletonAnimation;
class Tank;
class TweenScale;
struct EmojiPositionInfo;

// The face that a player makes: over the tank, or at the side of the screen where the tank is out of view.
class EmojiSkeletonAnimation : public Component {
public:
    void Describe(Fields& fields);

    float offsetY = 100;  // above the barrel, in designers' pixels
    Ref<TweenScale> tweenScale;
    Ref<SkeletonAnimation> emojiAnimation;
    Ref<::Tank> Tank;

    // One after the other: while one shows, the next is left out.
    void EmojiButtonPressed(EmojiAnimationType animationType);

protected:
    void LateUpdate() override { SetEmojiPosition(); }

private:
    void SetEmojiPosition();
    void FreePlace();

    bool isEmojiShowing = false;
    EmojiPositionInfo* currentEmojiCellInfo = nullptr;  // the place at the side
};
