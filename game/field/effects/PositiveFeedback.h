#pragma once

#include "DamageInfo.h"
#include "Scheduler.h"

class SkeletonAnimation;
class SlicedSprite;
class SpriteTextMesh;
class TweenColor;
class TweenPosition;
class TweenScale;
class Tweener;

// The words in the middle of the battle: praise for good shots, how many were hit, or that the fuel is out.
class PositiveFeedback : public Component {
public:
    void Describe(Fields& fields);

    Ref<SpriteTextMesh> feedbackLabel;
    Ref<TweenScale> tweenScale;
    Ref<TweenPosition> tweenPosition;
    Ref<TweenColor> tweenColor;  // of both kinds of text
    Ref<SceneObject> comboSceneObject;
    Ref<SpriteTextMesh> comboLabel;
    Ref<SlicedSprite> comboSliceSprite;
    Ref<TweenScale> tweenScaleCombo;
    Ref<TweenPosition> tweenPositionCombo;
    Color generalBeginColor, generalEndColor, noFuelBeginColor, noFuelEndColor;
    float startGeneralDuration = 0.5f, viewGeneralDuration = 0.5f, endGeneralDuration = 0.5f;
    float startNoFuelDuration = 0.1f, viewNoFuelDuration = 0.1f, endNoFuelDuration = 0.1f;
    std::map<PositiveFeedbackType, Ref<SkeletonAnimation>> animations;

    bool isFeedbackActive = false;  // from the start of a text until it begins to leave

    void StartFeedback(PositiveFeedbackType type, int comboNumber);
    void StartCustomFeedback(PositiveFeedbackType type, const std::string& text, bool isAutoHide);
    void StartAnimationFeedback(PositiveFeedbackType type);
    void StopFeedback();

protected:
    void Awake() override;

private:
    Tweener& ScaleTween() const;
    Tweener& PositionTween() const;
    void ShowOnly(PositiveFeedbackType type);
    void Show(bool isAutoHide);
    void Leave();
    Routine Blink();

    PositiveFeedbackType currentType = PositiveFeedbackType::None;  // of the text
    float viewDuration = 0;
    Scheduler::Task hideTask;
};
